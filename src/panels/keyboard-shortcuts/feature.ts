import type { Core } from "../../core/core";
import { openDialog } from "../../core/navigation/dialogs";
import { withEnglish } from "../../language/english-tables";
import { lazyScreen } from "../../lib/lazy";

export const KeyboardShortcuts = lazyScreen(
  () => withEnglish(import("./KeyboardShortcuts"), () => import("./english")),
  (module) => module.KeyboardShortcuts,
);

export function openKeyboardShortcuts(core: Core): void {
  openDialog(core, KeyboardShortcuts, {});
}
