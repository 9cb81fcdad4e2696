import type { Core } from "../../core/core";
import type { Feature } from "../../core/feature";
import { isDialogOpen, openDialog } from "../../core/navigation/dialogs";
import { withEnglish } from "../../language/english-tables";
import { lazyScreen } from "../../lib/lazy";

export const QuickSwitcherDialog = lazyScreen(
  () => withEnglish(import("./QuickSwitcherDialog"), () => import("./english")),
  (module) => module.QuickSwitcherDialog,
);

export function openQuickSwitcher(core: Core): void {
  if (!isDialogOpen(core, QuickSwitcherDialog)) openDialog(core, QuickSwitcherDialog, {});
}

export const switcher: Feature = {
  prepare: [QuickSwitcherDialog],
  later: () => import("./later"),
};
