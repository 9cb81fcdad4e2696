import { expect, it } from "vitest";
import type { DesktopDownloads } from "../contracts/downloads";
import {
  buildDesktopUpdateLinks,
  hasDesktopServerManager,
  isDesktopPresenceState,
  isDesktopShellBridge,
  isDesktopShellState,
  isDesktopUpdateState,
} from "./desktop";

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
  expect(isDesktopUpdateState({ ...update, percent: null, phase: "resting" })).toBe(false);
  expect(isDesktopPresenceState({ offline: false, idleSeconds: null })).toBe(true);
  expect(isDesktopPresenceState({ offline: false, idleSeconds: 86_401 })).toBe(false);
});

it("offers the title bar only to a shell with all its operations", () => {
  const operation = () => {};
  const old = { openServerManager: operation };
  const current = {
    ...old,
    getDesktopShellState: operation,
    switchDesktopServer: operation,
    showDesktopApplicationMenu: operation,
    onDesktopShellState: operation,
    onDesktopShellCommand: operation,
  };
  expect([hasDesktopServerManager(old), isDesktopShellBridge(old)]).toEqual([true, false]);
  expect(isDesktopShellBridge(current)).toBe(true);
  expect([hasDesktopServerManager(undefined), isDesktopShellBridge(null)]).toEqual([false, false]);
});

it.each([
  ["darwin", "arm", ["/api/v1/desktop/downloads/mac-arm64?format=dmg 업데이트 받기"]],
  [
    "darwin",
    "",
    [
      "/api/v1/desktop/downloads/mac-arm64?format=dmg 업데이트 받기 · Apple Silicon",
      "/api/v1/desktop/downloads/mac-x64 업데이트 받기 · Intel Mac",
    ],
  ],
  ["win32", "", []],
  ["linux", "", ["/api/v1/desktop/downloads/linux-deb 업데이트 받기"]],
  ["freebsd", "", []],
])("finds the updates for %s %s", (platform, architecture, links) => {
  const artifact = (name: DesktopDownloads["artifacts"][number]["artifact"], more = {}) => ({
    artifact: name,
    version: "1.2.3",
    available: true,
    sizeBytes: 1,
    ...more,
  });
  const downloads: DesktopDownloads = {
    artifacts: [
      artifact("windows", { available: false }),
      artifact("windows-portable"),
      artifact("mac-x64"),
      artifact("mac-arm64", { dmgAvailable: true }),
      artifact("linux-appimage"),
      artifact("linux-deb"),
    ],
  };
  const found = buildDesktopUpdateLinks(downloads, platform, architecture);
  expect(found.map(({ href, label }) => `${href} ${label}`)).toEqual(links);
});
