/*
 * Defines the daily recap, the scheduled AI tasks and the Today view. Settings and schedules each
 * have a schema for what a person submits and one for what is read back. The rules between
 * schedule fields live in refineAiSchedule, driven by two tables, and apply in both directions.
 * Recap insights and Today items share RecapSource to point back to their origin.
 */
import * as z from "zod";
import { AiJobStatus, CalendarEvent } from "./calendar";
import { areDistinct, ClockTime, DateTime, IdString, OffsetDateTime, TimeZoneName } from "./fields";

/**
 * Limits only the number of ids. Uniqueness is added where it is needed: by a refinement in
 * DailyRecapSettingsUpdate and by refineAiSchedule for schedules.
 */
const ChannelIds = z.array(IdString).max(50);

/**
 * Has two switches, featureEnabled and enabled, and only the second can be changed through
 * DailyRecapSettingsUpdate.
 */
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

/**
 * An enabled recap needs something to read. Since direct messages default to true, an empty
 * channel list passes unless they are turned off explicitly. A disabled recap may have neither, so
 * a person can switch it off without choosing channels first.
 */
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

/**
 * The channel and message fields stay required even when personal is present, so code can read
 * them without checking for it.
 */
export const RecapSource = z.object({
  channelId: IdString,
  channelDisplayName: z.string().trim().min(1).max(120),
  messageId: IdString,
  messageSequence: z.int().min(1),
  personal: PersonalSourceRef.optional(),
});
export type RecapSource = z.infer<typeof RecapSource>;

/**
 * Requires at least one source, so an insight that points to nothing is refused.
 */
export const RecapInsight = z.object({
  kind: z.enum(["highlight", "decision", "action_item", "risk", "open_question"]),
  text: z.string().trim().min(1).max(2000),
  sources: z.array(RecapSource).min(1).max(20),
});
export type RecapInsight = z.infer<typeof RecapInsight>;

/**
 * A null recap and pending are independent, so a reader must look at both. The status and error
 * code are free text, which lets a value unknown to the client through without failing the parse.
 */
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

export const AiJobRef = z.object({ jobId: IdString, status: AiJobStatus });
export type AiJobRef = z.infer<typeof AiJobRef>;

/** What a scheduled task produces. */
export const AiTaskKind = z.enum(["today_briefing", "daily_recap", "weekly_report", "monthly_report"]);
export type AiTaskKind = z.infer<typeof AiTaskKind>;

/**
 * A new value must get an entry in momentFieldOf before the code compiles. It must also be added
 * by hand to recurrencesOf, or refineAiSchedule refuses it for all task kinds.
 */
export const AiRecurrence = z.enum(["once", "daily", "weekdays", "weekly", "monthly"]);
export type AiRecurrence = z.infer<typeof AiRecurrence>;

/**
 * Built from the job statuses, so a status added there is valid here too. The two extra values
 * exist only for runs, so a run status cannot always be used as a job status.
 */
export const AiRunStatus = z.enum([...AiJobStatus.options, "skipped_busy", "permission_revoked"]);
export type AiRunStatus = z.infer<typeof AiRunStatus>;

/**
 * Kept as plain fields so that AiScheduleFields and AiSchedule can each build an object from them
 * and then apply the shared rules. The day of the month stops at 28, the last day that every month
 * has. The three moment fields are nullable but not optional: an unused one must be sent as null.
 */
const scheduleFields = {
  name: z.string().trim().min(1).max(80),
  taskKind: AiTaskKind,
  recurrence: AiRecurrence,
  enabled: z.boolean(),
  timeZone: TimeZoneName,
  deliveryTime: ClockTime,
  /** Monday is 1, Sunday 7. */
  dayOfWeek: z.int().min(1).max(7).nullable(),
  dayOfMonth: z.int().min(1).max(28).nullable(),
  runOnceAt: OffsetDateTime.nullable(),
  channelIds: ChannelIds,
  includeDirectMessages: z.boolean().default(true),
};

const momentFields = ["runOnceAt", "dayOfWeek", "dayOfMonth"] as const;

/**
 * Names the one moment field that a recurrence needs. Undefined means that the delivery time is
 * enough and that all moment fields must be null.
 */
const momentFieldOf: Record<AiRecurrence, (typeof momentFields)[number] | undefined> = {
  once: "runOnceAt",
  daily: undefined,
  weekdays: undefined,
  weekly: "dayOfWeek",
  monthly: "dayOfMonth",
};

/**
 * Lists the recurrences that suit the period of each task. Running once is allowed for all of
 * them.
 */
const recurrencesOf: Record<AiTaskKind, readonly AiRecurrence[]> = {
  today_briefing: ["once", "daily", "weekdays"],
  daily_recap: ["once", "daily", "weekdays"],
  weekly_report: ["once", "weekly"],
  monthly_report: ["once", "monthly"],
};

/**
 * The values are unknown because the rules only compare them with null; their ranges are checked
 * by the field schemas.
 */
type ScheduleMoment = Record<(typeof momentFields)[number], unknown>;

/** The rules between the fields of a scheduled task. */
export function refineAiSchedule(
  schedule: ScheduleMoment & { taskKind: AiTaskKind; recurrence: AiRecurrence; channelIds: string[] },
  context: z.RefinementCtx,
): void {
  const refuse = (path: string, message: string) =>
    context.addIssue({ code: "custom", path: [path], message });
  const needed = momentFieldOf[schedule.recurrence];
  // Each field must be set exactly when it is the needed one, which catches both a missing value
  // and a leftover. For "weekly" with dayOfWeek 3, the other two must be null; if dayOfMonth were
  // 10, its test would be true against false and the schedule refused. For "daily" nothing is
  // needed, so any value that is set fails.
  if (momentFields.some((field) => (schedule[field] !== null) !== (field === needed))) {
    refuse("recurrence", "Schedule recurrence fields do not match");
  }
  // For example, a weekly report may run once or weekly, and asking for it daily is refused here
  // even if its moment fields are correct.
  if (!recurrencesOf[schedule.taskKind].includes(schedule.recurrence)) {
    refuse("taskKind", "Schedule task and recurrence do not match");
  }
  if (!areDistinct(schedule.channelIds)) refuse("channelIds", "Schedule channels must be unique");
}

/** What a person sets of a scheduled task: the body of creating and of changing it. */
export const AiScheduleFields = z.object(scheduleFields).superRefine(refineAiSchedule);
export type AiScheduleFields = z.infer<typeof AiScheduleFields>;

/**
 * Applies the same rules to schedules that are read back. One that breaks them fails to parse, and
 * so does the AiScheduleList that contains it.
 */
export const AiSchedule = z
  .object({
    ...scheduleFields,
    id: IdString,
    nextRunAt: OffsetDateTime.nullable(),
    lastRunAt: OffsetDateTime.nullable(),
    latestRunStatus: AiRunStatus.nullable(),
    latestRunReasonCode: z.string().max(80).nullable(),
    createdAt: OffsetDateTime,
    updatedAt: OffsetDateTime,
  })
  .superRefine(refineAiSchedule);
export type AiSchedule = z.infer<typeof AiSchedule>;

export const AiScheduleList = z.object({ schedules: z.array(AiSchedule).max(20) });
export type AiScheduleList = z.infer<typeof AiScheduleList>;

/** How the person dealt with an item of the Today view. */
export const TodayItemStatus = z.enum(["active", "completed", "hidden"]);
export type TodayItemStatus = z.infer<typeof TodayItemStatus>;

/**
 * A missing completedAt becomes null. The schema does not tie it to the status, so neither can be
 * derived from the other. The source may be null, so check it before linking to a message.
 */
export const TodayItem = z.object({
  id: IdString,
  kind: z.enum(["unread", "important", "reminder", "saved", "action_item", "open_question", "risk"]),
  title: z.string().trim().min(1).max(180),
  text: z.string().trim().min(1).max(2000),
  priority: z.enum(["standard", "important", "urgent"]),
  occurredAt: DateTime,
  status: TodayItemStatus,
  completedAt: DateTime.nullable().default(null),
  source: RecapSource.nullable(),
});
export type TodayItem = z.infer<typeof TodayItem>;

/**
 * Missing calendar events are read as an empty list. That list alone does not tell whether a
 * calendar is connected, which is why calendarConnected is a field of its own.
 */
export const TodayBriefing = z.object({
  generatedAt: DateTime,
  calendarConnected: z.boolean(),
  /** The copy of the calendar is out of date. */
  calendarStale: z.boolean().optional(),
  calendarSyncedAt: DateTime.nullish(),
  calendarEvents: z.array(CalendarEvent).max(100).default([]),
  items: z.array(TodayItem).max(100),
});
export type TodayBriefing = z.infer<typeof TodayBriefing>;

/**
 * Carries only the status, so a completion time sent along is dropped from the parsed body.
 */
export const TodayItemUpdate = z.object({ status: TodayItemStatus });
export type TodayItemUpdate = z.infer<typeof TodayItemUpdate>;
