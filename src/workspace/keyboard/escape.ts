import type { Core } from "../../core/core";
import { closeDialogById } from "../../core/navigation/dialogs";
import { mayLeave } from "../../core/navigation/may-leave";
import { closeMenu, closePanel, returnToConversation } from "../../core/navigation/navigate";
import { findRouteScreen } from "../../core/navigation/route-screen";
import { isStandingPanelShown } from "../../core/navigation/view";

type EscapePress = Pick<KeyboardEvent, "key" | "defaultPrevented" | "isComposing" | "preventDefault">;

/** Closes the latest thing that was opened over the conversation; a key press that closes nothing is left alone. */
export function handleEscape(core: Core, press: EscapePress): void {
  // While an input method composes, the key is its own.
  if (press.key !== "Escape" || press.defaultPrevented || press.isComposing) return;
  if (document.querySelector("dialog:modal") !== null) return;
  if (closeTopmost(core)) press.preventDefault();
}

/** Each of these lies over the next: opening one closes what would lie over it. */
function closeTopmost(core: Core): boolean {
  const { dialogs, menu, route, panel } = core.state.view;
  const dialog = dialogs.at(-1);
  const place = findRouteScreen(core, route.kind)?.place;
  const leave = (from: Parameters<typeof mayLeave>[1], close: () => void) => {
    if (mayLeave(core, from)) close();
  };
  if (dialog !== undefined) leave("dialog", () => closeDialogById(core, dialog.id));
  else if (menu !== undefined) closeMenu(core);
  else if (place === "dialog" || place === "page") leave(place, () => returnToConversation(core));
  else if (panel !== undefined) leave("panel", () => closePanel(core));
  else if (isStandingPanelShown(core.state.view)) {
    leave("panel", () => core.patch("view", { standingPanel: undefined }));
  } else return false;
  return true;
}
