import { isPageInFocus } from "../../lib/page-focus";
import { isNarrowScreen } from "../../lib/screen";
import type { Core } from "../core";
import { isComposerCovered, isOpenConversation } from "../navigation/view";

/** Whether the person is looking at the latest messages of a conversation. */
export function isInView(core: Core, conversationId: string): boolean {
  const { view, timeline } = core.state;
  return (
    isOpenConversation(view, conversationId) &&
    !isComposerCovered(view, isNarrowScreen()) &&
    timeline.endsAt === undefined &&
    core.scroll.isAtLatest &&
    isPageInFocus()
  );
}
