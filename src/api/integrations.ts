/*
 * Manages what connects a team to other programs: bot accounts with their tokens, webhooks in both
 * directions and slash commands, along with the team's integration, message and file policies.
 * Lists come in pages, and the cursor of one page leads to the next. Creating a token, a webhook
 * or a slash command answers with a `Created` record of its own, which holds a value that later
 * answers leave out, so the caller has to show or keep it at once.
 */
import type * as z from "zod";
import { MessagePolicy, type MessagePolicyUpdate } from "../contracts/account";
import type { FilePolicyUpdate } from "../contracts/console";
import { FilePolicy } from "../contracts/file-policy";
import {
  BotAccount,
  type BotAccountCreate,
  BotAccountPage,
  type BotAccountUpdate,
  type BotTokenCreate,
  BotTokenCreated,
  IncomingWebhook,
  type IncomingWebhookCreate,
  IncomingWebhookCreated,
  IncomingWebhookPage,
  type IncomingWebhookUpdate,
  IntegrationSettings,
  type IntegrationSettingsUpdate,
  OutgoingWebhook,
  type OutgoingWebhookCreate,
  OutgoingWebhookCreated,
  OutgoingWebhookPage,
  type OutgoingWebhookUpdate,
  WebhookDeliveryList,
} from "../contracts/integrations";
import {
  SlashCommand,
  type SlashCommandCreate,
  SlashCommandCreated,
  SlashCommandPage,
  type SlashCommandUpdate,
} from "../contracts/slash-commands";
import { get, patch, post, send, url } from "./request";

// Lists take the `nextCursor` of the page before; the first page goes without.

// Bot accounts

export const listBots = (cursor?: string) => get(BotAccountPage, "/api/v1/bots", { query: { cursor } });

/**
 * `z.input` is the shape before parsing, so a field for which the schema has a default may be left
 * out. The schema is imported as a type only: nothing is parsed or filled in here. Unlike the
 * other creating calls, this one answers with the plain record, since a bot gets its tokens
 * separately.
 */
export const createBot = (bot: z.input<typeof BotAccountCreate>) => post(BotAccount, "/api/v1/bots", bot);

export const updateBot = (botUserId: string, changes: BotAccountUpdate) =>
  patch(BotAccount, url`/api/v1/bots/${botUserId}`, changes);

/** Only this answer carries the token itself. */
export const createBotToken = (botUserId: string, token: z.input<typeof BotTokenCreate>) =>
  post(BotTokenCreated, url`/api/v1/bots/${botUserId}/tokens`, token);

/**
 * Takes the id of the token, not the token itself, together with the bot that it belongs to.
 */
export const revokeBotToken = (botUserId: string, tokenId: string) =>
  send("DELETE", url`/api/v1/bots/${botUserId}/tokens/${tokenId}`);

// Outgoing webhooks

export const listOutgoingWebhooks = (cursor?: string) =>
  get(OutgoingWebhookPage, "/api/v1/outgoing-webhooks", { query: { cursor } });

/** Only this answer carries the signing secret. */
export const createOutgoingWebhook = (webhook: z.input<typeof OutgoingWebhookCreate>) =>
  post(OutgoingWebhookCreated, "/api/v1/outgoing-webhooks", webhook);

export const updateOutgoingWebhook = (webhookId: string, changes: z.input<typeof OutgoingWebhookUpdate>) =>
  patch(OutgoingWebhook, url`/api/v1/outgoing-webhooks/${webhookId}`, changes);

export const deleteOutgoingWebhook = (webhookId: string) =>
  send("DELETE", url`/api/v1/outgoing-webhooks/${webhookId}`);

/**
 * Unwraps the array from its envelope. No cursor is taken or handed on, so callers get just the
 * deliveries of this one answer.
 */
export const listOutgoingWebhookDeliveries = async (webhookId: string) =>
  (await get(WebhookDeliveryList, url`/api/v1/outgoing-webhooks/${webhookId}/deliveries`)).deliveries;

// Custom slash commands

export const listSlashCommands = (cursor?: string) =>
  get(SlashCommandPage, "/api/v1/slash-commands", { query: { cursor } });

/** Only this answer carries the signing secret. */
export const createSlashCommand = (command: z.input<typeof SlashCommandCreate>) =>
  post(SlashCommandCreated, "/api/v1/slash-commands", command);

/**
 * Answers with the plain `SlashCommand`, not the `SlashCommandCreated` that carries the signing
 * secret.
 */
export const updateSlashCommand = (commandId: string, command: z.input<typeof SlashCommandUpdate>) =>
  patch(SlashCommand, url`/api/v1/slash-commands/${commandId}`, command);

export const deleteSlashCommand = (commandId: string) =>
  send("DELETE", url`/api/v1/slash-commands/${commandId}`);

// Incoming webhooks

export const listIncomingWebhooks = (cursor?: string) =>
  get(IncomingWebhookPage, "/api/v1/incoming-webhooks", { query: { cursor } });

/** Only this answer carries the address to post to. */
export const createIncomingWebhook = (webhook: z.input<typeof IncomingWebhookCreate>) =>
  post(IncomingWebhookCreated, "/api/v1/incoming-webhooks", webhook);

/**
 * The id stays in the address and the changes go in the body, as with the outgoing webhooks; here
 * the type is used directly instead of through `z.input`.
 */
export const updateIncomingWebhook = (webhookId: string, changes: IncomingWebhookUpdate) =>
  patch(IncomingWebhook, url`/api/v1/incoming-webhooks/${webhookId}`, changes);

export const deleteIncomingWebhook = (webhookId: string) =>
  send("DELETE", url`/api/v1/incoming-webhooks/${webhookId}`);

// The team's settings and policies

export const updateIntegrationSettings = (settings: IntegrationSettingsUpdate) =>
  patch(IntegrationSettings, "/api/v1/workspace/integration-settings", settings);

/**
 * No team id is passed to this call or to its neighbours for the other settings: the address
 * speaks only of the workspace.
 */
export const updateMessagePolicy = (policy: MessagePolicyUpdate) =>
  patch(MessagePolicy, "/api/v1/workspace/message-policy", policy);

export const updateFilePolicy = (policy: FilePolicyUpdate) =>
  patch(FilePolicy, "/api/v1/workspace/file-policy", policy);
