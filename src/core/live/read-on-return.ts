import { isPageInFocus } from "../../lib/page-focus";
import type { Core } from "../core";
import { isReading } from "../messages/in-view";
import { findNewest, markConversationSeen, readStoredMarker, readWhatIsSeen } from "../messages/read";
import { getOpenConversation } from "../navigation/view";
import { reloadBootstrapSoon } from "../team/load";
import { findConversation } from "../team/team";

async function readOnReturn(core: Core): Promise<void> {
  if (!isPageInFocus()) return;
  core.patch("timeline", { hasJustMarked: false });
  const { messages, unreadMarker } = core.state.timeline;
  const id = getOpenConversation(core.state.view)?.id;
  const hasUnread = (findConversation(core.state.team.bootstrap, id)?.unreadCount ?? 0) > 0;
  if (id !== undefined && hasUnread && unreadMarker === undefined && isReading(core, id)) {
    const sequence = findNewest(core, id, messages);
    await core.once(`seen ${id}`, async () => {
      await reloadBootstrapSoon(core);
      if (readStoredMarker(core, id) === undefined) await markConversationSeen(core, id, sequence);
    });
  }
  await readWhatIsSeen(core);
}

/**
 * Whoever comes back to the end of the open conversation has read what came meanwhile, unless they have marked it as
 * unread on another device: the server is asked for that first.
 */
export function startReadingOnReturn(core: Core): () => void {
  const onReturn = () => void readOnReturn(core);
  addEventListener("focus", onReturn);
  document.addEventListener("visibilitychange", onReturn);
  // They may have come back before this was there.
  void readWhatIsSeen(core);
  return () => {
    removeEventListener("focus", onReturn);
    document.removeEventListener("visibilitychange", onReturn);
  };
}
