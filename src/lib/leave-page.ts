/** Asked when somebody does what takes the page away; a listener that cancels it keeps the page. */
export const leavePageEvent = "pellora:leave-page";

/**
 * Asked when a step that begins elsewhere, such as a press on a notification, closes what lies over the conversation; a
 * listener that cancels it keeps that.
 */
export const stepAwayEvent = "pellora:step-away";

/** Whether the page may go now: whatever would end with it, such as a call, asks the person first. */
export function mayPageGo(): boolean {
  return dispatchEvent(new Event(leavePageEvent, { cancelable: true }));
}

/** Whether something would end with the page about which the browser would ask the person, such as a call. */
export const isPageHeld = (): boolean => !dispatchEvent(new Event("beforeunload", { cancelable: true }));

/** Asked before the page reloads by itself, besides what would end with it; a listener that cancels it has that wait. */
export const reloadPageEvent = "pellora:reload-page";

/** So soon the browser follows a link that has been pressed. */
const followedWithinMs = 500;
/** Until then the page goes without a question. */
let freeUntil = Number.NEGATIVE_INFINITY;

/** Call right before the page goes for good, whatever its person has open. */
export function goUnasked(): void {
  freeUntil = Number.POSITIVE_INFINITY;
}

// Browsers announce a step to another app, as from a mail address, as if the page went with it: nobody need ask.
if (typeof document !== "undefined") {
  const options = { capture: true };
  addEventListener(
    "click",
    ({ target, timeStamp }) => {
      const isAppLink = target instanceof Element && target.closest("a[href^='mailto:'], a[href^='tel:']");
      if (isAppLink) freeUntil = timeStamp + followedWithinMs;
    },
    options,
  );
  addEventListener(
    "beforeunload",
    (leaving) => {
      if (leaving.timeStamp < freeUntil) leaving.stopImmediatePropagation();
    },
    options,
  );
}
