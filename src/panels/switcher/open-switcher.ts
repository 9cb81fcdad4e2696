import type { Core } from "../../core/core";
import { isDialogOpen, openDialog } from "../../core/navigation/dialogs";
import { QuickSwitcher } from "./QuickSwitcher";

/** Its code is here from the start: the first letters must not land in the composer. */
export function openQuickSwitcher(core: Core): void {
  if (!isDialogOpen(core, QuickSwitcher)) openDialog(core, QuickSwitcher, {});
}
