/*
 * Checks which calendar requests are accepted and, for the others, which field is blamed. Every
 * row starts from the same one-hour event and changes one thing.
 */
import { expect, test } from "vitest";
import { CalendarOperationRequest } from "./calendar-operations";

const event = {
  title: "회고",
  startAt: "2026-06-15T10:00:00+09:00",
  endAt: "2026-06-15T11:00:00+09:00",
  timeZone: "Asia/Seoul",
  location: null,
};
const create = { kind: "create", provider: "google" };
const update = { kind: "update", provider: "google", eventId: "e" };

test.each<[string, unknown, string?]>([
  ["a new event", { ...create, event }],
  ["a change", { ...update, event }],
  ["a change of what an update must not touch", { ...update, event: { ...event, attendees: [] } }, "event"],
  ["an event that ends before it starts", { ...create, event: { ...event, endAt: event.startAt } }, "endAt"],
  ["an event of 32 days", { ...create, event: { ...event, endAt: "2026-07-17T10:00:00+09:00" } }, "endAt"],
  ["an unknown time zone", { ...update, event: { ...event, timeZone: "Asia/Seul" } }, "timeZone"],
  [
    "somebody invited twice",
    { ...create, event: { ...event, attendees: ["kim@haeon.example", " Kim@haeon.example"] } },
    "attendees",
  ],
])("judges %s", (_, request, fault) => {
  // An accepted request has no error, so the expression is undefined and matches a row without a
  // third entry. Only the last part of the path is compared, since the faults lie below `event`;
  // an unknown key is reported on the object holding it, hence "event".
  const result = CalendarOperationRequest.safeParse(request);
  expect(result.error?.issues[0]?.path.at(-1)).toBe(fault);
});
