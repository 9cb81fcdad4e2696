import { isPageInFocus } from "../../lib/page-focus";
import type { Core } from "../core";
import { isConversationCovered, isOpenConversation } from "../navigation/view";

/** Whether the person is looking at the latest messages of a conversation. */
export function isInView(core: Core, conversationId: string): boolean {
  const { view, timeline } = core.state;
  return (
    isOpenConversation(view, conversationId) &&
    !isConversationCovered(view) &&
    timeline.endsAt === undefined &&
    isPageInFocus()
  );
}
