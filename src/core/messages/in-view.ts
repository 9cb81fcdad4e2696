import type { Message } from "../../contracts/messages";
import { isPageInFocus } from "../../lib/page-focus";
import { countPanes } from "../../lib/screen";
import type { Core } from "../core";
import {
  getRoutedConversationId,
  getThreadRootId,
  isComposerCovered,
  isOpenConversation,
  sidebarDrawer,
} from "../navigation/view";

/** Whether the person is looking at the latest messages of a conversation. */
export function isInView(core: Core, conversationId: string): boolean {
  const { view, timeline } = core.state;
  return (
    isOpenConversation(view, conversationId) &&
    !isComposerCovered(view, countPanes()) &&
    timeline.endsAt === undefined &&
    core.scroll.isAtLatest &&
    isPageInFocus() &&
    !isCovered(core, `message-${timeline.messages.at(-1)?.id}`)
  );
}

/** Whether they look at the end of the thread that a message belongs to, wherever its conversation stands. */
export function isThreadInView(core: Core, { rootMessageId }: Pick<Message, "rootMessageId">): boolean {
  const { view, thread } = core.state;
  const newest = thread.thread?.replies.at(-1) ?? thread.thread?.root;
  return (
    Boolean(rootMessageId) &&
    thread.thread?.nextAfterSequence === null &&
    getThreadRootId(view) === rootMessageId &&
    view.menu !== sidebarDrawer &&
    core.isThreadEndInSight() &&
    isPageInFocus() &&
    !isCovered(core, `thread-message-${newest?.id}`)
  );
}

/** Whether the person sees a message come. */
export const isSeen = (core: Core, message: Message): boolean =>
  isInView(core, message.channelId) || isThreadInView(core, message);

/** Whether they read what comes there: not while messages that belong before it are still missing. */
export function isReading(core: Core, conversationId: string): boolean {
  return !core.state.timeline.isCatchingUp && isInView(core, conversationId);
}

/** Whether a dialog lies over a message, as pictures do, and on phones most of them. */
function isCovered({ state: { view } }: Core, elementId: string): boolean {
  const hasDialog = view.dialogs.length > 0 || getRoutedConversationId(view.route) === undefined;
  const row = hasDialog ? document.getElementById(elementId)?.getBoundingClientRect() : undefined;
  if (row === undefined) return false;
  const [x, y] = [row.x + row.width / 2, row.y + row.height / 2];
  return [...document.querySelectorAll('[aria-modal="true"], dialog:modal')].some((dialog) => {
    const { left, right, top, bottom } = dialog.getBoundingClientRect();
    return left < x && x < right && top < y && y < bottom;
  });
}
