import { serverNow } from "../../api/server-clock";
import type { Core } from "../../core/core";
import { isOpenConversation } from "../../core/navigation/view";
import { notifyWhile } from "../../core/notify-while";
import { findKnownConversation } from "../../core/team/team";

/**
 * Says what has become of words that now stand in a conversation's field, until they have been sent or the conversation is
 * left: in another one's field nobody would find them.
 */
export function tellOfWords(core: Core, id: string, text: string): void {
  const toldAt = serverNow();
  const { view, team } = core.state;
  const name = isOpenConversation(view, id) ? undefined : findKnownConversation(team, id)?.displayName;
  notifyWhile(core, { text: name === undefined ? text : `${name} · ${text}` }, (state) => {
    const isSent = state.sending.pending.some(
      ({ conversationId, createdAt }) => conversationId === id && createdAt >= toldAt,
    );
    return isOpenConversation(state.view, id) && !isSent;
  });
}
