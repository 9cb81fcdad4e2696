import type { Core } from "../../core/core";
import { closeDialogById } from "../../core/navigation/dialogs";
import { closeMenu, closePanel, returnToConversation } from "../../core/navigation/navigate";
import { isStandingPanelShown } from "../../core/navigation/view";
import { mayClose } from "../../ui/unsaved-text";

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
  const place = core.features.map(({ screens }) => screens?.[route.kind]?.place).find(Boolean);
  if (dialog !== undefined) leave(core, '[aria-modal="true"]', () => closeDialogById(core, dialog.id));
  else if (menu !== undefined) closeMenu(core);
  else if (place === "dialog") leave(core, '[aria-modal="true"]', () => returnToConversation(core));
  else if (place === "page") leave(core, "main:not([hidden])", () => returnToConversation(core));
  else if (panel !== undefined) leave(core, ".side-panel", () => closePanel(core));
  else if (isStandingPanelShown(core.state.view)) {
    leave(core, ".side-panel", () => core.patch("view", { standingPanel: undefined }));
  } else return false;
  return true;
}

/** Closes what stands there, unless that would lose text which the person wants to keep. */
function leave(core: Core, selector: string, close: () => void): void {
  const topmost = [...document.querySelectorAll(selector)].at(-1);
  if (mayClose(topmost, core.t("저장되지 않은 변경 사항을 버릴까요?"))) close();
}
