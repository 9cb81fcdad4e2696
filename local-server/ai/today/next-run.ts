/*
 * Finds the next moment at which a schedule is due. A single run is answered from its own date,
 * while a recurring one is searched day by day on the wall clock of its time zone and only then
 * turned into a real instant.
 */
import type { AiScheduleFields } from "../../../src/contracts/ai/schedules";

const day = 86_400_000;

/** What clocks show in a time zone, written as if it were UTC. A zone that nobody knows is taken for Seoul. */
function shownIn(timeZone: string, moment: number): number {
  // The Swedish format gives "2025-03-01 08:30:00", which becomes ISO once the space is a T and a
  // Z follows.
  const options = { dateStyle: "short", timeStyle: "medium", hourCycle: "h23" } as const;
  const format = (zone: string) => new Intl.DateTimeFormat("sv-SE", { ...options, timeZone: zone });
  try {
    return Date.parse(`${format(timeZone).format(moment).replace(" ", "T")}Z`);
  } catch {
    return Date.parse(`${format("Asia/Seoul").format(moment).replace(" ", "T")}Z`);
  }
}

/** When a task is due next, if ever. */
export function findNextRun(schedule: AiScheduleFields): string | null {
  const now = Date.now();
  const { enabled, recurrence, runOnceAt, timeZone, deliveryTime, dayOfWeek, dayOfMonth } = schedule;
  if (!enabled) return null;
  if (recurrence === "once") return runOnceAt && Date.parse(runOnceAt) > now ? runOnceAt : null;
  const today = shownIn(timeZone, now).valueOf();
  const [hours = 0, minutes = 0] = deliveryTime.split(":").map(Number);
  // Starts with today, whose delivery time may still be ahead.
  for (let ahead = 0; ahead <= 32; ahead++) {
    const shown = Math.floor(today / day) * day + ahead * day + (hours * 60 + minutes) * 60_000;
    const date = new Date(shown);
    // Sunday is 0 in JavaScript and becomes 7 here, so that Monday to Friday are 1 to 5.
    const weekday = date.getUTCDay() || 7;
    const fits = {
      daily: true,
      weekdays: weekday <= 5,
      weekly: weekday === dayOfWeek,
      monthly: date.getUTCDate() === dayOfMonth,
    }[recurrence];
    // Takes the zone's offset away: 08:30 in Seoul is 9 hours ahead, so the instant is 23:30 UTC
    // of the day before.
    const moment = shown - (shownIn(timeZone, shown) - shown);
    if (fits && moment > now) return new Date(moment).toISOString();
  }
  return null;
}
