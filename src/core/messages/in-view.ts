import { isPageInFocus } from "../../lib/page-focus";
import type { Core } from "../core";
import { isOpenConversation, type ViewState } from "../navigation/view";

/** Whether something lies over the whole conversation. */
export function isCovered({ drafts, console }: ViewState): boolean {
  return drafts || console !== undefined;
}

/** Whether the person is looking at the latest messages of a conversation. */
export function isInView(core: Core, conversationId: string): boolean {
  const { view, timeline } = core.state;
  return (
    isOpenConversation(view, conversationId) &&
    !isCovered(view) &&
    timeline.endsAt === undefined &&
    isPageInFocus()
  );
}
