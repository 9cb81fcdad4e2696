import { beginWaiting } from "../../lib/waiting";
import { TypingAhead } from "../../ui/typing-ahead";
import type { Core } from "../core";

/**
 * Opens what cannot open before something has been fetched, for whoever still waits then; `fetch` tells whether it is there.
 * What they type meanwhile is for that alone: it must never be sent to the conversation that was open before.
 */
export async function openOnceThere(
  core: Core,
  fetch: () => Promise<boolean>,
  open: () => void,
): Promise<void> {
  const guard = core.guards.latest("what opens next");
  const isStillWaiting = beginWaiting();
  const typed = new TypingAhead(core.t);
  try {
    if ((await fetch()) && isStillWaiting() && !guard.signal.aborted) await typed.bring(open);
  } finally {
    // Whoever has thought better of it goes on where they were.
    if (isStillWaiting()) typed.giveUp();
    else typed.giveBack(false);
  }
}
