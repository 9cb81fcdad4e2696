/*
 * Pins down how the editor's text becomes a request: wall clock readings to UTC moments, the
 * proposed hour, the fields each kind of request carries, and the message for a refused one. Zones
 * and moments are passed in as fixed values, so the expected results do not depend on the day of
 * the run.
 */
import { expect, test } from "vitest";
import type { CalendarEvent } from "../../../contracts/ai/calendar";
import { parseZonedDateTimeInput } from "./date-time-input";
import { buildOperation, findFault, startDraft } from "./event-draft";

// The third reading is skipped in spring, so the search never settles on it. The next two occur
// twice in autumn: New York's search comes from earlier and stops at the first, Berlin's comes
// from later and stops at the second. February 30 rolls over to March 2 and fails the comparison
// with the input.
test.each([
  ["2026-06-15T09:00", "Asia/Seoul", "2026-06-15T00:00:00.000Z"],
  ["2026-06-15T00:00", "Asia/Seoul", "2026-06-14T15:00:00.000Z"],
  ["2026-03-08T02:30", "America/New_York", null],
  ["2026-11-01T01:30", "America/New_York", "2026-11-01T05:30:00.000Z"],
  ["2026-10-25T02:30", "Europe/Berlin", "2026-10-25T01:30:00.000Z"],
  ["2026-02-30T09:00", "Asia/Seoul", null],
  ["2026-6-15T09:00", "Asia/Seoul", null],
  ["2026-06-15T09:00", "Asia/Seul", null],
  ["", "Asia/Seoul", null],
])("clocks that show %s in %s do so at %s", (value, timeZone, moment) => {
  expect(parseZonedDateTimeInput(value, timeZone)).toBe(moment);
});

// Minutes are rounded up to a multiple of 30: 5 gives 30, and 45 gives 60, which is the next hour.
// At 10:00:40 the minute is 0 and stays so, as seconds are dropped.
test.each([
  ["10:05:00", "10:30", "11:30"],
  ["10:45:00", "11:00", "12:00"],
  ["10:00:40", "10:00", "11:00"],
])("an event begun at %s is proposed for %s to %s", (now, start, end) => {
  const draft = startDraft(undefined, "google", "UTC", Date.parse(`2026-06-15T${now}Z`));
  expect([draft.startAt, draft.endAt]).toEqual([`2026-06-15T${start}`, `2026-06-15T${end}`]);
});

test("a new event carries each address once, a changed one nothing but its title, times and place", () => {
  const now = Date.parse("2026-06-15T01:00:00Z");
  // Kim appears twice in different case and must end up once; the quoted comma must not split
  // Lee's name.
  const written = {
    title: " 회고 ",
    description: "x",
    attendees: 'Kim@Haeon.example, "Lee, Ha-eun" <lee@haeon.example>;김민호 <kim@haeon.example>',
  };
  const created = buildOperation(
    { ...startDraft(undefined, "google", "Asia/Seoul", now), ...written },
    "create",
    "Asia/Seoul",
  );
  const times = { startAt: "2026-06-15T01:00:00.000Z", endAt: "2026-06-15T02:00:00.000Z" };
  const fields = { title: "회고", ...times, timeZone: "Asia/Seoul", location: null };
  const attendees = ["kim@haeon.example", "lee@haeon.example"];
  expect(created).toEqual({
    kind: "create",
    provider: "google",
    event: { ...fields, description: "x", attendees, sendInvitations: true },
  });
  const event: CalendarEvent = {
    id: "e",
    provider: "google",
    title: "회고",
    ...times,
    allDay: false,
    location: null,
    sourceUrl: null,
    attendeeCount: 3,
  };
  // The same description and attendees are written in again, to show that an update leaves them
  // out.
  const draft = { ...startDraft(event, "google", "Asia/Seoul"), ...written };
  expect(buildOperation(draft, "update", "Asia/Seoul")).toEqual({
    kind: "update",
    provider: "google",
    eventId: "e",
    event: fields,
  });
  expect(buildOperation({ ...draft, title: " " }, "update", "Asia/Seoul")).toBeUndefined();
});

// A blank title makes buildOperation return undefined, which findFault reports as well. The
// address of 400 letters is too big in itself, not the list, so it must not get the message about
// 100 people.
test.each([
  [{}, undefined],
  [{ title: " " }, "제목과 시작·종료 시간을 확인해 주세요."],
  [{ endAt: "2026-06-15T09:30" }, "제목과 시작·종료 시간을 확인해 주세요."],
  [{ attendees: "lee@haeon.example, kim" }, "참석자 이메일을 확인해 주세요."],
  [{ attendees: "김민호 <kim>" }, "참석자 이메일을 확인해 주세요."],
  [{ attendees: `${"x".repeat(400)}@haeon.example` }, "참석자 이메일을 확인해 주세요."],
  [
    { attendees: Array.from({ length: 101 }, (_, number) => `kim${number}@haeon.example`).join(", ") },
    "참석자는 최대 100명까지 초대할 수 있습니다.",
  ],
])("a new event with %j is told what is wrong with it", (change, fault) => {
  const draft = startDraft(undefined, "google", "UTC", Date.parse("2026-06-15T10:00:00Z"));
  expect(findFault(buildOperation({ ...draft, title: "회고", ...change }, "create", "UTC"))).toBe(fault);
});
