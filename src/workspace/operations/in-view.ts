import { isPageInFocus } from "../../lib/page-focus";
import type { Core } from "../core/core";
import { isOpenConversation } from "../state/view";

/** Whether the person is looking at the latest messages of a conversation. */
export function isInView(core: Core, conversationId: string): boolean {
  const { view, timeline } = core.state;
  const isCovered = view.drafts || view.console !== undefined;
  return (
    isOpenConversation(view, conversationId) && !isCovered && timeline.endsAt === undefined && isPageInFocus()
  );
}
