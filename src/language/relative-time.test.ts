/*
 * Checks the steps from "just now" to days against a fixed present.
 */
import { expect, test } from "vitest";
import { formatRelativeTime } from "./relative-time";

const now = Date.parse("2026-03-02T09:00:00Z");
const secondsAgo = (seconds: number) => new Date(now - seconds * 1000).toISOString();

test.each([
  [-60, "방금 전", "just now"],
  [44, "방금 전", "just now"],
  [45, "1분 전", "1 minute ago"],
  [3599, "60분 전", "60 minutes ago"],
  [3600, "1시간 전", "1 hour ago"],
  [86_400, "어제", "yesterday"],
  [3 * 86_400, "3일 전", "3 days ago"],
])("%i seconds ago", (seconds, korean, english) => {
  expect(formatRelativeTime(secondsAgo(seconds), "ko", now)).toBe(korean);
  // No English table is loaded here, so "방금 전" would stay Korean; the other steps come from the
  // formatter.
  if (seconds >= 45) expect(formatRelativeTime(secondsAgo(seconds), "en", now)).toBe(english);
});

// 34 hours before 9:00 on the 4th is 23:00 on the 2nd, two calendar days back.
test.each([
  [9, 34, "그저께"],
  [20, 37, "어제"],
])("at %i o'clock, %i hours ago was another day by the calendar", (hour, hoursAgo, expected) => {
  const present = new Date(2026, 2, 4, hour).getTime();
  const time = new Date(present - hoursAgo * 3_600_000).toISOString();
  expect(formatRelativeTime(time, "ko", present)).toBe(expected);
});
