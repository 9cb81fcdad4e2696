import type { Core } from "../core";
import { closeDialogById } from "./dialogs";
import { mayLeave } from "./may-leave";
import { closeMenu, closePanel, setStandingPanel } from "./navigate";
import { isStandingPanelShown } from "./view";

// What Escape and the browser's back close. Each asks where written words would go, and tells whether anything was open.

/** Closes the dialog or menu that was opened last. */
export function closeOverlay(core: Core): boolean {
  const { dialogs, menu } = core.state.view;
  const dialog = dialogs.at(-1);
  if (dialog === undefined && menu === undefined) return false;
  if (dialog === undefined) closeMenu(core);
  else if (mayLeave(core, "dialog")) closeDialogById(core, dialog.id);
  return true;
}

/** Closes the panel beside the conversation. */
export function closeSidePanel(core: Core): boolean {
  const { view } = core.state;
  const isStanding = isStandingPanelShown(view);
  if (view.panel === undefined && !isStanding) return false;
  if (!mayLeave(core, "panel")) return true;
  if (isStanding) setStandingPanel(core, undefined);
  else closePanel(core);
  return true;
}
