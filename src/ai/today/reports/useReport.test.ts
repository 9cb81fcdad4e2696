/*
 * Checks what makeReport concludes when the request to make a report fails without an answer. Both
 * API calls are mocked: the first rejects, and the second tells what the server has by then.
 */
import { expect, test, vi } from "vitest";
import { getLatestAiDailyRecap, runAiDailyRecap } from "../../../api/ai/recaps";
import { makeReport } from "./useReport";

vi.mock("../../../api/ai/recaps");

const reportOf = (id: string) => ({
  id,
  overview: "결정 두 개를 찾았습니다.",
  insights: [],
  periodFrom: "2027-01-03T00:00:00Z",
  periodTo: "2027-01-04T00:00:00Z",
  sourceMessageCount: 12,
  generatedAt: "2027-01-04T00:00:00Z",
});
/**
 * The report known before the request; another counts as new only if its id differs.
 */
const last = reportOf("last");

test.each([
  { now: "one is being made", latest: { recap: last, pending: true }, isMade: true },
  { now: "it is there already", latest: { recap: reportOf("new"), pending: false }, isMade: true },
  { now: "there is only the last one", latest: { recap: last, pending: false }, isMade: false },
  { now: "there is none", latest: { recap: null, pending: false }, isMade: false },
])("of a report whose answer was lost: $now", async ({ latest, isMade }) => {
  // Only one rejection is queued. A second run would not reject, and the cases that expect false
  // would fail.
  vi.mocked(runAiDailyRecap).mockRejectedValueOnce(new TypeError("Failed to fetch"));
  vi.mocked(getLatestAiDailyRecap).mockResolvedValueOnce(latest);
  // Turns the outcome into a boolean: resolved means that the report counts as made, rejected that
  // it does not.
  const made = makeReport("briefing", last).then(
    () => true,
    () => false,
  );
  expect(await made).toBe(isMade);
});
