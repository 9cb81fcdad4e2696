import type { Core } from "../../core/core";
import type { Feature } from "../../core/feature";
import { isDialogOpen, openTeamDialog } from "../../core/navigation/dialogs";
import { lazyScreen } from "../../lib/lazy";

export const QuickSwitcherDialog = lazyScreen(
  () => import("../prepared"),
  (module) => module.QuickSwitcherDialog,
);

export function openQuickSwitcher(core: Core): void {
  if (!isDialogOpen(core, QuickSwitcherDialog)) openTeamDialog(core, QuickSwitcherDialog, {});
}

export const switcher: Feature = {
  prepare: [QuickSwitcherDialog],
  later: () => import("./later"),
};
