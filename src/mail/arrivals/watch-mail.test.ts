/*
 * Runs watchMail against a test core, a mocked mail API and fake timers, and checks what the
 * person hears and sees. Each test starts the watcher, which looks once at once, then changes what
 * the server answers and moves the clock by one interval. Alerts are read from the mocked chime
 * and system notification, and the mail-changed events from a stubbed dispatchEvent.
 */
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { mailApi } from "../../api/mail";
import type { Preferences } from "../../contracts/account";
import { playNotificationChime } from "../../core/alerts/chime";
import { mailChangedEvent } from "../../core/alerts/mail-changed";
import { showSystemNotification } from "../../core/alerts/system-notifications";
import type { Core } from "../../core/core";
import { createTestCore, setPreferences } from "../../core/test-core";
import { forgetMail, mailState } from "../mail-state";
import { watchMail } from "./watch-mail";

vi.mock("../../api/mail");
vi.mock("../../core/alerts/chime");
vi.mock("../../core/alerts/system-notifications");

const accounts = vi.mocked(mailApi.accounts);
const events = vi.mocked(mailApi.events);
const changed = vi.fn();
let core: Core;
let stop: () => void;

/** Arrivals up to this number, each so many minutes old. */
function arrive(ids: number[], minutesOld = 0): void {
  // With minutesOld 6 this lies 360 000 ms before the faked present.
  const createdAt = new Date(Date.now() - minutesOld * 60_000).toISOString();
  const mail = { accountId: "a", threadId: "t", subject: "", createdAt };
  // The 0 keeps the cursor a real number for an empty list, where Math.max alone would give
  // -Infinity; [7, 8, 9] gives 9.
  events.mockResolvedValue({
    cursor: Math.max(0, ...ids),
    events: ids.map((id) => ({ ...mail, id: String(id), messageId: `m${id}` })),
  });
}

async function start(path = "/", preferences: Partial<Preferences> = {}): Promise<void> {
  core = createTestCore({}, path);
  setPreferences(core, preferences);
  // watchMail calls the global function, so the stub has to be in place before it starts.
  vi.stubGlobal("dispatchEvent", changed);
  stop = watchMail(core);
  // Moves no time, but lets the promises of the first look settle, so that a test begins with its
  // cursor already noted.
  await vi.advanceTimersByTimeAsync(0);
}

/**
 * Equal to the polling interval, so it brings exactly one more look when the last one has ended.
 */
const nextLook = () => vi.advanceTimersByTimeAsync(30_000);
const alerts = () => [
  vi.mocked(playNotificationChime).mock.calls.length,
  vi.mocked(showSystemNotification).mock.calls.map(([, { body, target }]) => [body, target]),
];

beforeEach(() => {
  // The age of a mail and the schedule both depend on the clock: this moment is 04:00 in Berlin,
  // which the case after hours needs.
  vi.useFakeTimers({ now: Date.parse("2026-03-02T03:00:00Z") });
  accounts.mockResolvedValue({ accounts: [], googleAvailable: false, unread: 1000 });
  arrive([7]);
});

afterEach(() => {
  stop();
  forgetMail(core);
  vi.clearAllMocks();
  vi.unstubAllGlobals();
  vi.useRealTimers();
});

const one = ["새 메일이 도착했습니다.", "/mail?account=a&message=m8"];

it("says nothing of what was there before, and tells once of all that has come since", async () => {
  await start();
  expect(mailState.get(core)).toMatchObject({ unread: 1000, arrivalCursor: 7 });
  expect(alerts()).toEqual([0, []]);

  arrive([7, 8, 9]);
  await nextLook();
  // The second look asks from cursor 7. The mock still returns mail 7, which must be dropped by
  // its number, leaving 2 new ones with m9 as the latest.
  expect(events).toHaveBeenLastCalledWith(7, expect.anything());
  expect(alerts()).toEqual([1, [["새 메일 2통이 도착했습니다.", "/mail?account=a&message=m9"]]]);
  await nextLook();
  expect(alerts()[0]).toBe(1);
  // Three looks make three events, even though the last one found nothing new.
  expect(changed.mock.calls.map(([event]) => event.type)).toEqual(Array(3).fill(mailChangedEvent));
});

// The expected pair is the number of chimes, then the notifications shown, each as body and
// target.
it.each<[string, string, Partial<Preferences>, number, unknown]>([
  ["elsewhere", "/", {}, 0, [1, [one]]],
  ["in their mail", "/mail", {}, 0, [1, []]],
  ["without system notifications", "/", { desktopNotifications: false }, 0, [1, []]],
  ["without sound", "/", { notificationSound: false }, 0, [0, [one]]],
  ["after hours", "/", { notificationScheduleEnabled: true, timeZone: "Europe/Berlin" }, 0, [0, []]],
  ["who was away for a while", "/", {}, 6, [0, []]],
])("alerts somebody %s", async (_, path, preferences, minutesOld, expected) => {
  await start(path, preferences);
  arrive([8], minutesOld);
  await nextLook();
  expect(alerts()).toEqual(expected);
  // The cursor moves on in every case, so a mail that was kept silent is not told later.
  expect(mailState.get(core).arrivalCursor).toBe(8);
});

it("leaves alerts to the Android app", async () => {
  await start();
  vi.stubGlobal("androidBridge", {});
  arrive([8]);
  await nextLook();
  // Both looks still announce the change to the page; only the chime and the notification are left
  // out.
  expect([alerts(), changed.mock.calls.length]).toEqual([[0, []], 2]);
});

it("waits for a slow server, keeps what it knows when one fails, and ends with the team", async () => {
  await start();
  accounts.mockRejectedValueOnce(new Error("offline"));
  await nextLook();
  expect(mailState.get(core)).toMatchObject({ unread: 1000, arrivalCursor: 7 });
  // Still the one event of the first look: a failed load ends the look before it dispatches.
  expect(changed).toHaveBeenCalledTimes(1);

  let answer = () => {};
  accounts.mockImplementation(
    () =>
      new Promise((resolve) => {
        answer = () => resolve({ accounts: [], googleAvailable: false, unread: 1 });
      }),
  );
  // Three intervals pass, yet only one more request is made, because the next look waits for the
  // unanswered one. Together with the first and the failed look that makes 3.
  await vi.advanceTimersByTimeAsync(90_000);
  expect(accounts).toHaveBeenCalledTimes(3);
  stop();
  core.guards.stop();
  // The answer comes after the end, and its unread count of 1 must not replace the 1000.
  answer();
  await vi.advanceTimersByTimeAsync(90_000);
  expect(mailState.get(core).unread).toBe(1000);
  expect(accounts).toHaveBeenCalledTimes(3);
});
