import { isNativeWebMode } from "./android";

/** Whether the person is looking at this page; a page of the Android app is in focus whenever it is visible. */
export function isPageInFocus(): boolean {
  return document.visibilityState === "visible" && (isNativeWebMode() || document.hasFocus());
}
