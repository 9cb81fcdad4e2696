import { serverNow } from "../../../api/server-clock";
import type { AiRecurrence, AiSchedule, AiScheduleFields, AiTaskKind } from "../../../contracts/ai/schedules";
import type { BilingualText, KnownText } from "../../../language/texts";
import { keysOf } from "../../../lib/keys-of";
import { rebaseRecord } from "../../../lib/rebase-record";

export const taskKindLabels: Readonly<Record<AiTaskKind, BilingualText>> = {
  today_briefing: ["오늘 브리핑", "Today briefing"],
  daily_recap: ["데일리 리캡", "Daily recap"],
  weekly_report: ["주간 검색 보고", "Weekly report"],
  monthly_report: ["월간 검색 보고", "Monthly report"],
};

export const recurrenceLabels: Readonly<Record<AiRecurrence, KnownText>> = {
  once: "한 번",
  daily: "매일",
  weekdays: "평일",
  weekly: "매주",
  monthly: "매월",
};

/** How often each task can come; the first is proposed for a task that knows no better. */
export const recurrencesOf: Readonly<Record<AiTaskKind, readonly [AiRecurrence, ...AiRecurrence[]]>> = {
  today_briefing: ["weekdays", "daily", "once"],
  daily_recap: ["weekdays", "daily", "once"],
  weekly_report: ["weekly", "once"],
  monthly_report: ["monthly", "once"],
};

/** Whether a run has begun that has yet to bring its result. */
export function isScheduleRunning({ latestRunStatus }: AiSchedule): boolean {
  return latestRunStatus === "queued" || latestRunStatus === "running";
}

export function createDefaultAiSchedule(name: string, timeZone: string): AiScheduleFields {
  return {
    name,
    taskKind: "daily_recap",
    recurrence: "weekdays",
    enabled: true,
    timeZone,
    deliveryTime: "18:00",
    dayOfWeek: null,
    dayOfMonth: null,
    runOnceAt: null,
    channelIds: [],
    includeDirectMessages: true,
  };
}

/** Exactly what can be set of a stored task. */
export function pickScheduleFields(schedule: AiScheduleFields): AiScheduleFields {
  const { name, taskKind, recurrence, enabled, timeZone, deliveryTime } = schedule;
  const { dayOfWeek, dayOfMonth, runOnceAt, channelIds, includeDirectMessages } = schedule;
  const moment = { recurrence, timeZone, deliveryTime, dayOfWeek, dayOfMonth, runOnceAt };
  return { name, taskKind, enabled, channelIds, includeDirectMessages, ...moment };
}

/** A task and the times at which it comes depend on each other. */
function pickMoment(schedule: AiScheduleFields) {
  const { taskKind, recurrence, deliveryTime, dayOfWeek, dayOfMonth, runOnceAt } = schedule;
  return { taskKind, recurrence, deliveryTime, dayOfWeek, dayOfMonth, runOnceAt };
}

/** What was changed here, on top of the newest state; the times count as one. */
export function rebaseSchedule(
  before: AiScheduleFields,
  form: AiScheduleFields,
  newest: AiScheduleFields,
): AiScheduleFields {
  const [known, chosen] = [pickMoment(before), pickMoment(form)];
  const isKept = keysOf(known).every((field) => known[field] === chosen[field]);
  return {
    ...rebaseRecord(pickScheduleFields(before), form, pickScheduleFields(newest)),
    ...(isKept ? pickMoment(newest) : chosen),
  };
}

const hourMs = 3_600_000;

/** Sets how often the task comes, with the one field that says when. */
export function setRecurrence(
  form: AiScheduleFields,
  recurrence: AiRecurrence,
  now = serverNow(),
): AiScheduleFields {
  const runOnceAt = form.runOnceAt ?? new Date(now + hourMs).toISOString();
  return {
    ...form,
    recurrence,
    dayOfWeek: recurrence === "weekly" ? 1 : null,
    dayOfMonth: recurrence === "monthly" ? 1 : null,
    runOnceAt: recurrence === "once" ? runOnceAt : null,
  };
}

export function setTaskKind(form: AiScheduleFields, taskKind: AiTaskKind): AiScheduleFields {
  const allowed = recurrencesOf[taskKind];
  const recurrence = allowed.includes(form.recurrence) ? form.recurrence : allowed[0];
  return recurrence === form.recurrence
    ? { ...form, taskKind }
    : { ...setRecurrence(form, recurrence), taskKind };
}
