import type { Core } from "../../core/core";
import { mayLeave, mayStepAway } from "../../core/navigation/may-leave";
import { openPage, returnToConversation } from "../../core/navigation/navigate";
import { findRouteScreen } from "../../core/navigation/route-screen";
import { type DesktopShellCommand, getDesktopBridge, isDesktopShellCommand } from "../../lib/desktop";
import { buildSettingsPath } from "../../lib/routes";
import { openKeyboardShortcuts } from "../../panels/keyboard-shortcuts/feature";
import { focusSearchField } from "../../panels/search/search";
import { openDesktopDownloads } from "../../shells/desktop/app-downloads/open-downloads";
import { handleEscape } from "./escape";
import { handleGlobalShortcut } from "./shortcuts";

/** Listens to the keyboard of the whole window, and to the menu of the desktop shell. */
export function startKeyboard(core: Core): () => void {
  const handleKey = (press: KeyboardEvent) => {
    handleEscape(core, press);
    handleGlobalShortcut(core, press);
  };
  addEventListener("keydown", handleKey);
  const stopCommands = getDesktopBridge()?.onDesktopShellCommand?.((command) => {
    if (isDesktopShellCommand(command)) shellCommands[command](core);
  });
  return () => {
    removeEventListener("keydown", handleKey);
    stopCommands?.();
  };
}

const findPlace = (core: Core) => findRouteScreen(core, core.state.view.route.kind)?.place;

/** The menu is there whatever is open, and what is open may hold words. */
const shellCommands: Record<DesktopShellCommand, (core: Core) => void> = {
  search(core) {
    if (!mayStepAway(core)) return;
    if (["dialog", "page"].includes(findPlace(core) ?? "")) returnToConversation(core);
    requestAnimationFrame(focusSearchField);
  },
  settings(core) {
    // They would open below a dialog.
    const isFree = core.state.view.dialogs.length === 0 || mayStepAway(core);
    if (isFree && (findPlace(core) !== "page" || mayLeave(core, "page")))
      openPage(core, buildSettingsPath("appearance"));
  },
  downloads: openDesktopDownloads,
  "keyboard-shortcuts": openKeyboardShortcuts,
  // The list of downloads in the title bar takes this command itself.
  "download-history": () => {},
};
