import * as z from "zod";
import { areDistinct, ClockTime, IdString, OffsetDateTime, TimeZoneName } from "../fields";
import { AiJobStatus } from "./jobs";

export const ChannelIds = z.array(IdString).max(50);

/** What a scheduled task produces. */
export const AiTaskKind = z.enum(["today_briefing", "daily_recap", "weekly_report", "monthly_report"]);
export type AiTaskKind = z.infer<typeof AiTaskKind>;

export const AiRecurrence = z.enum(["once", "daily", "weekdays", "weekly", "monthly"]);
export type AiRecurrence = z.infer<typeof AiRecurrence>;

export const AiRunStatus = z.enum([...AiJobStatus.options, "skipped_busy", "permission_revoked"]);
export type AiRunStatus = z.infer<typeof AiRunStatus>;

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

const momentFieldOf: Record<AiRecurrence, (typeof momentFields)[number] | undefined> = {
  once: "runOnceAt",
  daily: undefined,
  weekdays: undefined,
  weekly: "dayOfWeek",
  monthly: "dayOfMonth",
};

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
  context: z.RefinementCtx,
): void {
  const refuse = (path: string, message: string) =>
    context.addIssue({ code: "custom", path: [path], message });
  const needed = momentFieldOf[schedule.recurrence];
  if (momentFields.some((field) => (schedule[field] !== null) !== (field === needed))) {
    refuse("recurrence", "Schedule recurrence fields do not match");
  }
  if (!recurrencesOf[schedule.taskKind].includes(schedule.recurrence)) {
    refuse("taskKind", "Schedule task and recurrence do not match");
  }
  if (!areDistinct(schedule.channelIds)) refuse("channelIds", "Schedule channels must be unique");
}

/** What a person sets of a scheduled task: the body of creating and of changing it. */
export const AiScheduleFields = z.object(scheduleFields).superRefine(refineAiSchedule);
export type AiScheduleFields = z.infer<typeof AiScheduleFields>;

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
