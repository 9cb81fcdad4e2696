/*
 * Checks clock texts, calendar days and file sizes against fixed inputs, and that formatters are
 * shared between calls.
 */
import { describe, expect, it } from "vitest";
import { type ClockSettings, dateTimeFormat, formatDayKey, formatFileSize } from "./format";

const seoul: ClockSettings = { language: "ko", timeZone: "Asia/Seoul", timeFormat: "12h" };
/**
 * This is 00:05 on 2 March in Seoul, but 10:05 on 1 March in New York.
 */
const midnight = Date.parse("2026-03-01T15:05:00Z");

describe("times", () => {
  it.each([
    [{ ...seoul, language: "en" }, "12:05 AM"],
    [{ ...seoul, timeFormat: "24h" }, "00:05"],
    [{ ...seoul, language: "en", timeFormat: "24h" }, "00:05"],
    [{ ...seoul, language: "en", timeZone: "America/New_York" }, "10:05 AM"],
    [{ ...seoul, timeFormat: "24h", timeZone: "Mars/Olympus" }, "00:05"],
  ] satisfies [ClockSettings, string][])("follows %o", (settings, text) => {
    expect(dateTimeFormat("time", settings).format(midnight)).toBe(text);
  });

  it("builds one formatter for many rows", () => {
    // Each call gets a new settings object, so the cache must go by the values in it.
    expect(dateTimeFormat("day", { ...seoul })).toBe(dateTimeFormat("day", { ...seoul }));
  });

  it("knows the day in the person's zone", () => {
    expect(formatDayKey(midnight, "Asia/Seoul")).toBe("2026-03-02");
    expect(formatDayKey(midnight, "Europe/London")).toBe("2026-03-01");
  });
});

// Digits are chosen before rounding: 9.96 may keep one and still becomes 10. Beyond GB there is no
// unit, hence 5,120.
it.each([
  [1023, "1023 B"],
  [1024, "1 KB"],
  [1536, "1.5 KB"],
  [9.96 * 1024, "10 KB"],
  [10_700, "10 KB"],
  [10.5 * 1024, "11 KB"],
  [1024 ** 2, "1 MB"],
  [5 * 1024 ** 4, "5,120 GB"],
])("writes %d bytes as %s", (bytes, text) => {
  expect(formatFileSize(bytes, "en")).toBe(text);
});
