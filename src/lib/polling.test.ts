/*
 * Drives `startPolling` through a stubbed page: fake timers move the clock, and one `EventTarget`
 * stands in for both the window and the document. The tests change `page` and then dispatch the
 * matching event, as the poll reads the state only when an event or a timer wakes it. Each test
 * must put its poll into `polling`, since the clean-up stops the one it finds there.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { type Polling, startPolling } from "./polling";

const page = { events: new EventTarget(), navigator: { onLine: true }, visibilityState: "visible" };
let polling: Polling;

beforeEach(() => {
  vi.useFakeTimers();
  // Fixes the random part of the backoff, so that the waits after failures are exact numbers.
  vi.spyOn(Math, "random").mockReturnValue(0.5);
  page.events = new EventTarget();
  page.navigator.onLine = true;
  page.visibilityState = "visible";
  // `startPolling` calls this as a bare global, so it must stay bound to its target. A new target
  // for each test leaves the listeners of the last one behind.
  const addEventListener = page.events.addEventListener.bind(page.events);
  vi.stubGlobal("navigator", page.navigator);
  vi.stubGlobal("addEventListener", addEventListener);
  vi.stubGlobal("document", {
    addEventListener,
    // A getter, so that the poll sees what `show` sets after the stub was made.
    get visibilityState() {
      return page.visibilityState;
    },
  });
});

afterEach(() => {
  // Comes before the real timers return, so that the pending timer is cleared on the fake clock
  // that made it.
  polling.stop();
  vi.useRealTimers();
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
});

function show(visibilityState: string): void {
  page.visibilityState = visibilityState;
  page.events.dispatchEvent(new Event("visibilitychange"));
}

function goOffline(): void {
  page.navigator.onLine = false;
  page.events.dispatchEvent(new Event("offline"));
}

/** The waits between the runs that follow one another. */
async function measureWaits(task: () => Promise<unknown>, count: number): Promise<number[]> {
  const times: number[] = [];
  polling = startPolling(
    () => {
      times.push(Date.now());
      return task();
    },
    { intervalMs: 5000 },
  );
  // One wait needs two runs, so this goes on until there are `count + 1` start times.
  while (times.length <= count) await vi.advanceTimersToNextTimerAsync();
  // `slice(1)` shifts the list by one, so `times[index]` is the start of the run before.
  return times.slice(1).map((time, index) => time - (times[index] ?? 0));
}

test("waits the interval after a success, and longer after each failure up to a limit", async () => {
  expect(await measureWaits(() => Promise.resolve(), 2)).toEqual([5000, 5000]);
  // `measureWaits` overwrites `polling`; left running, the first poll would go on firing on the
  // same clock.
  polling.stop();
  // The last two waits are equal because the limit is reached: 22 500 is three quarters of the
  // longest backoff, 30 000.
  expect(await measureWaits(() => Promise.reject(new Error("down")), 4)).toEqual([
    7500, 15_000, 22_500, 22_500,
  ]);
});

test("rests while the page is hidden or offline and runs at once on return", async () => {
  const task = vi.fn(() => Promise.resolve());
  page.visibilityState = "hidden";
  polling = startPolling(task, { intervalMs: 5000 });
  await vi.advanceTimersByTimeAsync(60_000);
  expect(task).not.toHaveBeenCalled();

  show("visible");
  // Even a run "at once" goes through a timer of 0 ms, which has to be let fire.
  await vi.advanceTimersByTimeAsync(0);
  expect(task).toHaveBeenCalledTimes(1);

  goOffline();
  await vi.advanceTimersByTimeAsync(60_000);
  expect(task).toHaveBeenCalledTimes(1);
});

test("asks once without a connection, and while hidden where it is told to", async () => {
  const task = vi.fn(() => Promise.reject(new Error("offline")));
  const onFailure = vi.fn();
  // Only the first run is excused from the missing connection, so its failure plans no other and
  // `onFailure` is heard once.
  goOffline();
  page.visibilityState = "hidden";
  polling = startPolling(task, { intervalMs: 5000, runsHidden: true, onFailure });
  await vi.advanceTimersByTimeAsync(60_000);
  expect(onFailure).toHaveBeenCalledOnce();

  page.navigator.onLine = true;
  page.events.dispatchEvent(new Event("online"));
  // Coming back forgets the earlier failure: runs start at 0 and 7500 ms, and the next would come
  // at 22 500. With the first one that makes three calls.
  await vi.advanceTimersByTimeAsync(20_000);
  expect(task.mock.calls.length).toBeGreaterThan(2);
});

test("a run that the lost connection has broken is made good at once, also where that is heard of late", async () => {
  const task = vi.fn(() => Promise.resolve());
  let fail = () => {};
  // Only the first run hangs until `fail` is called; later calls resolve at once.
  task.mockReturnValueOnce(
    new Promise((_, reject) => {
      fail = () => reject(new TypeError("Failed to fetch"));
    }),
  );
  // The interval is far longer than the test, so a second run can only come from the return of the
  // connection.
  polling = startPolling(task, { intervalMs: 300_000 });
  await vi.advanceTimersByTimeAsync(0);
  goOffline();
  page.navigator.onLine = true;
  page.events.dispatchEvent(new Event("online"));
  // The failure arrives when the page is already online again. The `online` event has marked the
  // run as wanted, so the next one follows after 0 ms instead of a backoff.
  fail();
  await vi.advanceTimersByTimeAsync(0);
  expect(task).toHaveBeenCalledTimes(2);
  await vi.advanceTimersByTimeAsync(60_000);
  expect(task).toHaveBeenCalledTimes(2);
});

test("never overlaps itself, and a stopped poll tells its task and runs no more", async () => {
  let finish = () => {};
  const task = vi.fn(
    (_signal: AbortSignal) =>
      new Promise<void>((resolve) => {
        finish = resolve;
      }),
  );
  polling = startPolling(task, { intervalMs: 5000 });
  await vi.advanceTimersByTimeAsync(0);
  // Asking during a run starts no second one; it only leaves a mark that counts if the run fails.
  polling.runNow();
  await vi.advanceTimersByTimeAsync(10_000);
  expect(task).toHaveBeenCalledTimes(1);

  polling.stop();
  // The task ends after the stop, which must not plan another run.
  finish();
  await vi.advanceTimersByTimeAsync(10_000);
  expect(task).toHaveBeenCalledTimes(1);
  expect(task.mock.calls[0]?.[0].aborted).toBe(true);
});
