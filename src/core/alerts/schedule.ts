import { serverNow } from "../../api/server-clock";
import type { Preferences } from "../../contracts/account";

type Schedule = Pick<
  Preferences,
  "notificationScheduleEnabled" | "notificationScheduleStart" | "notificationScheduleEnd" | "timeZone"
>;

/** The time of day in a zone, written like the times of a schedule. */
function formatClockTime(moment: number, timeZone: string): string {
  const options = { hour: "2-digit", minute: "2-digit", hourCycle: "h23", timeZone } as const;
  return new Intl.DateTimeFormat("en-US", options).format(moment);
}

/** Whether the person wants no alerts now: the schedule tells when they may come, and may pass midnight. */
export function isOutsideNotificationSchedule(schedule: Schedule, moment = serverNow()): boolean {
  const { notificationScheduleStart: start, notificationScheduleEnd: end } = schedule;
  if (!schedule.notificationScheduleEnabled || start === end) return false;
  try {
    const now = formatClockTime(moment, schedule.timeZone);
    return start < end ? now < start || now >= end : now < start && now >= end;
  } catch {
    // A zone that this browser does not know must not keep the person from hearing of anything.
    return false;
  }
}
