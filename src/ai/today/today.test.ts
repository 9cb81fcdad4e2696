import { beforeEach, expect, test, vi } from "vitest";
import { getAiToday } from "../../api/ai/today";
import type { TodayBriefing } from "../../contracts/ai/today";
import { createTestCore } from "../../core/test-core";
import { keepTodayFresh, leaveToday, refreshToday, today } from "./today";

vi.mock("../../api/ai/today");
vi.mock("../../api/ai/calendar", () => ({ getAiCalendarConnections: () => Promise.reject(new Error()) }));

const load = vi.mocked(getAiToday);
let waiting: ((briefing: TodayBriefing) => void)[];

beforeEach(() => {
  waiting = [];
  load.mockReset().mockImplementation(() => new Promise((resolve) => waiting.push(resolve)));
});

/** Lets the earliest request that waits come to its end. */
async function answer(generatedAt: string): Promise<void> {
  waiting.shift()?.({ generatedAt, calendarConnected: true, calendarEvents: [], items: [] });
  await new Promise((resolve) => setTimeout(resolve));
}

test("a change of the calendar shows even when it comes in the middle of a load", async () => {
  const core = createTestCore();
  keepTodayFresh(core);
  refreshToday(core);
  refreshToday(core);
  expect(load.mock.calls).toEqual([[false]]);
  await answer("old");
  await answer("new");
  expect(load.mock.calls).toEqual([[false], [true]]);
  expect(today.get(core)).toMatchObject({
    briefing: { generatedAt: "new" },
    refresh: "done",
    isLoading: false,
  });

  // What was loaded a moment ago is not asked for again by itself.
  keepTodayFresh(core);
  expect(load).toHaveBeenCalledTimes(2);
});

test("an answer from before the panel was closed stays out of the next one", async () => {
  const core = createTestCore();
  keepTodayFresh(core);
  leaveToday(core);
  keepTodayFresh(core);
  await answer("old");
  expect(today.get(core)).toMatchObject({ briefing: undefined, isLoading: true });
  await answer("new");
  expect(today.get(core).briefing?.generatedAt).toBe("new");
});
