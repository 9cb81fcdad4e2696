/*
 * Puts fake shells on the global `pelloraDesktop` and reads them back through the bridge.
 * getDesktopBridge looks at the global on every call, so a new stub counts from the next call on,
 * while a bridge already made keeps its shell.
 */
import { afterEach, expect, it, vi } from "vitest";
import { getDesktopBridge, getDesktopPlatform } from "./desktop";
import { askShell } from "./shell";

// A shell left on the global would be found by the next test.
afterEach(() => vi.unstubAllGlobals());

it("leaves the title bar to the page only in a shell with all that it needs", () => {
  const operation = () => {};
  const old = { openServerManager: operation };
  vi.stubGlobal("pelloraDesktop", old);
  expect([getDesktopBridge("openServerManager") !== undefined, askShell("leavesTitleBar")]).toEqual([
    true,
    false,
  ]);
  vi.stubGlobal("pelloraDesktop", {
    ...old,
    getDesktopShellState: operation,
    switchDesktopServer: operation,
    showDesktopApplicationMenu: operation,
    onDesktopShellState: operation,
    onDesktopShellCommand: operation,
  });
  expect(askShell("leavesTitleBar")).toBe(true);
});

it("keeps its word whatever the shell does", async () => {
  const fail = () => {
    throw new Error("The shell is broken");
  };
  vi.stubGlobal("pelloraDesktop", {
    platform: 7,
    getVersion: "2.4.1",
    // A plain text, not a promise: the bridge wraps the call, so the caller can await it all the
    // same.
    getUpdateStatus: () => "at once",
    manageUpdate: fail,
    onUpdateStatus: () => "no function",
    onDownloadsChanged: fail,
  });
  const bridge = getDesktopBridge();
  expect([getDesktopPlatform(), bridge?.getVersion]).toEqual(["", undefined]);
  expect(await bridge?.getUpdateStatus?.()).toBe("at once");
  await expect(bridge?.manageUpdate?.("restart")).rejects.toThrow("The shell is broken");
  // The last parentheses call the returned end. Neither line may throw, though one subscription
  // gave back a text and the other failed.
  bridge?.onUpdateStatus?.(() => {})();
  bridge?.onDownloadsChanged?.(() => {})();

  // Any value but null or undefined counts as a shell, even one without a single operation.
  vi.stubGlobal("pelloraDesktop", true);
  expect(getDesktopBridge()).toBeDefined();
  expect(askShell("isApp")).toBe(true);
});
