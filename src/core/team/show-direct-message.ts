import { reopenDirectMessage } from "../../api/own-conversations";
import { beginWaiting } from "../../lib/waiting";
import { TypingAhead } from "../../ui/typing-ahead";
import type { Core } from "../core";
import { findDirectMessage, putDirectMessageFirst } from "./team";

/** Takes a direct message that the person has closed back into the list; fails where there is none. */
export async function bringBackDirectMessage(core: Core, id: string): Promise<void> {
  if (findDirectMessage(core.state.team.bootstrap, id) !== undefined) return;
  const conversation = await reopenDirectMessage(id);
  core.patch("team", ({ bootstrap }) => ({ bootstrap: putDirectMessageFirst(bootstrap, conversation) }));
}

/** Does the same for somebody who has pressed it; tells whether it stands there now. */
export async function tryToBringBack(core: Core, id: string): Promise<boolean> {
  try {
    await bringBackDirectMessage(core, id);
    return true;
  } catch {
    core.fail("다이렉트 메시지를 다시 열지 못했습니다.");
    return false;
  }
}

/** Opens something in a direct message, which comes back into the list first where the person has closed it. */
export async function openInDirectMessage(core: Core, id: string, open: () => void): Promise<void> {
  if (findDirectMessage(core.state.team.bootstrap, id) !== undefined) open();
  else await openOnceThere(core, () => tryToBringBack(core, id), open);
}

/**
 * Opens a conversation that has to be fetched, for whoever still waits once `fetch` has it. What they type meanwhile is for
 * that one: it must never go to the conversation that was open before.
 */
export async function openOnceThere(
  core: Core,
  fetch: () => Promise<boolean>,
  open: () => void,
): Promise<void> {
  const guard = core.guards.latest("conversation to open");
  const isStillWaiting = beginWaiting();
  const typed = new TypingAhead(core.t("불러오는 중…"));
  try {
    if ((await fetch()) && isStillWaiting() && !guard.signal.aborted) await typed.bring(open);
  } finally {
    // Whoever has thought better of it goes on where they were.
    if (isStillWaiting()) typed.giveUp();
    else typed.giveBack(false);
  }
}
