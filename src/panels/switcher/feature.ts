import type { Core } from "../../core/core";
import type { Feature } from "../../core/feature";
import { openTeamDialog } from "../../core/navigation/dialogs";
import { lazyScreen } from "../../lib/lazy";

export const QuickSwitcherDialog = lazyScreen(
  () => import("../prepared"),
  (module) => module.QuickSwitcherDialog,
);

/** Begins a search, also where one is open: the next name must not stand behind the last. */
export function openQuickSwitcher(core: Core): void {
  openTeamDialog(core, QuickSwitcherDialog, {});
}

export const switcher: Feature = {
  prepare: [QuickSwitcherDialog],
  later: () => import("./later"),
};
