// The assistant reckons days where its reader lives. Moments are milliseconds since 1970, as `Date.now()` gives them;
// a time zone that the platform does not know raises its error.

/** A day without a time zone; the month counts from 1. */
export interface CalendarDate {
  readonly year: number;
  readonly month: number;
  readonly day: number;
}

/** What clock and calendar show somewhere at one moment. */
interface ZonedDateParts extends CalendarDate {
  readonly weekday: string;
  readonly hour: number;
  readonly minute: number;
  readonly second: number;
}

type WallClock = Omit<ZonedDateParts, "weekday" | "second">;

export const dayMs = 86_400_000;

// Periods are worked out at every key press, and building a formatter takes a hundred times as long as using one.
const formats = new Map<string, Intl.DateTimeFormat>();

function getFormat(timeZone: string): Intl.DateTimeFormat {
  const known = formats.get(timeZone);
  if (known !== undefined) return known;
  const format = new Intl.DateTimeFormat("en-CA", {
    timeZone,
    calendar: "gregory",
    // `hour12: false` would call midnight 24.
    hourCycle: "h23",
    weekday: "short",
    year: "numeric",
    month: "2-digit",
    day: "2-digit",
    hour: "2-digit",
    minute: "2-digit",
    second: "2-digit",
  });
  formats.set(timeZone, format);
  return format;
}

export function getZonedDateParts(moment: number, timeZone: string): ZonedDateParts {
  const parts = new Map(
    getFormat(timeZone)
      .formatToParts(moment)
      .map(({ type, value }) => [type, value]),
  );
  const read = (type: Intl.DateTimeFormatPartTypes) => Number(parts.get(type));
  return {
    weekday: parts.get("weekday")?.replace(".", "") ?? "Mon",
    year: read("year"),
    month: read("month"),
    day: read("day"),
    hour: read("hour"),
    minute: read("minute"),
    second: read("second"),
  };
}

/** What the clocks of a time zone show at a moment, for the fields of a form; nothing where the zone is unknown. */
export function getZonedWallClock(moment: number, timeZone: string): WallClock | undefined {
  try {
    const { year, month, day, hour, minute } = getZonedDateParts(moment, timeZone);
    return { year, month, day, hour, minute };
  } catch {
    return undefined;
  }
}

/** The date's midnight as if the clocks of the whole world showed the same. */
function toUtc({ year, month, day }: CalendarDate): number {
  // `Date.UTC` takes the first hundred years for those of the last century.
  return new Date(0).setUTCFullYear(year, month - 1, day);
}

function fromUtc(moment: number): CalendarDate {
  const date = new Date(moment);
  return { year: date.getUTCFullYear(), month: date.getUTCMonth() + 1, day: date.getUTCDate() };
}

export function addCalendarDays(date: CalendarDate, days: number): CalendarDate {
  return fromUtc(toUtc(date) + days * dayMs);
}

/** The moment at which the day begins in a time zone; where it has no midnight, the nearest one. */
export function zonedStartOfDay(date: CalendarDate, timeZone: string): number {
  const target = toUtc(date);
  let guess = target;
  for (let pass = 0; pass < 4; pass++) {
    const shown = getZonedDateParts(guess, timeZone);
    const difference =
      target - (toUtc(shown) + ((shown.hour * 60 + shown.minute) * 60 + shown.second) * 1000);
    guess += difference;
    if (difference === 0) break;
  }
  return guess;
}

/** From the first moment of a month to that of the next one. */
export function zonedMonthRange(year: number, month: number, timeZone: string): { from: string; to: string } {
  const next = month === 12 ? { year: year + 1, month: 1 } : { year, month: month + 1 };
  const startOf = (first: Omit<CalendarDate, "day">) =>
    new Date(zonedStartOfDay({ ...first, day: 1 }, timeZone)).toISOString();
  return { from: startOf({ year, month }), to: startOf(next) };
}

/** The day that a date picker holds, such as "2026-03-02"; nothing while it is empty or names no real day. */
export function parseDateInputValue(text: string): CalendarDate | undefined {
  const [, year, month, day] = /^(\d{4})-(\d{2})-(\d{2})$/.exec(text)?.map(Number) ?? [];
  if (year === undefined || month === undefined || day === undefined) return undefined;
  const date = { year, month, day };
  const real = fromUtc(toUtc(date));
  return real.year === year && real.month === month && real.day === day ? date : undefined;
}

/** The day as a date picker holds it; equal texts are the same day. */
export function formatZonedDate(moment: number, timeZone: string): string {
  const { year, month, day } = getZonedDateParts(moment, timeZone);
  const pad = (value: number, length: number) => String(value).padStart(length, "0");
  return `${pad(year, 4)}-${pad(month, 2)}-${pad(day, 2)}`;
}
