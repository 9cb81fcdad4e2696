import type { Core } from "../../core/core";
import { openDialog } from "../../core/navigation/dialogs";
import { withEnglish } from "../../language/english-tables";
import { lazyScreen } from "../../lib/lazy";

export const KeyboardShortcutsDialog = lazyScreen(
  () => withEnglish(import("./KeyboardShortcutsDialog"), () => import("./english")),
  (module) => module.KeyboardShortcutsDialog,
);

export function openKeyboardShortcuts(core: Core): void {
  openDialog(core, KeyboardShortcutsDialog, {});
}
