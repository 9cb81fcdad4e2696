/*
 * Feeds the guards reports at and just past their limits. The valid samples are spread into
 * variants, so that a refused one differs from an accepted report in a single respect.
 */
import { expect, it } from "vitest";
import { isDesktopPresenceState, isDesktopShellState, isDesktopUpdateState } from "./desktop-reports";

/**
 * The unread count sits exactly at its upper limit of 9999 and still passes.
 */
const server = { id: "a", name: "Main", url: "https://a", active: true, faviconUrl: null, unreadCount: 9999 };
const shell = { servers: [server], activeServerId: "a", canAdd: true };

it.each([
  ["what it may hold", shell, true],
  ["properties of a newer shell", { ...shell, theme: "dark" }, true],
  ["nine servers", { ...shell, servers: Array(9).fill(server) }, false],
  ["a name of 101 characters", { ...shell, servers: [{ ...server, name: "x".repeat(101) }] }, false],
  ["half an unread message", { ...shell, servers: [{ ...server, unreadCount: 1.5 }] }, false],
  ["no word on adding servers", { servers: [], activeServerId: null }, false],
])("checks a shell state with %s", (_, state, valid) => {
  expect(isDesktopShellState(state)).toBe(valid);
});

it("checks update and presence reports", () => {
  const update = { phase: "downloading", currentVersion: "1.0.0", availableVersion: null, automatic: true };
  expect(isDesktopUpdateState({ ...update, percent: 100 })).toBe(true);
  expect(isDesktopUpdateState({ ...update, percent: 101 })).toBe(false);
  // A percent of null is allowed, so it is the unknown phase that fails here.
  expect(isDesktopUpdateState({ ...update, percent: null, phase: "resting" })).toBe(false);
  expect(isDesktopPresenceState({ offline: false, idleSeconds: null })).toBe(true);
  // The limit is 86,400 seconds, one day; a second more is refused, not cut down to it.
  expect(isDesktopPresenceState({ offline: false, idleSeconds: 86_401 })).toBe(false);
});
