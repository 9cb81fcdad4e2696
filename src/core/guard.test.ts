/*
 * Checks when a guard stops letting answers through: a newer request of the same name, another
 * opening, or the end of the workspace. The tests collect guards first and probe them afterwards,
 * since what matters is how a later call affects an earlier guard.
 */
import { afterEach, expect, test, vi } from "vitest";
import { Guards } from "./guard";

afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

/**
 * Probes a guard by whether `apply` runs its change at once; the probe itself leaves the guard as
 * it was.
 */
function holds(guard: { apply(change: () => void): void }): boolean {
  let applied = false;
  guard.apply(() => {
    applied = true;
  });
  return applied;
}

test("a newer request of the same name ends the older one only", () => {
  const guards = new Guards();
  const first = guards.latest("notifications");
  const other = guards.latest("mentions");
  const second = guards.latest("notifications");
  expect([first, other, second].map(holds)).toEqual([false, true, true]);
  expect(first.signal.aborted).toBe(true);
  guards.bump("notifications");
  expect(holds(second)).toBe(false);
});

test("opening another conversation ends what was loaded for the last one", () => {
  const guards = new Guards();
  const opening = guards.reopen();
  const olderPage = guards.latest("older", "opening");
  const notifications = guards.latest("notifications");
  const next = guards.reopen();
  // `reopen` ends the earlier opening and the load scoped to it, while "notifications" belongs to
  // the workspace and outlives both.
  expect([opening, olderPage, notifications, next].map(holds)).toEqual([false, false, true, true]);
});

test("nothing is applied after the end, and a second life starts afresh", () => {
  const guards = new Guards();
  const before = [guards.workspace(), guards.reopen(), guards.latest("a"), guards.latest("b", "opening")];
  guards.stop();
  expect(before.map(holds)).toEqual([false, false, false, false]);
  expect(holds(guards.latest("late"))).toBe(false);
  expect(holds(guards.reopen())).toBe(false);
  guards.start();
  // `start` makes new controllers, and an aborted signal never recovers, so old guards stay ended.
  expect(before.map(holds)).toEqual([false, false, false, false]);
  expect([guards.workspace(), guards.opening(), guards.latest("a")].map(holds)).toEqual([true, true, true]);
});

// The base of 5000 ms doubles with each failure: two give 20,000, and nine would give 2,560,000
// but stop at the cap of 60,000.
test.each([
  [0, 5000],
  [2, 20_000],
  [9, 60_000],
])("after %i more failures a retry waits up to %i ms", (failures, longest) => {
  vi.useFakeTimers();
  vi.spyOn(Math, "random").mockReturnValue(1);
  const retried = vi.fn();
  const guards = new Guards();
  guards.workspace().retry(retried, failures);
  vi.advanceTimersByTime(longest - 1);
  expect(retried).not.toHaveBeenCalled();
  vi.advanceTimersByTime(1);
  expect(retried).toHaveBeenCalledOnce();
});
