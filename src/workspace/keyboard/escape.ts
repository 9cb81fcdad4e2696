import type { Core } from "../../core/core";
import { closeDialogById } from "../../core/navigation/dialogs";
import { closeMenu, closePanel, returnToConversation } from "../../core/navigation/navigate";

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
  const { dialogs, menu, route, panel, standingPanel } = core.state.view;
  const dialog = dialogs.at(-1);
  const place = core.features.map(({ screens }) => screens?.[route.kind]?.place).find(Boolean);
  if (dialog !== undefined) closeDialogById(core, dialog.id);
  else if (menu !== undefined) closeMenu(core);
  else if (place === "dialog" || place === "page") returnToConversation(core);
  else if (panel !== undefined) closePanel(core);
  else if (standingPanel !== undefined) core.patch("view", { standingPanel: undefined });
  else return false;
  return true;
}
