import { expect, it } from "vitest";
import { hasDesktopServerManager, isDesktopShellBridge } from "./desktop";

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
