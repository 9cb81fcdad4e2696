import type { Message } from "../../contracts/messages";
import type { Core } from "../core/core";
import { countReply } from "../state/message-changes";
import { addThreadReplies, changeMessage, receiveMessages } from "../state/timeline";

/** Puts a message into the open conversation, and a reply into the open thread; a second copy counts no reply. */
export function showMessage(core: Core, message: Message, isNew: boolean): void {
  const { rootMessageId } = message;
  core.patch("timeline", (timeline) => receiveMessages(timeline, [message]));
  if (!rootMessageId) return;
  const count = (root: Message) => countReply(root, message, isNew);
  core.patch("timeline", ({ messages }) => ({ messages: changeMessage(messages, rootMessageId, count) }));
  core.patch("thread", ({ thread }) =>
    thread?.root.id === rootMessageId
      ? { thread: addThreadReplies({ ...thread, root: count(thread.root) }, [message]) }
      : {},
  );
}
