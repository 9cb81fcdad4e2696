import type { Message } from "../../contracts/messages";
import type { Core } from "../core/core";
import { countReply } from "../state/message-changes";
import { addThreadReplies, changeMessage, receiveMessages } from "../state/timeline";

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
  core.patch("timeline", ({ messages }) => ({ messages: changeMessage(messages, rootMessageId, count) }));
  core.patch("thread", ({ thread }) => {
    if (thread?.root.id !== rootMessageId) return {};
    const counted = { ...thread, root: count(thread.root) };
    return { thread: isMissing(thread.replies) ? addThreadReplies(counted, [message]) : counted };
  });
}
