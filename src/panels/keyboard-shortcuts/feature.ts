import type { Core } from "../../core/core";
import { openDialog } from "../../core/navigation/dialogs";
import { lazyScreen } from "../../lib/lazy";

export const KeyboardShortcuts = lazyScreen(
  () => import("./KeyboardShortcuts"),
  (module) => module.KeyboardShortcuts,
);

export function openKeyboardShortcuts(core: Core): void {
  openDialog(core, KeyboardShortcuts, {});
}
