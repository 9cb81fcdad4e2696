import { askShell } from "./shell";

/** Whether the person is looking at this page. */
export function isPageInFocus(): boolean {
  return document.visibilityState === "visible" && (askShell("showsOnePage") || document.hasFocus());
}
