/*
 * Checks the draft's way to a request: when it is complete, how the answers and the number of
 * choices are cleaned, and how each kind of closing becomes a time. The clock is passed in, so no
 * timers are faked.
 */
import { expect, test } from "vitest";
import { PollCreateRequest } from "../../contracts/polls";
import { buildPollRequest, emptyPollDraft, isPollComplete, type PollDraft } from "./poll-draft";
import { formatClosingTime } from "./poll-vote";

/**
 * This is 09:30 in Seoul, the minute that the custom closings below are measured against.
 */
const now = Date.parse("2026-03-02T00:30:00Z");

function write(question: string, answers: string[], more: Partial<PollDraft> = {}): PollDraft {
  // The overrides come last and win over the empty draft.
  return { ...emptyPollDraft, question, options: answers.map((text, id) => ({ id, text })), ...more };
}

test.each([
  ["점심?", ["밥", "면"], true],
  ["  ", ["밥", "면"], false],
  ["점심?", ["밥", "   "], false],
  ["점심?", ["Pizza", " pizza "], false],
])("%j with the answers %j can be posted: %s", (question, answers, complete) => {
  expect(isPollComplete(write(question, answers))).toBe(complete);
});

test("sends the filled answers, and never more choices than there are", () => {
  // Two of the five answers are blank, so the typed 5 is lowered to the 3 that remain.
  const draft = write(" 점심? ", ["밥", "", " 면 ", "빵", ""], { kind: "multiple", maxSelections: "5" });
  const request = buildPollRequest(draft, now, "Asia/Seoul");
  expect(PollCreateRequest.parse(request)).toEqual(request);
  expect(request).toMatchObject({ question: "점심?", options: ["밥", "면", "빵"], maxSelections: 3 });
  // An empty field becomes 0 and then 1.
  expect(buildPollRequest({ ...draft, maxSelections: "" }, now, "Asia/Seoul")?.maxSelections).toBe(1);
  expect(buildPollRequest({ ...draft, kind: "single" }, now, "Asia/Seoul")?.maxSelections).toBe(1);
});

// 09:31 in Seoul is one minute ahead and passes; 09:30 equals now and is refused.
test.each([
  ["none", "", null],
  ["day", "", "2026-03-03T00:30:00.000Z"],
  ["custom", "2026-03-02T09:31", "2026-03-02T00:31:00.000Z"],
  ["custom", "2026-03-02T09:30", undefined],
  ["custom", "", undefined],
] as const)("closing %s at %j means %s", (closing, closingTime, closesAt) => {
  expect(
    buildPollRequest(write("점심?", ["밥", "면"], { closing, closingTime }), now, "Asia/Seoul")?.closesAt,
  ).toBe(closesAt);
});

test("a poll says the closing time that was written for it, whatever clock the reader's device has", () => {
  const draft = { ...emptyPollDraft, closing: "custom", closingTime: "2026-03-02T18:00" } as const;
  // 18:00 in Tokyo is 09:00 UTC, and so 4:00 in New York on that day.
  const closesAt = buildPollRequest(draft, 0, "Asia/Tokyo")?.closesAt ?? "";
  const shown = ["Asia/Tokyo", "America/New_York"].map((zone) => formatClosingTime(closesAt, "en", zone));
  expect(shown).toEqual([expect.stringContaining("6:00"), expect.stringContaining("4:00")]);

  // Writing and reading must fall back to the same zone, or 18:00 would not come back as 6:00.
  const unknown = "Moon/Tranquility";
  const closing = buildPollRequest(draft, 0, unknown)?.closesAt ?? "";
  expect(formatClosingTime(closing, "en", unknown)).toContain("6:00");
});
