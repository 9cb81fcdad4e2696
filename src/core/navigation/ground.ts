/** Marks two entries of one address: the ground, and the one above it in which the page goes on. */
const groundMark = "pelloraGround";
type Level = "below" | "above";

const isAt = (level: Level) => history.state?.[groundMark] === level;

/** Whether the page has come down to an entry that lies there only so that Back can be heard. */
export const isOnGround = () => isAt("below");

/** Whether the entry below this one is its ground. */
export const isAboveGround = () => isAt("above");

/** The browser tells the page of a step back only where it leads to another entry of the same page. */
function isBackHeard(): boolean {
  // Older browsers do not say: there a ground too many does no harm.
  const entries = globalThis.navigation;
  const index = entries?.currentEntry?.index ?? 0;
  return isAboveGround() || entries?.entries()[index - 1]?.sameDocument === true;
}

/** Sees to it that the page hears of the next step back, also where it is the first one in its tab. */
export function layGround(): void {
  if (isBackHeard()) return;
  history.replaceState({ ...history.state, [groundMark]: "below" }, "");
  history.pushState({ ...history.state, [groundMark]: "above" }, "");
}
