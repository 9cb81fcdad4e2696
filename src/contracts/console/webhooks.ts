/*
 * Defines the contracts for webhooks in both directions: incoming ones, through which outside
 * systems post into a channel, and outgoing ones, which forward a channel's messages. Both kinds
 * have a record, a page, a create and an update body, and an answer to creation that carries the
 * secret, while the record holds a short hint of it. Payloads from outside are checked strictly,
 * so an unknown key fails, whereas the management schemas drop unknown keys. Delivery records tell
 * how each forwarding went.
 */
import * as z from "zod/mini";
import {
  Count,
  checked,
  DateTime,
  ExternalImageUrl,
  IdString,
  integer,
  list,
  maxMessageLength,
  NextCursor,
  oneOf,
  shownName,
  trimmedText,
  WebAddress,
} from "../fields";
import { MessagePriority } from "../messages";
import { IntegrationDescription, IntegrationName } from "./integrations";

const SecretHint = checked(z.string(), z.length(4));

/** An address at which an outside system posts messages into one channel. */
export const IncomingWebhook = z.object({
  id: IdString,
  name: IntegrationName,
  description: IntegrationDescription,
  channelId: IdString,
  channelDisplayName: shownName(trimmedText(1, 120)),
  tokenHint: SecretHint,
  allowDisplayNameOverride: z.boolean(),
  enabled: z.boolean(),
  createdAt: DateTime,
  createdByDisplayName: z.nullable(z.string()),
  lastUsedAt: z.nullable(DateTime),
});
export type IncomingWebhook = z.infer<typeof IncomingWebhook>;

/**
 * A page without `nextCursor` parses with null in its place, so code that reads the parsed page
 * never meets undefined there. A page of more than 500 webhooks fails.
 */
export const IncomingWebhookPage = z.object({
  webhooks: list(IncomingWebhook, 0, 500),
  enableIncomingWebhooks: z.boolean(),
  enableWebhookDisplayNameOverride: z.boolean(),
  canManage: z.boolean(),
  nextCursor: z._default(NextCursor, null),
});
export type IncomingWebhookPage = z.infer<typeof IncomingWebhookPage>;

/**
 * Defaults fill the description and the override switch, but not `botUserId`: when left out it
 * stays undefined, and the code that creates the webhook has to handle that case.
 */
export const IncomingWebhookCreate = z.object({
  name: IntegrationName,
  description: z._default(IntegrationDescription, ""),
  channelId: IdString,
  botUserId: z.optional(IdString),
  allowDisplayNameOverride: z._default(z.boolean(), false),
});
export type IncomingWebhookCreate = z.infer<typeof IncomingWebhookCreate>;

/**
 * Picking keeps the fields as the record declares them and makes none optional, so a body without
 * `enabled` fails instead of leaving the switch as it was. `channelId` is not picked and would be
 * stripped, so this body cannot move a webhook to another channel.
 */
export const IncomingWebhookUpdate = z.pick(IncomingWebhook, {
  name: true,
  description: true,
  allowDisplayNameOverride: true,
  enabled: true,
});
export type IncomingWebhookUpdate = z.infer<typeof IncomingWebhookUpdate>;

/** `url` holds the webhook's secret and is shown this once. */
export const IncomingWebhookCreated = z.object({
  webhook: IncomingWebhook,
  url: checked(z.string(), z.minLength(1)),
});
export type IncomingWebhookCreated = z.infer<typeof IncomingWebhookCreated>;

/**
 * The long form of a payload's `priority`, which also takes a bare MessagePriority. All three keys
 * may be missing, so {} is valid, but an unknown key is refused.
 */
export const WebhookPriority = z.strictObject({
  priority: z.optional(MessagePriority),
  requested_ack: z.optional(z.boolean()),
  persistent_notifications: z.optional(z.boolean()),
});
export type WebhookPriority = z.infer<typeof WebhookPriority>;

export const WebhookLink = checked(
  trimmedText(0, 2048),
  z.refine(
    (value) => /^https?:\/\//i.test(value) && URL.canParse(value),
    "Webhook links require HTTP or HTTPS",
  ),
);

/**
 * `value` must be present but may be empty; the other two may be missing. In { value: "", long:
 * true } it is therefore the unknown key `long` that causes the refusal.
 */
export const WebhookAttachmentField = z.strictObject({
  title: z.optional(trimmedText(0, 500)),
  value: trimmedText(0, 4000),
  short: z.optional(z.boolean()),
});
export type WebhookAttachmentField = z.infer<typeof WebhookAttachmentField>;

/**
 * Each part is optional, and an unknown key is refused at the path of its attachment. `ts` takes a
 * text or a number, but Zod's number check admits only finite ones, so Infinity fails.
 */
export const WebhookAttachment = z.strictObject({
  fallback: z.optional(trimmedText(0, 4000)),
  color: z.optional(trimmedText(0, 32)),
  pretext: z.optional(trimmedText(0, 4000)),
  author_name: z.optional(trimmedText(0, 200)),
  author_link: z.optional(WebhookLink),
  author_icon: z.optional(WebhookLink),
  title: z.optional(trimmedText(0, 500)),
  title_link: z.optional(WebhookLink),
  text: z.optional(trimmedText(0, 8000)),
  fields: z.optional(list(WebhookAttachmentField, 0, 50)),
  image_url: z.optional(WebhookLink),
  thumb_url: z.optional(WebhookLink),
  footer: z.optional(trimmedText(0, 500)),
  footer_icon: z.optional(WebhookLink),
  ts: z.optional(z.union([trimmedText(0, 80), z.number()])),
});
export type WebhookAttachment = z.infer<typeof WebhookAttachment>;

/** What an outside system posts to an incoming webhook, in the field names that such systems use. */
export const IncomingWebhookPayload = checked(
  z.strictObject({
    text: z._default(trimmedText(0, maxMessageLength), ""),
    displayName: z.optional(IntegrationName),
    username: z.optional(IntegrationName),
    icon_url: z.optional(ExternalImageUrl),
    attachments: z._default(list(WebhookAttachment, 0, 20), []),
    root_id: z.optional(z.uuid()),
    priority: z.optional(z.union([MessagePriority, WebhookPriority])),
    silent: z._default(z.boolean(), false),
    channel: z.optional(trimmedText(0, 120)),
    props: z.optional(z.record(z.string(), z.unknown())),
    type: z.optional(trimmedText(0, 120)),
    icon_emoji: z.optional(trimmedText(0, 120)),
  }),
  z.refine(
    (payload) => payload.text !== "" || payload.attachments.length > 0,
    "A webhook payload requires text or an attachment",
  ),
);
/**
 * This is the shape after parsing: `text`, `attachments` and `silent` are present because defaults
 * fill them, though a sender may leave them out. The defaults are in place before the refinement
 * runs, so it can read both fields without a check for undefined. A text of blanks is trimmed to
 * "" and counts as no text.
 */
export type IncomingWebhookPayload = z.infer<typeof IncomingWebhookPayload>;

/** Trims and lower-cases the words and drops those that repeat an earlier one. */
export function normalizeTriggerWords(words: readonly string[]): string[] {
  // Folding has to come before the Set, which compares exact strings: "Build" and " build " would
  // otherwise both stay. A Set keeps the order of first insertion, so ["Build", "test", " build "]
  // gives ["build", "test"].
  return [...new Set(words.map((word) => word.trim().toLowerCase()))];
}

/**
 * The list is checked first and normalised afterwards, so the limit of 20 applies to the words as
 * sent: 21 times "build" is refused although one word would remain. Normalising a second time
 * changes nothing, which lets the same schema serve requests and stored records.
 */
export const TriggerWords = z.pipe(
  list(trimmedText(1, 60), 0, 20),
  z.transform((words) => normalizeTriggerWords(words)),
);
export type TriggerWords = z.infer<typeof TriggerWords>;

/** Whether a message's first word must equal a trigger word or only begin with it. */
export const TriggerMode = oneOf(["exact", "starts_with"]);
export type TriggerMode = z.infer<typeof TriggerMode>;

/** Forwards a channel's messages to an outside address: all of them when it has no trigger words. */
export const OutgoingWebhook = z.object({
  id: IdString,
  name: IntegrationName,
  description: IntegrationDescription,
  channelId: IdString,
  channelDisplayName: shownName(trimmedText(1, 120)),
  targetUrl: WebAddress,
  signingSecretHint: SecretHint,
  triggerWords: TriggerWords,
  triggerMode: z._default(TriggerMode, "exact"),
  enabled: z.boolean(),
  consecutiveFailures: Count,
  createdAt: DateTime,
  createdByDisplayName: z.nullable(z.string()),
  lastDeliveredAt: z.nullable(DateTime),
});
export type OutgoingWebhook = z.infer<typeof OutgoingWebhook>;

/**
 * As with incoming webhooks, a missing `nextCursor` becomes null and more than 500 entries fail.
 */
export const OutgoingWebhookPage = z.object({
  webhooks: list(OutgoingWebhook, 0, 500),
  enableOutgoingWebhooks: z.boolean(),
  canManage: z.boolean(),
  nextCursor: z._default(NextCursor, null),
});
export type OutgoingWebhookPage = z.infer<typeof OutgoingWebhookPage>;

/**
 * A body without `triggerWords` gets an empty list and so creates a webhook that forwards all
 * messages of the channel. The mode defaults to "exact" here, whereas OutgoingWebhookUpdate leaves
 * it undefined so that an omitted mode does not reset a stored "starts_with".
 */
export const OutgoingWebhookCreate = z.object({
  name: IntegrationName,
  description: z._default(IntegrationDescription, ""),
  channelId: IdString,
  targetUrl: WebAddress,
  triggerWords: z._default(TriggerWords, []),
  triggerMode: z._default(TriggerMode, "exact"),
});
export type OutgoingWebhookCreate = z.infer<typeof OutgoingWebhookCreate>;

/** Without `triggerMode` the webhook keeps its mode. */
export const OutgoingWebhookUpdate = z.object({
  name: IntegrationName,
  description: IntegrationDescription,
  triggerWords: TriggerWords,
  triggerMode: z.optional(TriggerMode),
  enabled: z.boolean(),
});
/**
 * Only `triggerMode` is declared optional here. The words sent replace the idea of a partial
 * change: an empty list is a valid value, distinct from a missing key.
 */
export type OutgoingWebhookUpdate = z.infer<typeof OutgoingWebhookUpdate>;

/** `signingSecret` is shown this once. */
export const OutgoingWebhookCreated = z.object({
  webhook: OutgoingWebhook,
  signingSecret: checked(z.string(), z.minLength(1)),
});
export type OutgoingWebhookCreated = z.infer<typeof OutgoingWebhookCreated>;

/**
 * `responseStatus`, `error` and `completedAt` may be null but not missing, so a delivery that has
 * no response yet must send null for them.
 */
export const WebhookDelivery = z.object({
  id: IdString,
  messageId: z.uuid(),
  status: oneOf(["pending", "delivered", "failed", "dead_letter", "cancelled"]),
  attempts: Count,
  responseStatus: z.nullable(integer()),
  error: z.nullable(z.string()),
  createdAt: DateTime,
  completedAt: z.nullable(DateTime),
});
export type WebhookDelivery = z.infer<typeof WebhookDelivery>;

/**
 * Carries no cursor, so one answer holds the whole list, at most 200 deliveries.
 */
export const WebhookDeliveryList = z.object({ deliveries: list(WebhookDelivery, 0, 200) });
export type WebhookDeliveryList = z.infer<typeof WebhookDeliveryList>;
