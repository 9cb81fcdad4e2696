/*
 * Describes scheduled AI tasks: what they produce, how often they run and which moment they need.
 * Two tables drive the checks, one from recurrence to the moment field it uses and one from task
 * to the recurrences it allows. refineAiSchedule reads both, and it is attached to the body a
 * person sends as well as to the full schedule that is read back. Lists of schedules hold at most
 * 20.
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
  TimeZoneName,
  text,
  trimmedText,
} from "../fields";

export const maxReportChannels = 50;
export const ChannelIds = list(IdString, 0, maxReportChannels);

/** What a scheduled task produces. */
export const AiTaskKind = oneOf(["today_briefing", "daily_recap", "weekly_report", "monthly_report"]);
export type AiTaskKind = z.infer<typeof AiTaskKind>;

export const AiRecurrence = oneOf(["once", "daily", "weekdays", "weekly", "monthly"]);
export type AiRecurrence = z.infer<typeof AiRecurrence>;

export const AiRunStatus = oneOf([
  "queued",
  "running",
  "succeeded",
  "failed",
  "blocked_quota",
  "cancelled",
  "skipped_busy",
  "permission_revoked",
]);
export type AiRunStatus = z.infer<typeof AiRunStatus>;

export const maxScheduleNameLength = 80;
/** Every month has this day. */
export const lastScheduleDay = 28;

/**
 * Holds the fields without the rules between them, so that AiSchedule can extend it first and add
 * the rules afterwards. The moment fields are nullable but not optional: an unused one is sent as
 * null.
 */
const ScheduleBase = z.object({
  name: trimmedText(1, maxScheduleNameLength),
  taskKind: AiTaskKind,
  recurrence: AiRecurrence,
  enabled: z.boolean(),
  timeZone: TimeZoneName,
  deliveryTime: ClockTime,
  /** Monday is 1, Sunday 7. */
  dayOfWeek: z.nullable(integer(1, 7)),
  dayOfMonth: z.nullable(integer(1, lastScheduleDay)),
  runOnceAt: z.nullable(OffsetDateTime),
  channelIds: ChannelIds,
  includeDirectMessages: z._default(z.boolean(), true),
});

const momentFields = ["runOnceAt", "dayOfWeek", "dayOfMonth"] as const;

/**
 * Names the one moment field that must be set for a recurrence; undefined means that none may be.
 * The Record type makes a new recurrence a compile error until it has an entry here.
 */
const momentFieldOf: Record<AiRecurrence, (typeof momentFields)[number] | undefined> = {
  once: "runOnceAt",
  daily: undefined,
  weekdays: undefined,
  weekly: "dayOfWeek",
  monthly: "dayOfMonth",
};

/**
 * Which recurrences a task may have. A monthly report can run once or monthly, so asking for it
 * weekly is refused even when `dayOfWeek` is set correctly.
 */
const recurrencesOf: Record<AiTaskKind, readonly AiRecurrence[]> = {
  today_briefing: ["once", "daily", "weekdays"],
  daily_recap: ["once", "daily", "weekdays"],
  weekly_report: ["once", "weekly"],
  monthly_report: ["once", "monthly"],
};

type ScheduleMoment = Record<(typeof momentFields)[number], unknown>;

/** The rules between the fields of a scheduled task. */
export function refineAiSchedule(
  schedule: ScheduleMoment & { taskKind: AiTaskKind; recurrence: AiRecurrence; channelIds: string[] },
  context: z.core.$RefinementCtx,
): void {
  // Adds an issue to one field and carries on, so a single parse can report several broken rules
  // together.
  const refuse = (path: string, message: string) =>
    context.addIssue({ code: "custom", path: [path], message });
  const needed = momentFieldOf[schedule.recurrence];
  // A field has to be non-null exactly when it is the needed one. For a weekly schedule with
  // `dayOfWeek` 3 and `dayOfMonth` 1, the first agrees (true and true), but the second is set
  // without being needed, so the rule is broken. The test is against null alone: an undefined
  // field would count as set.
  if (momentFields.some((field) => (schedule[field] !== null) !== (field === needed))) {
    refuse("recurrence", "Schedule recurrence fields do not match");
  }
  if (!recurrencesOf[schedule.taskKind].includes(schedule.recurrence)) {
    refuse("taskKind", "Schedule task and recurrence do not match");
  }
  if (!areDistinct(schedule.channelIds)) refuse("channelIds", "Schedule channels must be unique");
}

/** What a person sets of a scheduled task: the body of creating and of changing it. */
export const AiScheduleFields = checked(ScheduleBase, z.superRefine(refineAiSchedule));
export type AiScheduleFields = z.infer<typeof AiScheduleFields>;

/**
 * The rules are attached again after the extension, so a schedule that breaks them fails on
 * reading too, and with it any AiScheduleList that contains it.
 */
export const AiSchedule = checked(
  z.extend(ScheduleBase, {
    id: IdString,
    nextRunAt: z.nullable(OffsetDateTime),
    lastRunAt: z.nullable(OffsetDateTime),
    latestRunStatus: z.nullable(AiRunStatus),
    latestRunReasonCode: z.nullable(text(0, 80)),
    createdAt: OffsetDateTime,
    updatedAt: OffsetDateTime,
  }),
  z.superRefine(refineAiSchedule),
);
export type AiSchedule = z.infer<typeof AiSchedule>;

export const AiScheduleList = z.object({ schedules: list(AiSchedule, 0, 20) });
export type AiScheduleList = z.infer<typeof AiScheduleList>;
