import type { Core } from "../../core/core";
import { openDialog } from "../../core/navigation/dialogs";
import { lazyScreen } from "../../lib/lazy";

export const KeyboardShortcutsDialog = lazyScreen(
  () => import("./KeyboardShortcutsDialog"),
  (module) => module.KeyboardShortcutsDialog,
);

export function openKeyboardShortcuts(core: Core): void {
  openDialog(core, KeyboardShortcutsDialog, {});
}
