import { updateChannelMessage } from "../../api/messages";
import type { EditMessageRequest, Message } from "../../contracts/messages";
import type { Core } from "../../core/core";
import { replaceMessage } from "../../core/messages/message-changes";
import { changeMessageEverywhere } from "../../core/messages/on-screen";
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

/** Saves a message's new text; a failure is for the composer to show. */
export async function saveMessageEdit(
  core: Core,
  { id, channelId }: Message,
  edit: EditMessageRequest,
  signal: AbortSignal,
): Promise<void> {
  const edited = await updateChannelMessage(channelId, id, edit, signal);
  changeMessageEverywhere(core, channelId, id, (shown) => replaceMessage(shown, edited));
  core.clearError();
}
