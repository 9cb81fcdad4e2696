/*
 * Asks the server to hide the conversation and leaves it here only after that has worked; on
 * failure it stays open and the error is shown in it.
 */
import { getBootstrap } from "../../api/bootstrap";
import { hideDirectMessage } from "../../api/own-conversations";
import { removeOnce } from "../../api/unanswered";
import type { Core } from "../../core/core";
import { getShownDirectMessage } from "../../core/navigation/view";
import { leaveConversation } from "../../core/team/leave-conversation";
import { findDirectMessage } from "../../core/team/team";

/** Hides the direct message on screen until somebody writes in it again. */
export async function closeDirectMessage(core: Core): Promise<void> {
  // Taken before the first wait, so the same conversation is hidden, checked and left even if the
  // view changes meanwhile.
  const conversation = getShownDirectMessage(core.state.team.bootstrap, core.state.view);
  if (conversation === undefined) return;
  try {
    // The second function loads the team afresh and tells whether the conversation is gone from
    // it.
    await removeOnce(
      () => hideDirectMessage(conversation.id),
      async () => findDirectMessage(await getBootstrap(), conversation.id) === undefined,
    );
  } catch {
    core.failIn(conversation.id, "다이렉트 메시지를 닫지 못했습니다.");
    return;
  }
  leaveConversation(core, conversation.id);
}
