/*
 * Turns the mode picked for a question into a period. Only "auto" reads the question, and only
 * "custom" reads the two dates and can give nothing. The other modes are fixed choices reckoned
 * from `now`.
 */
import { parseKoreanPeriod } from "./korean-period";
import { type AssistantPeriod, lastDays, makePeriod } from "./period";
import { addCalendarDays, formatZonedDate, parseDateInputValue, zonedStartOfDay } from "./zoned-dates";

/** What the period comes from: the question's own words, or a choice. */
export type PeriodMode = "auto" | "today" | "7d" | "30d" | "custom";

/** The period of a question; nothing while dates that the person chooses themselves are missing or impossible. */
export function resolveAssistantPeriod(
  mode: PeriodMode,
  question: string,
  now: number,
  timeZone: string,
  firstDate = "",
  lastDate = "",
): AssistantPeriod | undefined {
  switch (mode) {
    case "auto":
      return parseKoreanPeriod(question, now, timeZone);
    case "today":
      // Passing the Korean word gives the same period and label as a question that says "today".
      return parseKoreanPeriod("오늘", now, timeZone);
    case "7d":
      return lastDays(7, now);
    case "30d":
      return lastDays(30, now);
    case "custom":
      return resolveChosenDates(firstDate, lastDate, now, timeZone);
  }
}

function resolveChosenDates(
  firstDate: string,
  lastDate: string,
  now: number,
  timeZone: string,
): AssistantPeriod | undefined {
  const first = parseDateInputValue(firstDate);
  const last = parseDateInputValue(lastDate);
  if (first === undefined || last === undefined) return undefined;
  const from = zonedStartOfDay(first, timeZone);
  const isToday = lastDate === formatZonedDate(now, timeZone);
  // The end is exclusive, so a last day of 2 March ends at 3 March 00:00. Today must end at `now`,
  // or the next check would refuse it as future.
  const to = isToday ? now : zonedStartOfDay(addCalendarDays(last, 1), timeZone);
  // For 2 March to 1 March both ends are 2 March 00:00, hence `<=`.
  if (to <= from || to > now) return undefined;
  const label = firstDate === lastDate ? firstDate : `${firstDate} ~ ${lastDate}`;
  return makePeriod(from, to, label, label);
}
