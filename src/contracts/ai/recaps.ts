/*
 * Describes the daily recap: the settings a person reads and changes, the report with its
 * insights, and the query that picks a recap or a briefing. Each insight rests on sources, which
 * name a channel message and may also carry an item from the person's calendar, mail or drive. The
 * update is checked more strictly than the settings that are read back.
 */
import * as z from "zod/mini";
import {
  areDistinct,
  ClockTime,
  checked,
  IdString,
  integer,
  list,
  OffsetDateTime,
  oneOf,
  PositiveInteger,
  shownName,
  TimeZoneName,
  text,
  trimmedText,
  WebAddress,
} from "../fields";
import { ChannelIds } from "./schedules";

/**
 * Reading does not repeat the rules between fields that the update applies. Both times may be
 * null, but their keys have to be present.
 */
export const DailyRecapSettings = z.object({
  featureEnabled: z.boolean(),
  enabled: z.boolean(),
  timeZone: TimeZoneName,
  deliveryTime: ClockTime,
  includeWeekends: z.boolean(),
  includeDirectMessages: z.boolean(),
  channelIds: ChannelIds,
  nextRunAt: z.nullable(OffsetDateTime),
  updatedAt: z.nullable(OffsetDateTime),
});
export type DailyRecapSettings = z.infer<typeof DailyRecapSettings>;

/**
 * The rule between the fields runs on the parsed object, after defaults are filled in. With
 * `enabled` true and no channels, a missing `includeDirectMessages` becomes true and the body
 * passes; an explicit false fails, with the issue placed on `channelIds`. A recap that is switched
 * off passes with neither.
 */
export const DailyRecapSettingsUpdate = checked(
  z.object({
    enabled: z.boolean(),
    timeZone: TimeZoneName,
    deliveryTime: ClockTime,
    includeWeekends: z.boolean(),
    includeDirectMessages: z._default(z.boolean(), true),
    channelIds: checked(ChannelIds, z.refine(areDistinct, "Daily recap channels must be unique")),
  }),
  z.refine((recap) => !recap.enabled || recap.includeDirectMessages || recap.channelIds.length > 0, {
    path: ["channelIds"],
    message: "At least one channel or direct messages are required when daily recap is enabled",
  }),
);
export type DailyRecapSettingsUpdate = z.infer<typeof DailyRecapSettingsUpdate>;

/** An item of the person's own calendar, mail or drive that an AI answer drew on. */
export const PersonalSourceRef = z.object({
  kind: z.literal("personal"),
  service: oneOf(["calendar", "mail", "drive"]),
  id: text(1, 512),
  accountId: text(1, 512),
  provider: oneOf(["google", "microsoft", "imap"]),
  title: text(1, 500),
  webUrl: z.nullable(WebAddress),
});
export type PersonalSourceRef = z.infer<typeof PersonalSourceRef>;

/**
 * `personal` comes on top of the channel fields and does not replace them: the channel, message
 * and sequence stay required when it is set.
 */
export const RecapSource = z.object({
  channelId: IdString,
  channelDisplayName: shownName(trimmedText(1, 120)),
  messageId: IdString,
  messageSequence: PositiveInteger,
  personal: z.optional(PersonalSourceRef),
});
export type RecapSource = z.infer<typeof RecapSource>;

export const RecapInsight = z.object({
  kind: oneOf(["highlight", "decision", "action_item", "risk", "open_question"]),
  text: trimmedText(1, 2000),
  sources: list(RecapSource, 1, 20),
});
export type RecapInsight = z.infer<typeof RecapInsight>;

/**
 * `recap` may be null, so a reader has to test it before using the report; `pending` is a
 * separate, required flag. `status` and `errorCode` may be null or absent and take any string, so
 * code that branches on them needs a fallback.
 */
export const DailyRecapResult = z.object({
  recap: z.nullable(
    z.object({
      id: IdString,
      overview: trimmedText(1, 2000),
      insights: list(RecapInsight, 0, 30),
      periodFrom: OffsetDateTime,
      periodTo: OffsetDateTime,
      sourceMessageCount: integer(0, 5000),
      generatedAt: OffsetDateTime,
    }),
  ),
  pending: z.boolean(),
  status: z.nullish(z.string()),
  errorCode: z.nullish(z.string()),
});
export type DailyRecapResult = z.infer<typeof DailyRecapResult>;

/** What the day brings, or what it has brought. */
export const RecapPurpose = oneOf(["recap", "briefing"]);
export type RecapPurpose = z.infer<typeof RecapPurpose>;

/** Which report is wanted: the body of a run, and the query for its latest result. */
export const RecapQuery = z.object({ purpose: z._default(RecapPurpose, "recap") });
export type RecapQuery = z.infer<typeof RecapQuery>;
