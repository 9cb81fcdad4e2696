import type { Message } from "../../contracts/messages";
import type { Core } from "../core";
import { keepFromComposers } from "../navigation/focus-composer";
import { closePanel } from "../navigation/navigate";
import { getThreadRootId, isOpenConversation } from "../navigation/view";
import { changeConversation } from "../team/team";
import {
  changeMessage,
  countArrived,
  countReply,
  type Deletion,
  forgetReply,
  quoteAnew,
  removeFromThread,
  removeFromTimeline,
} from "./message-changes";
import { readByAnswering } from "./read";
import { addThreadReplies, changeThreadMessage, receiveMessages } from "./timeline";

/**
 * Puts a message that was sent just now into the open conversation, and a reply into the open thread. A second
 * copy counts no reply, and takes no message back to what it was before its changes.
 */
export function showMessage(core: Core, message: Message, isNew: boolean): void {
  const { rootMessageId } = message;
  const isMissing = (messages: readonly Message[]) => !messages.some(({ id }) => id === message.id);
  core.patch("timeline", (timeline) =>
    isMissing(timeline.messages) ? receiveMessages(timeline, [message]) : {},
  );
  if (!rootMessageId) return;
  const count = (root: Message) => countReply(root, message, isNew);
  if (isNew) core.messageChanges.note(rootMessageId, (root) => countArrived(root, message));
  core.patch("timeline", ({ messages }) => ({ messages: changeMessage(messages, rootMessageId, count) }));
  core.patch("thread", ({ thread }) => {
    if (thread?.root.id !== rootMessageId) return {};
    const counted = { ...thread, root: count(thread.root) };
    return { thread: isMissing(thread.replies) ? addThreadReplies(counted, [message]) : counted };
  });
}

/** Takes in a message that this person has just posted, as the newest one of its conversation. */
export function receiveSent(core: Core, conversationId: string, message: Message): void {
  if (isOpenConversation(core.state.view, conversationId)) {
    showMessage(core, message, !core.seenIds.remember(message.id));
  }
  const { channelId, sequence, createdAt } = message;
  readByAnswering(core, channelId, sequence);
  core.patch("team", ({ bootstrap }) => ({
    bootstrap: changeConversation(bootstrap, channelId, ({ lastSequence }) =>
      lastSequence <= sequence ? { lastSequence: sequence, unreadCount: 0, lastActivityAt: createdAt } : {},
    ),
  }));
}

/** Changes a message wherever it stands on screen. */
export function changeMessageEverywhere(
  core: Core,
  conversationId: string,
  messageId: string,
  change: (message: Message) => Message,
): void {
  core.messageChanges.note(messageId, change);
  core.tell("messageChanged", messageId, change);
  if (!isOpenConversation(core.state.view, conversationId)) return;
  core.patch("timeline", ({ messages }) => {
    const changed = changeMessage(messages, messageId, change);
    const message = changed === messages ? undefined : changed.find(({ id }) => id === messageId);
    return { messages: message === undefined ? changed : quoteAnew(changed, messageId, message.text) };
  });
  core.patch("thread", ({ thread }) => ({ thread: changeThreadMessage(thread, messageId, change) }));
}

/** Takes a message away from everywhere; a thread without its root closes. */
export function removeMessage(core: Core, deletion: Deletion): void {
  const { channelId, messageId, rootMessageId } = deletion;
  core.messageChanges.note(messageId, () => undefined);
  // Only the server's own count tells whether a copy that is on its way has counted it.
  if (rootMessageId && deletion.replyCount !== undefined) {
    core.messageChanges.note(rootMessageId, (root) => forgetReply(root, deletion, false));
  }
  core.tell("messageDeleted", messageId);
  if (!isOpenConversation(core.state.view, channelId)) return;

  core.patch("timeline", ({ messages }) => ({
    messages: quoteAnew(removeFromTimeline(messages, deletion), messageId, undefined),
  }));
  core.patch("view", ({ editingMessageId }) =>
    editingMessageId === messageId ? { editingMessageId: undefined } : {},
  );
  if (getThreadRootId(core.state.view) === messageId) {
    keepFromComposers();
    closePanel(core);
  } else core.patch("thread", ({ thread }) => ({ thread: thread && removeFromThread(thread, deletion) }));
}
