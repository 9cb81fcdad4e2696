import { leavePageEvent, stepAwayEvent } from "../../lib/leave-page";
import { isPressWaiting } from "../../lib/press-line";
import { hasRoomForPanel } from "../../lib/screen";
import { askShell } from "../../lib/shell";
import { prepareUpdateRestartEvent } from "../../lib/update-restart";
import { confirmDiscard, hasUnsavedText, mayClose } from "../../ui/unsaved-text";
import type { Core } from "../core";

/** What may hold text that would go with it. */
const selectors = {
  dialog: '[aria-modal="true"], dialog:modal',
  page: "main:not([hidden])",
  panel: ".side-panel",
};

/** Some wait behind others, and keep what they hold. */
const isShown = (element: Element) => element.getClientRects().length > 0;

/** Whether the topmost one may go at a key or press that can be a slip: the person is asked where text would be lost. */
export function mayLeave(core: Core, place: keyof typeof selectors): boolean {
  const topmost = [...document.querySelectorAll(selectors[place])].findLast(isShown);
  return mayClose(topmost, core.t);
}

/** Whoever has just agreed is not asked again: a team may go right after a dialog, and browsers ask when the page does. */
const agreementMs = 1000;
let agreedAt = Number.NEGATIVE_INFINITY;

const hasAgreed = () => performance.now() < agreedAt + agreementMs;

/** Asks whether what the person has written may go. */
function agree(core: Core): boolean {
  if (!hasAgreed() && !confirmDiscard(core.t)) return false;
  agreedAt = performance.now();
  return true;
}

/**
 * Clears the way for a step that does not begin in what is open, such as a press on a notification: whatever lies over
 * the conversation closes, unless the person would rather keep what they have written there or are taking part in.
 */
export function mayStepAway(core: Core): boolean {
  const { dialog, panel } = selectors;
  const covering = [dialog, ".whole-page", ...(hasRoomForPanel() ? [] : [panel])].join();
  const hasWords = [...document.querySelectorAll(covering)].filter(isShown).some(hasUnsavedText);
  if (hasWords && !agree(core)) return false;
  if (!dispatchEvent(new Event(stepAwayEvent, { cancelable: true }))) return false;
  core.patch("view", { dialogs: [], menu: undefined });
  return true;
}

/** Whether all that is open may go, as another team takes its place: the person is asked where written words would be lost. */
export const mayTeamGo = (core: Core): boolean => !hasUnsavedText(document.body) || agree(core);

/** Asks before written words go with the page, or what people have pressed and is still to be done. */
export function startKeepingWords(core: Core): () => void {
  const isNeeded = () => isPressWaiting() || hasUnsavedText(document.body);
  const life = new AbortController();
  const { signal } = life;
  const ask = (question: Event) => {
    if (mayTeamGo(core)) return;
    question.preventDefault();
    // Nobody needs to decide on anything else that would end.
    question.stopImmediatePropagation();
  };
  const keepPage = (event: Event) => {
    if (!askShell("asksBeforeLeaving") || hasAgreed()) return;
    if (isNeeded()) event.preventDefault();
  };
  const keepApp = (question: Event) => {
    if (isNeeded()) question.preventDefault();
  };
  addEventListener(leavePageEvent, ask, { signal });
  addEventListener("beforeunload", keepPage, { signal });
  addEventListener(prepareUpdateRestartEvent, keepApp, { signal });
  return () => life.abort();
}
