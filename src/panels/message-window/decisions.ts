import type { MessagePipMode } from "./state";

/** Which kind of window a browser gets; shells and phones have their own notifications. */
export function chooseMessagePipMode(browser: {
  hasDocumentPip: boolean;
  hasVideoPip: boolean;
  embedded: boolean;
  mobile: boolean;
}): MessagePipMode | undefined {
  if (browser.embedded || browser.mobile) return undefined;
  if (browser.hasDocumentPip) return "document";
  return browser.hasVideoPip ? "canvas" : undefined;
}

/** What a page that has come into sight or left it does about the window. */
export function decideMessagePipAction(now: {
  enabled: boolean;
  /** Browsers open windows only for a page that the person has used. */
  hasUserGesture: boolean;
  isOpen: boolean;
  isVisible: boolean;
}): "open" | "close" | "none" {
  if (!now.enabled) return "none";
  if (now.isVisible) return now.isOpen ? "close" : "none";
  return !now.isOpen && now.hasUserGesture ? "open" : "none";
}
