/*
 * Runs sample bodies through the schedule and daily recap schemas and compares the verdict with an
 * expected text. That text is "accepted" or one line for each issue, made of its path and its
 * message. The cases spread a valid body and change a few fields, so a failure points at the rule
 * under test.
 */
import { expect, test } from "vitest";
import type * as z from "zod/mini";
import { verdict } from "../verdict";
import { DailyRecapSettingsUpdate } from "./recaps";
import { AiScheduleFields } from "./schedules";

/**
 * Valid as it stands: a weekly recurrence needs `dayOfWeek`, and the other two moment fields are
 * null.
 */
const weekly = {
  name: "Report",
  taskKind: "weekly_report",
  recurrence: "weekly",
  enabled: true,
  timeZone: "Asia/Seoul",
  deliveryTime: "09:00",
  dayOfWeek: 3,
  dayOfMonth: null,
  runOnceAt: null,
  channelIds: [],
};
/**
 * Leaves out `includeDirectMessages`; the default of true is what lets this body pass with no
 * channels.
 */
const recap = {
  enabled: true,
  timeZone: "Asia/Seoul",
  deliveryTime: "09:00",
  includeWeekends: false,
  channelIds: [],
};
const wrongMoment = "recurrence: Schedule recurrence fields do not match";
const wrongTask = "taskKind: Schedule task and recurrence do not match";

// In the daily case both rules fail: a daily recurrence wants all moment fields null while
// `dayOfWeek` is still 3, and a weekly report may not run daily. The two lines come in the order
// in which the issues are added.
test.each<[string, z.ZodMiniType, unknown, string]>([
  ["a weekly report", AiScheduleFields, weekly, "accepted"],
  ["a weekly report with a day of the month", AiScheduleFields, { ...weekly, dayOfMonth: 1 }, wrongMoment],
  [
    "a daily task with a day of the week",
    AiScheduleFields,
    { ...weekly, recurrence: "daily" },
    `${wrongMoment}\n${wrongTask}`,
  ],
  ["a monthly report every week", AiScheduleFields, { ...weekly, taskKind: "monthly_report" }, wrongTask],
  [
    "a monthly report once",
    AiScheduleFields,
    {
      ...weekly,
      taskKind: "monthly_report",
      recurrence: "once",
      dayOfWeek: null,
      runOnceAt: "2026-03-01T09:00+09:00",
    },
    "accepted",
  ],
  [
    "a channel twice",
    AiScheduleFields,
    { ...weekly, channelIds: ["c", "c"] },
    "channelIds: Schedule channels must be unique",
  ],
  ["a recap of direct messages, which it includes by itself", DailyRecapSettingsUpdate, recap, "accepted"],
  [
    "a recap of nothing",
    DailyRecapSettingsUpdate,
    { ...recap, includeDirectMessages: false },
    "channelIds: At least one channel or direct messages are required when daily recap is enabled",
  ],
])("%s", (_name, record, body, expected) => {
  // toBe compares the whole text, so an extra issue fails the case as well.
  expect(verdict(record, body)).toBe(expected);
});
