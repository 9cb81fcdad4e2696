import type { Message } from "../../contracts/messages";
import { isPageInFocus } from "../../lib/page-focus";
import { countPanes } from "../../lib/screen";
import type { Core } from "../core";
import { findRouteScreen } from "../navigation/route-screen";
import { getThreadRootId, isComposerCovered, isOpenConversation, sidebarDrawer } from "../navigation/view";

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
function isCovered(core: Core, elementId: string): boolean {
  const { dialogs, route } = core.state.view;
  const count = dialogs.length + Number(findRouteScreen(core, route.kind)?.place === "dialog");
  if (count === 0) return false;
  const row = document.getElementById(elementId)?.getBoundingClientRect();
  const shown = [...document.querySelectorAll('[aria-modal="true"], dialog:modal')];
  // One whose code is on its way is about to lie there.
  if (row === undefined || shown.length < count) return true;
  const [x, y] = [row.x + row.width / 2, row.y + row.height / 2];
  return shown.some((dialog) => {
    const { left, right, top, bottom } = dialog.getBoundingClientRect();
    return left < x && x < right && top < y && y < bottom;
  });
}
