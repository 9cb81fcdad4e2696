import type { Core } from "../../core/core";
import { closeOverlay, closeSidePanel } from "../../core/navigation/close";
import { mayLeave } from "../../core/navigation/may-leave";
import { returnToConversation } from "../../core/navigation/navigate";
import { findRouteScreen } from "../../core/navigation/route-screen";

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
  const place = findRouteScreen(core, core.state.view.route.kind)?.place;
  if (closeOverlay(core)) return true;
  if (place !== "dialog" && place !== "page") return closeSidePanel(core);
  if (mayLeave(core, place)) returnToConversation(core);
  return true;
}
