import { deleteCurrentSession } from "../../api/session";
import type { Core } from "../core";
import { confirmCancelPendingSends } from "../sending/send-message";

const longestHoldUpMs = 5000;

/** Lets features bring to the server what it takes from this person alone. */
async function finishWork(core: Core): Promise<void> {
  const works: Promise<unknown>[] = [];
  core.tell("signingOut", (work) => works.push(work));
  const timeIsUp = new Promise((resolve) => setTimeout(resolve, longestHoldUpMs));
  await Promise.race([Promise.allSettled(works), timeIsUp]);
}

/** Ends the session and gives the page back to the sign-in. */
export async function signOut(core: Core): Promise<void> {
  if (!confirmCancelPendingSends(core)) return;
  await finishWork(core);
  await deleteCurrentSession().catch(() => {
    // The root asks the server next, and shows whether the person is still signed in.
  });
  core.tell("signedOut");
  core.props.onLogout();
}
