import { mayPageGo } from "../../lib/leave-page";
import { pause } from "../../lib/pause";
import type { Core } from "../core";
import { confirmCancelPendingSends } from "../sending/send-message";

const longestHoldUpMs = 5000;

/** Lets features bring to the server what it takes from this person alone. */
async function finishWork(core: Core): Promise<void> {
  const works: Promise<unknown>[] = [];
  core.tell("signingOut", (work) => works.push(work));
  const timeIsUp = pause(longestHoldUpMs);
  await Promise.race([Promise.allSettled(works), timeIsUp]);
}

/** Gives the page back to the sign-in, and has the session ended before anything opens again. */
export async function signOut(core: Core): Promise<void> {
  if (!mayPageGo() || !confirmCancelPendingSends(core)) return;
  await finishWork(core);
  core.tell("signedOut");
  core.props.onLogout();
}
