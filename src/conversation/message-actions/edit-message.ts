import { updateChannelMessage } from "../../api/messages";
import type { Message, MessagePriority } from "../../contracts/messages";
import type { Core } from "../../core/core";
import { replaceMessage } from "../../core/messages/message-changes";
import { changeMessageEverywhere } from "../../core/messages/receive";
import { getThreadRootId } from "../../core/navigation/view";
import { canEditMessage } from "../../core/team/rights";
import { findLastMessageBy } from "../timeline/shown-messages";

export function startEditing(core: Core, message: Message): void {
  core.patch("view", { editingMessageId: message.id });
}

export function stopEditing(core: Core, messageId: string): void {
  core.patch("view", ({ editingMessageId }) =>
    editingMessageId === messageId ? { editingMessageId: undefined } : {},
  );
}

function editLastOf(core: Core, messages: readonly Message[]): boolean {
  const last = findLastMessageBy(core.state.team.bootstrap.user, messages);
  if (last === undefined || !canEditMessage(core.state, last)) return false;
  startEditing(core, last);
  return true;
}

/** Opens the person's last message for editing; tells whether it may still be edited. */
export function editLastMessage(core: Core): boolean {
  // While a thread is open, its composer is the one that edits.
  return getThreadRootId(core.state.view) === undefined && editLastOf(core, core.state.timeline.messages);
}

/** Does for the open thread what `editLastMessage` does for the conversation. */
export function editLastThreadMessage(core: Core): boolean {
  const { thread } = core.state.thread;
  return thread !== undefined && editLastOf(core, [thread.root, ...thread.replies]);
}

/** Saves a message's new text; after a failure, which is for the composer to show, it is still being edited. */
export async function saveMessageEdit(
  core: Core,
  conversationId: string,
  messageId: string,
  text: string,
  allowNonMemberMentions: boolean,
  priority: MessagePriority,
): Promise<void> {
  const edit = { text, allowNonMemberMentions, priority };
  const edited = await updateChannelMessage(conversationId, messageId, edit);
  changeMessageEverywhere(core, conversationId, messageId, (shown) => replaceMessage(shown, edited));
  stopEditing(core, messageId);
  core.clearError();
}
