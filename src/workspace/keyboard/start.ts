import type { Core } from "../../core/core";
import { navigate } from "../../core/navigation/navigate";
import {
  type DesktopShellCommand,
  getDesktopBridge,
  isDesktopShellBridge,
  isDesktopShellCommand,
} from "../../lib/desktop";
import { buildSettingsPath } from "../../lib/routes";
import { handleEscape } from "./layers";
import { handleGlobalShortcut } from "./shortcuts";

/** Listens to the keyboard of the whole window, and to the menu of the desktop shell. */
export function startKeyboard(core: Core): () => void {
  const handleKey = (press: KeyboardEvent) => {
    handleEscape(core, press);
    handleGlobalShortcut(core, press);
  };
  addEventListener("keydown", handleKey);
  const bridge = getDesktopBridge();
  const stopCommands = isDesktopShellBridge(bridge)
    ? bridge.onDesktopShellCommand((command) => {
        if (isDesktopShellCommand(command)) shellCommands[command](core);
      })
    : undefined;
  return () => {
    removeEventListener("keydown", handleKey);
    stopCommands?.();
  };
}

const shellCommands: Record<DesktopShellCommand, (core: Core) => void> = {
  search: () => requestAnimationFrame(() => document.getElementById("global-search-input")?.focus()),
  settings: (core) =>
    navigate(core, buildSettingsPath("appearance"), core.state.view.activityPanel !== undefined),
  downloads: (core) => core.patch("overlays", { desktopDownloads: true }),
  "keyboard-shortcuts": (core) => core.patch("overlays", { keyboardShortcuts: true }),
  // The shell shows these itself.
  "download-history": () => {},
};
