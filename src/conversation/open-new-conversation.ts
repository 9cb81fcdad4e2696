import type { Core } from "../core/core";
import { openConversation } from "../core/navigation/navigate";
import { type Conversation, getConversationType } from "../core/team/team";
import { beginWaiting } from "../lib/waiting";
import { TypingAhead } from "../ui/typing-ahead";
import { addToDraft } from "./drafts/drafts";

/**
 * Opens a conversation as soon as the server has made it, for whoever still waits. What they type meanwhile is for that
 * conversation, and stands in its composer; `leave` closes where they have asked.
 */
export async function openNewConversation(
  core: Core,
  create: () => Promise<Conversation>,
  leave?: () => void,
): Promise<void> {
  const guard = core.guards.latest("new conversation");
  const isStillWaiting = beginWaiting();
  const typed = new TypingAhead(core.t);
  try {
    const conversation = await create();
    if (isStillWaiting() && !guard.signal.aborted) {
      await typed.bring(() => {
        openConversation(core, conversation.id, getConversationType(conversation));
        leave?.();
      });
    } else addToDraft(core, conversation, typed.take());
  } finally {
    typed.giveBack(false);
  }
}
