import * as z from "zod";
import { DateTime, ExternalImageUrl, IdString, NextCursor } from "../fields";
import { MessagePriority } from "../messages";
import { IntegrationDescription, IntegrationName } from "./integrations";

const SecretHint = z.string().length(4);

/** An address at which an outside system posts messages into one channel. */
export const IncomingWebhook = z.object({
  id: IdString,
  name: IntegrationName,
  description: IntegrationDescription,
  channelId: IdString,
  channelDisplayName: z.string().trim().min(1).max(120),
  tokenHint: SecretHint,
  allowDisplayNameOverride: z.boolean(),
  enabled: z.boolean(),
  createdAt: DateTime,
  createdByDisplayName: z.string().nullable(),
  lastUsedAt: DateTime.nullable(),
});
export type IncomingWebhook = z.infer<typeof IncomingWebhook>;

export const IncomingWebhookPage = z.object({
  webhooks: z.array(IncomingWebhook).max(500),
  enableIncomingWebhooks: z.boolean(),
  enableWebhookDisplayNameOverride: z.boolean(),
  canManage: z.boolean(),
  nextCursor: NextCursor.default(null),
});
export type IncomingWebhookPage = z.infer<typeof IncomingWebhookPage>;

export const IncomingWebhookCreate = z.object({
  name: IntegrationName,
  description: IntegrationDescription.default(""),
  channelId: IdString,
  botUserId: IdString.optional(),
  allowDisplayNameOverride: z.boolean().default(false),
});
export type IncomingWebhookCreate = z.infer<typeof IncomingWebhookCreate>;

export const IncomingWebhookUpdate = IncomingWebhook.pick({
  name: true,
  description: true,
  allowDisplayNameOverride: true,
  enabled: true,
});
export type IncomingWebhookUpdate = z.infer<typeof IncomingWebhookUpdate>;

/** `url` holds the webhook's secret and is shown this once. */
export const IncomingWebhookCreated = z.object({ webhook: IncomingWebhook, url: z.string().min(1) });
export type IncomingWebhookCreated = z.infer<typeof IncomingWebhookCreated>;

export const WebhookPriority = z.strictObject({
  priority: MessagePriority.optional(),
  requested_ack: z.boolean().optional(),
  persistent_notifications: z.boolean().optional(),
});
export type WebhookPriority = z.infer<typeof WebhookPriority>;

export const WebhookLink = z
  .string()
  .trim()
  .max(2048)
  .refine(
    (value) => /^https?:\/\//i.test(value) && URL.canParse(value),
    "Webhook links require HTTP or HTTPS",
  );

export const WebhookAttachmentField = z.strictObject({
  title: z.string().trim().max(500).optional(),
  value: z.string().trim().max(4000),
  short: z.boolean().optional(),
});
export type WebhookAttachmentField = z.infer<typeof WebhookAttachmentField>;

export const WebhookAttachment = z.strictObject({
  fallback: z.string().trim().max(4000).optional(),
  color: z.string().trim().max(32).optional(),
  pretext: z.string().trim().max(4000).optional(),
  author_name: z.string().trim().max(200).optional(),
  author_link: WebhookLink.optional(),
  author_icon: WebhookLink.optional(),
  title: z.string().trim().max(500).optional(),
  title_link: WebhookLink.optional(),
  text: z.string().trim().max(8000).optional(),
  fields: z.array(WebhookAttachmentField).max(50).optional(),
  image_url: WebhookLink.optional(),
  thumb_url: WebhookLink.optional(),
  footer: z.string().trim().max(500).optional(),
  footer_icon: WebhookLink.optional(),
  ts: z.union([z.string().trim().max(80), z.number()]).optional(),
});
export type WebhookAttachment = z.infer<typeof WebhookAttachment>;

/** What an outside system posts to an incoming webhook, in the field names that such systems use. */
export const IncomingWebhookPayload = z
  .strictObject({
    text: z.string().trim().max(16_000).default(""),
    displayName: IntegrationName.optional(),
    username: IntegrationName.optional(),
    icon_url: ExternalImageUrl.optional(),
    attachments: z.array(WebhookAttachment).max(20).default([]),
    root_id: z.uuid().optional(),
    priority: z.union([MessagePriority, WebhookPriority]).optional(),
    silent: z.boolean().default(false),
    channel: z.string().trim().max(120).optional(),
    props: z.record(z.string(), z.unknown()).optional(),
    type: z.string().trim().max(120).optional(),
    icon_emoji: z.string().trim().max(120).optional(),
  })
  .refine(
    (payload) => payload.text !== "" || payload.attachments.length > 0,
    "A webhook payload requires text or an attachment",
  );
export type IncomingWebhookPayload = z.infer<typeof IncomingWebhookPayload>;

/** Trims and lower-cases the words and drops those that repeat an earlier one. */
export function normalizeTriggerWords(words: readonly string[]): string[] {
  return [...new Set(words.map((word) => word.trim().toLowerCase()))];
}

export const TriggerWords = z
  .array(z.string().trim().min(1).max(60))
  .max(20)
  .transform((words) => normalizeTriggerWords(words));
export type TriggerWords = z.infer<typeof TriggerWords>;

/** Whether a message's first word must equal a trigger word or only begin with it. */
export const TriggerMode = z.enum(["exact", "starts_with"]);
export type TriggerMode = z.infer<typeof TriggerMode>;

/** Forwards a channel's messages to an outside address: all of them when it has no trigger words. */
export const OutgoingWebhook = z.object({
  id: IdString,
  name: IntegrationName,
  description: IntegrationDescription,
  channelId: IdString,
  channelDisplayName: z.string().trim().min(1).max(120),
  targetUrl: z.url().max(2048),
  signingSecretHint: SecretHint,
  triggerWords: TriggerWords,
  triggerMode: TriggerMode.default("exact"),
  enabled: z.boolean(),
  consecutiveFailures: z.int().min(0),
  createdAt: DateTime,
  createdByDisplayName: z.string().nullable(),
  lastDeliveredAt: DateTime.nullable(),
});
export type OutgoingWebhook = z.infer<typeof OutgoingWebhook>;

export const OutgoingWebhookPage = z.object({
  webhooks: z.array(OutgoingWebhook).max(500),
  enableOutgoingWebhooks: z.boolean(),
  canManage: z.boolean(),
  nextCursor: NextCursor.default(null),
});
export type OutgoingWebhookPage = z.infer<typeof OutgoingWebhookPage>;

export const OutgoingWebhookCreate = z.object({
  name: IntegrationName,
  description: IntegrationDescription.default(""),
  channelId: IdString,
  targetUrl: z.url().max(2048),
  triggerWords: TriggerWords.default([]),
  triggerMode: TriggerMode.default("exact"),
});
export type OutgoingWebhookCreate = z.infer<typeof OutgoingWebhookCreate>;

/** Without `triggerMode` the webhook keeps its mode. */
export const OutgoingWebhookUpdate = z.object({
  name: IntegrationName,
  description: IntegrationDescription,
  triggerWords: TriggerWords,
  triggerMode: TriggerMode.optional(),
  enabled: z.boolean(),
});
export type OutgoingWebhookUpdate = z.infer<typeof OutgoingWebhookUpdate>;

/** `signingSecret` is shown this once. */
export const OutgoingWebhookCreated = z.object({
  webhook: OutgoingWebhook,
  signingSecret: z.string().min(1),
});
export type OutgoingWebhookCreated = z.infer<typeof OutgoingWebhookCreated>;

export const WebhookDelivery = z.object({
  id: IdString,
  messageId: z.uuid(),
  status: z.enum(["pending", "delivered", "failed", "dead_letter", "cancelled"]),
  attempts: z.int().min(0),
  responseStatus: z.int().nullable(),
  error: z.string().nullable(),
  createdAt: DateTime,
  completedAt: DateTime.nullable(),
});
export type WebhookDelivery = z.infer<typeof WebhookDelivery>;

export const WebhookDeliveryList = z.object({ deliveries: z.array(WebhookDelivery).max(200) });
export type WebhookDeliveryList = z.infer<typeof WebhookDeliveryList>;
