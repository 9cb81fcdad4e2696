/*
 * Plays out the order in which briefings, item changes and their answers can cross. Requests do
 * not answer by themselves: their resolvers wait in one queue, and each test releases them one at
 * a time, or puts them aside to let a later one overtake. The last two tests set their own answers
 * for changes, to try a refusal and a lost connection.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { getAiToday, updateAiTodayItem } from "../../api/ai/today";
import { HttpError } from "../../api/request";
import type { TodayBriefing, TodayItem } from "../../contracts/ai/today";
import { createTestCore } from "../../core/test-core";
import { applyChanges, changeTodayItem, keepTodayFresh, leaveToday, refreshToday, today } from "./today";

vi.mock("../../api/ai/today");
// The calendar list fails each time. loadCalendars swallows that, so only briefings matter here.
vi.mock("../../api/ai/calendar", () => ({ getAiCalendarConnections: () => Promise.reject(new Error()) }));

const load = vi.mocked(getAiToday);
/**
 * Resolvers of requests that have been sent, oldest first. In one test those of item changes join
 * the same queue.
 */
let waiting: ((briefing: TodayBriefing) => void)[];

beforeEach(() => {
  waiting = [];
  load.mockReset().mockImplementation(() => new Promise((resolve) => waiting.push(resolve)));
});

/** Lets the earliest request that waits come to its end. */
async function answer(generatedAt: string, items: TodayItem[] = []): Promise<void> {
  // A change is sent only when its turn in the line comes, so the request may not be there yet.
  await vi.waitFor(() => expect(waiting).not.toEqual([]));
  waiting.shift()?.({ generatedAt, calendarConnected: true, calendarEvents: [], items });
  // A timer runs after the pending promise steps, so the state is patched and a follow-up load is
  // sent before the test goes on.
  await new Promise((resolve) => setTimeout(resolve));
}

test("a change of the calendar shows even when it comes in the middle of a load", async () => {
  const core = createTestCore();
  keepTodayFresh(core);
  refreshToday(core);
  // Two refreshes during one load only mark it as waiting, so a single load follows, the one
  // called with true.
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
  // Leaving has set loadedAt back to 0, so this loads at once instead of taking the day for fresh.
  keepTodayFresh(core);
  await answer("old");
  // The old answer is dropped by its guard. The loading that still shows belongs to the second
  // request.
  expect(today.get(core)).toMatchObject({ briefing: undefined, isLoading: true });
  await answer("new");
  expect(today.get(core).briefing?.generatedAt).toBe("new");
});

const listItems = (...statuses: TodayItem["status"][]) =>
  statuses.map((status, index): TodayItem => {
    // There are names for two items only; a third would get an empty id.
    const id = ["a", "b"][index] ?? "";
    const item = { id, title: id, text: id, status, occurredAt: "2026-03-02T00:00:00Z" };
    return { ...item, kind: "saved", priority: "standard", completedAt: null, source: null };
  });

test("quick presses are all heard, and nothing that was done comes back with an older list", async () => {
  const core = createTestCore();
  const update = vi.mocked(updateAiTodayItem);
  update.mockImplementation(() => new Promise((resolve) => waiting.push(resolve)));
  const statuses = () => {
    const { briefing, changes } = today.get(core);
    return applyChanges(briefing?.items ?? [], changes).map(({ status }) => status);
  };
  keepTodayFresh(core);
  await answer("first", listItems("active", "active"));
  refreshToday(core);
  // Takes the refresh out of the queue, so that the next answers go to the two changes. It was
  // asked for at step 2, before either change was sent.
  const older = waiting.splice(0);
  void changeTodayItem(core, "a", "completed");
  void changeTodayItem(core, "b", "hidden");
  // Both show before any answer, because applyChanges lays them over the items of the briefing.
  expect(statuses()).toEqual(["completed", "hidden"]);
  await answer("a is done", listItems("completed", "active"));
  // The change of b is sent at step 5, after a was done at step 4. This briefing therefore knows
  // about a, whose change is dropped from the list.
  await answer("b is done", listItems("completed", "hidden"));
  expect(update.mock.calls).toEqual([
    ["a", "completed"],
    ["b", "hidden"],
  ]);
  // The refresh from step 2 now comes last. The briefing shown was asked for at step 5, so adopt
  // ignores the older one.
  waiting.push(...older);
  await answer("older", listItems("active", "active"));
  expect(statuses()).toEqual(["completed", "hidden"]);
});

test("changes that the server refuses are taken back, and told by their names wherever the person looks", async () => {
  const core = createTestCore();
  keepTodayFresh(core);
  await answer("first", listItems("active", "active"));
  vi.mocked(updateAiTodayItem).mockRejectedValue(new HttpError(503, "BUSY", "잠시 후 다시 시도해 주세요."));
  await Promise.all([changeTodayItem(core, "a", "completed"), changeTodayItem(core, "b", "hidden")]);
  expect(today.get(core).changes).toEqual([]);
  // The items' texts are their ids, which are short enough to stand uncut before the reason.
  expect(core.state.feedback.notices.map(({ text }) => text)).toEqual([
    "a: 잠시 후 다시 시도해 주세요.",
    "b: 잠시 후 다시 시도해 주세요.",
  ]);
});

test("what is done without a connection stays done, and reaches the server with the next one", async () => {
  const core = createTestCore();
  // One object that is altered later, so that the code under test sees the connection return.
  const connection = { onLine: false };
  vi.stubGlobal("navigator", connection);
  const events = new EventTarget();
  // Bound, because addEventListener needs its own target as this when it is called as a global.
  vi.stubGlobal("addEventListener", events.addEventListener.bind(events));
  const briefing = { generatedAt: "later", calendarConnected: true, calendarEvents: [], items: [] };
  // beforeEach resets only the loads, so calls and answers left by earlier tests are cleared here.
  const update = vi.mocked(updateAiTodayItem).mockReset().mockResolvedValue(briefing);
  void changeTodayItem(core, "a", "completed");
  void changeTodayItem(core, "b", "hidden");
  await new Promise((resolve) => setTimeout(resolve));
  expect([update.mock.calls.length, today.get(core).changes.length]).toEqual([0, 2]);
  // Must come before the event. The second change checks the connection again when its turn comes,
  // and would otherwise wait for another event.
  connection.onLine = true;
  events.dispatchEvent(new Event("online"));
  await vi.waitFor(() => expect(update).toHaveBeenCalledTimes(2));
  vi.unstubAllGlobals();
});
