import { mayPageGo } from "../../lib/leave-page";
import { pause } from "../../lib/pause";
import type { Core } from "../core";
import { confirmCancelPendingSends } from "../sending/send-message";
import { isOtherPageHeld } from "./other-pages";

const longestHoldUpMs = 5000;

/** Lets features bring to the server what it takes from this person alone. */
async function finishWork(core: Core): Promise<void> {
  const works: Promise<unknown>[] = [];
  core.tell("signingOut", (work) => works.push(work));
  const timeIsUp = pause(longestHoldUpMs);
  await Promise.race([Promise.allSettled(works), timeIsUp]);
}

/** The sign-out takes all pages of the browser away, also those that the person does not see now. */
async function mayOtherPagesGo({ t }: Core): Promise<boolean> {
  if (!(await isOtherPageHeld())) return true;
  return confirm(
    t(
      "다른 탭이나 창에서 통화 중이거나 저장되지 않은 글이 있습니다. 로그아웃하면 함께 끝납니다. 계속할까요?",
    ),
  );
}

/** Gives the page back to the sign-in, and has the session ended before anything opens again. */
export async function signOut(core: Core): Promise<void> {
  if (!mayPageGo() || !(await mayOtherPagesGo(core)) || !confirmCancelPendingSends(core)) return;
  await finishWork(core);
  core.tell("signedOut");
  core.props.onLogout();
}
