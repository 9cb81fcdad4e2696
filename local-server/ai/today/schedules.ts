/*
 * Keeps each person's scheduled reports and runs them when they are due. Every schedule that is
 * added or changed gets a background loop of its own, which sleeps until nextRunAt, starts the
 * report and works out the next time. A loop knows its schedule by object identity in the person's
 * list: a change puts a new object there and starts a new loop, and the old loop stops when it
 * wakes. The outcome of a run is written back onto the schedule object itself.
 */
import { randomUUID } from "node:crypto";
import { AiJobRef } from "../../../src/contracts/ai/jobs";
import { AiSchedule, AiScheduleFields, AiScheduleList } from "../../../src/contracts/ai/schedules";
import type { Company, Person, TeamUser } from "../../core/company";
import { Refusal } from "../../core/errors";
import { ownState } from "../../core/own-state";
import { type Route, route } from "../../core/route";
import { mayUseAi, needAiFeature } from "../settings";
import { findNextRun } from "./next-run";
import { runReport } from "./reports";

/**
 * Checked when a schedule is added. Changing one replaces an entry, so the list does not grow.
 */
const mostSchedules = 20;

const schedulesOf = ownState((_: Person): AiSchedule[] => []);

/**
 * Three of the four kinds are recaps and share one slot in the stored reports, so the latest of
 * them replaces the one before. A month is a flat 30 days here.
 */
const reportOf = {
  today_briefing: { purpose: "briefing", days: 1 },
  daily_recap: { purpose: "recap", days: 1 },
  weekly_report: { purpose: "recap", days: 7 },
  monthly_report: { purpose: "recap", days: 30 },
} as const;

function run(company: Company, user: TeamUser, schedule: AiSchedule): void {
  const { taskKind, channelIds, includeDirectMessages } = schedule;
  // Sources come from the schedule, not from the person's recap settings.
  const wish = { ...reportOf[taskKind], channelIds, includeDirectMessages };
  // Marks the start of the run, before its outcome is known.
  schedule.lastRunAt = company.now();
  runReport(company, user, wish, (status, errorCode) => {
    schedule.latestRunStatus = status;
    schedule.latestRunReasonCode = errorCode;
  });
}

/** Runs a task whenever it is due, until it is changed or deleted. */
function keep(company: Company, user: TeamUser, schedule: AiSchedule): void {
  const schedules = schedulesOf(company.person(user.accountId));
  company.inBackground(async () => {
    // Ends when there is no next time, as for a paused schedule or a single run that is over.
    while (schedule.nextRunAt) {
      await company.pauseUntil(schedule.nextRunAt);
      // The list may have changed during the wait. An object that was replaced or deleted is no
      // longer in it, and running on would produce its report a second time or against the
      // person's wish.
      if (!schedules.includes(schedule)) return;
      // Skips this turn instead of starting a second report beside the first. The running job
      // still overwrites this mark with its next status.
      if (schedule.latestRunStatus === "running") schedule.latestRunStatus = "skipped_busy";
      else if (mayUseAi(company, user, "schedule.manage")) run(company, user, schedule);
      // Also reached after a skipped turn or a missing permission, so the schedule carries on with
      // its next date.
      schedule.nextRunAt = findNextRun(schedule);
    }
  });
}

export function addSchedule(company: Company, user: TeamUser, fields: AiScheduleFields): AiSchedule {
  const schedules = schedulesOf(company.person(user.accountId));
  if (schedules.length >= mostSchedules) {
    throw new Refusal(
      409,
      "SCHEDULE_LIMIT",
      `예약 작업은 ${mostSchedules}개까지 만들 수 있습니다.`,
      `There can be up to ${mostSchedules} schedules.`,
    );
  }
  const now = company.now();
  // The fields are spread first, so the values set by the server win.
  const schedule: AiSchedule = {
    ...fields,
    id: randomUUID(),
    nextRunAt: findNextRun(fields),
    lastRunAt: null,
    latestRunStatus: null,
    latestRunReasonCode: null,
    createdAt: now,
    updatedAt: now,
  };
  // Has to be in the list by the time the loop wakes, for the loop gives up on a schedule it
  // cannot find there.
  schedules.push(schedule);
  keep(company, user, schedule);
  return schedule;
}

export const scheduleRoutes: readonly Route[] = [
  route("GET", "/ai/schedules", (call) =>
    call.answer(AiScheduleList, { schedules: schedulesOf(call.person) }),
  ),
  route("POST", "/ai/schedules", async (call) =>
    call.answer(AiSchedule, addSchedule(call.company, call.user, await call.body(AiScheduleFields))),
  ),
  route("PUT", "/ai/schedules/:scheduleId", async (call) => {
    const schedules = schedulesOf(call.person);
    const schedule = call.pick(schedules, "scheduleId");
    const fields = await call.body(AiScheduleFields);
    // The id, the creation time and the last run carry over from the old object, while the next
    // run is worked out afresh from the new fields.
    const changed = { ...schedule, ...fields, nextRunAt: findNextRun(fields), updatedAt: call.company.now() };
    schedules[schedules.indexOf(schedule)] = changed;
    keep(call.company, call.user, changed);
    return call.answer(AiSchedule, changed);
  }),
  route("DELETE", "/ai/schedules/:scheduleId", (call) => {
    const schedules = schedulesOf(call.person);
    // Taking it out of the list is enough: its loop notices at the next wake-up and stops.
    schedules.splice(schedules.indexOf(call.pick(schedules, "scheduleId")), 1);
    return call.done();
  }),
  route("POST", "/ai/schedules/:scheduleId/run", (call) => {
    needAiFeature(call, "schedule.manage");
    const schedule = call.pick(schedulesOf(call.person), "scheduleId");
    if (!schedule.enabled) {
      throw new Refusal(409, "SCHEDULE_PAUSED", "중지된 예약 작업입니다.", "This schedule is paused.");
    }
    // Leaves nextRunAt alone, so the planned run still takes place.
    run(call.company, call.user, schedule);
    return call.answer(AiJobRef, { jobId: randomUUID(), status: "queued" });
  }),
];
