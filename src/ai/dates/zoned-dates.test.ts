/*
 * Checks the calendar arithmetic and its conversion to and from time zones. The cases sit on the
 * edges: midnight, the turn of a year, leap days and days on which clocks change. Expected moments
 * are written in UTC.
 */
import { expect, test } from "vitest";
import {
  addCalendarDays,
  formatZonedDate,
  getZonedDateParts,
  getZonedWallClock,
  parseDateInputValue,
  zonedStartOfDay,
} from "./zoned-dates";

const at = (text: string) => Date.parse(text);
const seoul = "Asia/Seoul";

test("clock and calendar show what they show in the time zone, midnight as 0", () => {
  // 15:00:07 UTC is seven seconds past midnight in Seoul, already the next day and month.
  expect(getZonedDateParts(at("2025-06-30T15:00:07Z"), seoul)).toEqual({
    weekday: "Tue",
    year: 2025,
    month: 7,
    day: 1,
    hour: 0,
    minute: 0,
    second: 7,
  });
  expect(formatZonedDate(at("2025-06-30T14:59:59Z"), seoul)).toBe("2025-06-30");
});

test("an unknown time zone raises an error, except where a form asks", () => {
  expect(() => getZonedDateParts(0, "Asia/Seuol")).toThrow(RangeError);
  expect(getZonedWallClock(0, "Asia/Seuol")).toBeUndefined();
  expect(getZonedWallClock(0, seoul)).toEqual({ year: 1970, month: 1, day: 1, hour: 9, minute: 0 });
});

// The year 99 is here because `Date.UTC` would take it for 1999.
test.each([
  ["2024-12-31", 1, "2025-01-01"],
  ["2024-03-01", -1, "2024-02-29"],
  ["0099-12-31", 1, "0100-01-01"],
])("%s and %i day(s) is %s", (date, days, expected) => {
  expect(addCalendarDays(parseDateInputValue(date) ?? expect.fail(), days)).toEqual(
    parseDateInputValue(expected),
  );
});

// Stockholm's clocks go forward during 30 March, so that day begins at UTC+1 and the next at
// UTC+2.
test.each([
  ["2025-07-01", seoul, "2025-06-30T15:00:00Z"],
  ["2025-03-30", "Europe/Stockholm", "2025-03-29T23:00:00Z"],
  ["2025-03-31", "Europe/Stockholm", "2025-03-30T22:00:00Z"],
  ["2025-11-02", "America/New_York", "2025-11-02T04:00:00Z"],
])("%s begins in %s at %s", (date, zone, expected) => {
  expect(zonedStartOfDay(parseDateInputValue(date) ?? expect.fail(), zone)).toBe(at(expected));
});

test.each(["2025-02-29", "2025-13-01", "2025-1-1", " 2025-01-01", ""])("%j is no day", (text) => {
  expect(parseDateInputValue(text)).toBeUndefined();
});
