import type * as z from "zod/mini";
import {
  IncomingWebhook,
  type IncomingWebhookCreate,
  IncomingWebhookCreated,
  IncomingWebhookPage,
  type IncomingWebhookUpdate,
  OutgoingWebhook,
  type OutgoingWebhookCreate,
  OutgoingWebhookCreated,
  OutgoingWebhookPage,
  type OutgoingWebhookUpdate,
  WebhookDeliveryList,
} from "../../contracts/console/webhooks";
import { get, patch, post, send, url } from "../request";

// Outgoing webhooks

/** Takes the `nextCursor` of the page before; the first page goes without. */
export const listOutgoingWebhooks = (cursor?: string) =>
  get(OutgoingWebhookPage, "/api/v1/outgoing-webhooks", { query: { cursor } });

/** Only this answer carries the signing secret. */
export const createOutgoingWebhook = (webhook: z.input<typeof OutgoingWebhookCreate>) =>
  post(OutgoingWebhookCreated, "/api/v1/outgoing-webhooks", webhook);

export const updateOutgoingWebhook = (webhookId: string, changes: z.input<typeof OutgoingWebhookUpdate>) =>
  patch(OutgoingWebhook, url`/api/v1/outgoing-webhooks/${webhookId}`, changes);

export const deleteOutgoingWebhook = (webhookId: string) =>
  send("DELETE", url`/api/v1/outgoing-webhooks/${webhookId}`);

export const listOutgoingWebhookDeliveries = async (webhookId: string) =>
  (await get(WebhookDeliveryList, url`/api/v1/outgoing-webhooks/${webhookId}/deliveries`)).deliveries;

// Incoming webhooks

/** Takes the `nextCursor` of the page before; the first page goes without. */
export const listIncomingWebhooks = (cursor?: string) =>
  get(IncomingWebhookPage, "/api/v1/incoming-webhooks", { query: { cursor } });

/** Only this answer carries the address to post to. */
export const createIncomingWebhook = (webhook: z.input<typeof IncomingWebhookCreate>) =>
  post(IncomingWebhookCreated, "/api/v1/incoming-webhooks", webhook);

export const updateIncomingWebhook = (webhookId: string, changes: IncomingWebhookUpdate) =>
  patch(IncomingWebhook, url`/api/v1/incoming-webhooks/${webhookId}`, changes);

export const deleteIncomingWebhook = (webhookId: string) =>
  send("DELETE", url`/api/v1/incoming-webhooks/${webhookId}`);
