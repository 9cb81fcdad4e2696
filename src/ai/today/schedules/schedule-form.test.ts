/*
 * Checks that changing a task's kind or recurrence leaves a form that the contract's schema
 * accepts, and that a single run's time survives its input field.
 */
import { expect, test } from "vitest";
import { AiScheduleFields } from "../../../contracts/ai/schedules";
import { formatDeviceDateTimeInput, parseDeviceDateTimeInput } from "../../../lib/device-date-time";
import { createDefaultAiSchedule, recurrencesOf, setRecurrence, setTaskKind } from "./schedule-form";

const form = createDefaultAiSchedule("리캡", "Asia/Seoul");

test("a task keeps to what it can be: whatever is chosen, the server takes it", () => {
  const weekly = setTaskKind(form, "weekly_report");
  expect(weekly).toMatchObject({ recurrence: "weekly", dayOfWeek: 1 });
  // A daily recap cannot be weekly, so it falls back to its first recurrence, weekdays, and the
  // weekday becomes null again: the very form it began with.
  expect(setTaskKind(weekly, "daily_recap")).toEqual(form);
  const once = setRecurrence(form, "once", Date.parse("2026-06-15T09:00:00Z"));
  // No time was set before, so one hour is added to the given 09:00.
  expect(once.runOnceAt).toBe("2026-06-15T10:00:00.000Z");
  expect(setTaskKind(once, "monthly_report")).toMatchObject({
    recurrence: "once",
    runOnceAt: once.runOnceAt,
  });
  for (const taskKind of ["today_briefing", "daily_recap", "weekly_report", "monthly_report"] as const) {
    for (const recurrence of recurrencesOf[taskKind]) {
      const chosen = setRecurrence(setTaskKind(form, taskKind), recurrence);
      // Comparing with the input also shows that parsing neither drops nor alters a field.
      expect(AiScheduleFields.parse(chosen)).toEqual(chosen);
    }
  }
});

test("the time of a single run comes back from its field as it was", () => {
  const moment = "2026-06-15T10:00:00.000Z";
  expect(parseDeviceDateTimeInput(formatDeviceDateTimeInput(moment))).toBe(moment);
  expect(parseDeviceDateTimeInput("")).toBeNull();
});
