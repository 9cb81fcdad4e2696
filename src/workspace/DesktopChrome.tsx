/*
 * Hands the kind and title of what is selected to the title bar component, and draws nothing
 * unless the neighbours have that component and the bridge is that of the desktop shell.
 */
import { Suspense } from "react";
import { useSlice } from "../core/context";
import { getSelectedConversationId } from "../core/navigation/view";
import { neighbours } from "../core/neighbours";
import { findConversation } from "../core/team/team";
import { getDesktopBridge, isDesktopShellBridge } from "../lib/desktop";

/** The title bar that the desktop shell leaves to the page. */
export function DesktopChrome() {
  const isDirect = useSlice(({ view }) => view.selectedDirectMessageId !== undefined);
  // Mail comes first, then the conversation's name; if no conversation is found, the
  // organization's name fills the bar.
  const title = useSlice(({ team: { bootstrap }, view }) => {
    if (view.mail !== undefined) return "메일함";
    const conversation = findConversation(bootstrap, getSelectedConversationId(view));
    return conversation?.displayName ?? bootstrap.organization.name;
  });
  const { DesktopClientChrome } = neighbours;
  if (DesktopClientChrome === undefined || !isDesktopShellBridge(getDesktopBridge())) return null;
  return (
    <div className="desktop-chrome">
      <Suspense>
        <DesktopClientChrome conversationKind={isDirect ? "direct" : "channel"} conversationTitle={title} />
      </Suspense>
    </div>
  );
}
