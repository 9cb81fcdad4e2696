/*
 * Tests how the scheduler merges, queues and drops resyncs. Its run function is replaced by one
 * that notes the mode and stays pending until the test calls finish, so a run lasts as long as a
 * test needs.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { ResyncScheduler } from "./resync-scheduler";
import type { ResyncMode } from "./services";

let runs: ResyncMode[];
/**
 * Ends the latest run; each new run overwrites it, so an earlier one has to be kept aside.
 */
let finish: () => void;
let scheduler: ResyncScheduler;

beforeEach(() => {
  vi.useFakeTimers();
  runs = [];
  scheduler = new ResyncScheduler((mode) => {
    runs.push(mode);
    return new Promise((resolve) => {
      finish = resolve;
    });
  });
});

afterEach(() => vi.useRealTimers());

test("requests that come close together run once, in the stronger mode", async () => {
  scheduler.schedule("refresh");
  await vi.advanceTimersByTimeAsync(200);
  scheduler.schedule("reconnect");
  scheduler.schedule("refresh");
  // The request at 200 ms has started the wait of 300 ms anew: nothing runs at 499 ms, and one run
  // comes at 500 ms.
  await vi.advanceTimersByTimeAsync(299);
  expect(runs).toEqual([]);
  await vi.advanceTimersByTimeAsync(1);
  expect(runs).toEqual(["reconnect"]);
});

test("an urgent request waits for the run under way and settles only after its own", async () => {
  const settled = vi.fn();
  scheduler.schedule("refresh");
  await vi.advanceTimersByTimeAsync(300);
  void scheduler.runNow("reconnect").then(settled);
  // Joins the waiting reconnect without weakening it, hence no third run at the end.
  scheduler.schedule("refresh");
  expect(runs).toEqual(["refresh"]);

  finish();
  await vi.advanceTimersByTimeAsync(0);
  expect(runs).toEqual(["refresh", "reconnect"]);
  expect(settled).not.toHaveBeenCalled();

  finish();
  await vi.advanceTimersByTimeAsync(1000);
  expect(settled).toHaveBeenCalled();
  expect(runs).toHaveLength(2);
});

test("after a reset nothing waits for an answer that may never come", async () => {
  void scheduler.runNow("refresh");
  const finishLate = finish;
  scheduler.reset();
  void scheduler.runNow("reconnect");
  expect(runs).toEqual(["refresh", "reconnect"]);

  void scheduler.runNow("refresh");
  // The answer of the dropped run must not release the refresh, which waits for the reconnect.
  finishLate();
  await vi.advanceTimersByTimeAsync(0);
  expect(runs).toHaveLength(2);
  finish();
  await vi.advanceTimersByTimeAsync(0);
  expect(runs).toHaveLength(3);
});

test("nothing runs after a reset or the end", async () => {
  scheduler.schedule("refresh");
  scheduler.reset();
  await vi.advanceTimersByTimeAsync(1000);
  scheduler.schedule("refresh");
  scheduler.dispose();
  scheduler.schedule("refresh");
  // Has to settle without a run, or the test would hang here.
  await scheduler.runNow("reconnect");
  await vi.advanceTimersByTimeAsync(1000);
  expect(runs).toEqual([]);
});
