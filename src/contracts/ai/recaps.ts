import * as z from "zod";
import { areDistinct, ClockTime, IdString, OffsetDateTime, TimeZoneName } from "../fields";
import { ChannelIds } from "./schedules";

export const DailyRecapSettings = z.object({
  featureEnabled: z.boolean(),
  enabled: z.boolean(),
  timeZone: TimeZoneName,
  deliveryTime: ClockTime,
  includeWeekends: z.boolean(),
  includeDirectMessages: z.boolean(),
  channelIds: ChannelIds,
  nextRunAt: OffsetDateTime.nullable(),
  updatedAt: OffsetDateTime.nullable(),
});
export type DailyRecapSettings = z.infer<typeof DailyRecapSettings>;

export const DailyRecapSettingsUpdate = z
  .object({
    enabled: z.boolean(),
    timeZone: TimeZoneName,
    deliveryTime: ClockTime,
    includeWeekends: z.boolean(),
    includeDirectMessages: z.boolean().default(true),
    channelIds: ChannelIds.refine(areDistinct, "Daily recap channels must be unique"),
  })
  .refine((recap) => !recap.enabled || recap.includeDirectMessages || recap.channelIds.length > 0, {
    path: ["channelIds"],
    message: "At least one channel or direct messages are required when daily recap is enabled",
  });
export type DailyRecapSettingsUpdate = z.infer<typeof DailyRecapSettingsUpdate>;

/** An item of the person's own calendar, mail or drive that an AI answer drew on. */
export const PersonalSourceRef = z.object({
  kind: z.literal("personal"),
  service: z.enum(["calendar", "mail", "drive"]),
  id: z.string().min(1).max(512),
  accountId: z.string().min(1).max(512),
  provider: z.enum(["google", "microsoft", "imap"]),
  title: z.string().min(1).max(500),
  webUrl: z.url().max(2048).nullable(),
});
export type PersonalSourceRef = z.infer<typeof PersonalSourceRef>;

export const RecapSource = z.object({
  channelId: IdString,
  channelDisplayName: z.string().trim().min(1).max(120),
  messageId: IdString,
  messageSequence: z.int().min(1),
  personal: PersonalSourceRef.optional(),
});
export type RecapSource = z.infer<typeof RecapSource>;

export const RecapInsight = z.object({
  kind: z.enum(["highlight", "decision", "action_item", "risk", "open_question"]),
  text: z.string().trim().min(1).max(2000),
  sources: z.array(RecapSource).min(1).max(20),
});
export type RecapInsight = z.infer<typeof RecapInsight>;

export const DailyRecapResult = z.object({
  recap: z
    .object({
      id: IdString,
      overview: z.string().trim().min(1).max(2000),
      insights: z.array(RecapInsight).max(30),
      periodFrom: OffsetDateTime,
      periodTo: OffsetDateTime,
      sourceMessageCount: z.int().min(0).max(5000),
      generatedAt: OffsetDateTime,
    })
    .nullable(),
  pending: z.boolean(),
  status: z.string().nullish(),
  errorCode: z.string().nullish(),
});
export type DailyRecapResult = z.infer<typeof DailyRecapResult>;
