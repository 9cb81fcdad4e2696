/*
 * Loads the shortcuts dialog through a dynamic import and opens it with empty props, as the dialog
 * itself declares none.
 */
import type { Core } from "../../core/core";
import { openTeamDialog } from "../../core/navigation/dialogs";
import { lazyScreen } from "../../lib/lazy";

export const KeyboardShortcutsDialog = lazyScreen(
  () => import("./KeyboardShortcutsDialog"),
  (module) => module.KeyboardShortcutsDialog,
);

export function openKeyboardShortcuts(core: Core): void {
  openTeamDialog(core, KeyboardShortcutsDialog, {});
}
