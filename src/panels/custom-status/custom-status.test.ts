/*
 * Checks how the end of a status is computed, how the recent ones are kept and how damaged storage
 * is read. Clock and storage are replaced for single tests and restored after each, so none sees
 * the time or data of another.
 */
import { afterEach, expect, it, vi } from "vitest";
import { addRecentStatus, computeStatusExpiry, loadRecentStatuses } from "./custom-status";

afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

it("ends a status after its time, or with the local day", () => {
  // Months count from 0, so this is 1 March, one minute before local midnight: `today` leaves 1
  // minute, while `week` is 7 × 24 × 60 = 10,080.
  const now = new Date(2026, 2, 1, 23, 59);
  vi.useFakeTimers({ now });
  const minutesLeft = (expiry: "1h" | "today" | "week") =>
    (Date.parse(computeStatusExpiry(expiry, null) ?? "") - now.getTime()) / 60_000;
  expect(minutesLeft("today")).toBe(1);
  expect(minutesLeft("1h")).toBe(60);
  expect(minutesLeft("week")).toBe(10_080);
  expect(computeStatusExpiry("existing", "2026-03-02T00:00:00Z")).toBe("2026-03-02T00:00:00Z");
  expect(computeStatusExpiry("never", "2026-03-02T00:00:00Z")).toBeNull();
});

it("keeps three recent statuses, the latest first and each once", () => {
  // The list grows to c, b, a; adding a again takes out the old one and puts it in front, giving
  // a, c, b.
  const statuses = ["a", "b", "c", "a"].reduce<ReturnType<typeof loadRecentStatuses>>(
    (recent, text) => addRecentStatus(recent, text, "existing"),
    [],
  );
  expect(statuses.map(({ text }) => text)).toEqual(["a", "c", "b"]);
  // `existing` has no meaning for a later status, so it is remembered as `never`.
  expect(statuses[0]?.expiry).toBe("never");
});

it.each([
  ["{}", 0],
  ["[", 0],
  ['[{"text":"a","expiry":"existing"},{"expiry":"1h"},null,{"text":"b","expiry":"1h"}]', 1],
])("reads the stored statuses %s", (stored, count) => {
  // An object and broken JSON both give an empty list. Of the four entries in the last case one
  // survives: the others have an expiry that is not stored, no text, or are null.
  vi.stubGlobal("localStorage", { getItem: () => stored });
  expect(loadRecentStatuses("u1")).toHaveLength(count);
});
