import { reopenDirectMessage } from "../../api/conversations";
import type { SearchResult } from "../../contracts/search";
import type { Core } from "../../core/core";
import { openFoundMessage } from "../../core/messages/open";
import { closeSidePanels, openConversation } from "../../core/navigation/navigate";
import { getOpenConversation } from "../../core/navigation/view";
import { findDirectMessage, putDirectMessageFirst } from "../../core/team/team";
import { isNarrowScreen } from "../../lib/screen";

/** Opens what a search has found; a message stands marked in its conversation. */
export async function openSearchResult(core: Core, result: SearchResult): Promise<void> {
  const conversation = result.type === "channel" ? undefined : result.conversation;
  const guard = core.guards.latest("search result");
  if (conversation?.kind === "direct" && !(await showDirectMessage(core, conversation.id))) return;
  guard.apply(() => {
    if (result.type === "message") openFoundMessage(core, result.message);
    else if (result.type === "channel") openConversation(core, result.channel.id, "channel");
    else openConversation(core, result.conversation.id, "direct");
    core.patch("overlays", { mobileSidebar: false });
    if (isNarrowScreen()) core.search.close();
  });
}

/** Takes a direct message that the person has hidden back into the list; tells whether it stands there now. */
async function showDirectMessage(core: Core, id: string): Promise<boolean> {
  if (findDirectMessage(core.state.team.bootstrap, id) !== undefined) return true;
  try {
    const conversation = await reopenDirectMessage(id);
    core.patch("team", ({ bootstrap }) => ({ bootstrap: putDirectMessageFirst(bootstrap, conversation) }));
    return true;
  } catch {
    core.fail("다이렉트 메시지를 다시 열지 못했습니다.");
    return false;
  }
}

/** Narrows the search to the conversation on screen. */
export function searchOpenConversation(core: Core): void {
  const conversation = getOpenConversation(core.state.view);
  if (conversation !== undefined) core.search.setConversationId(conversation.id);
}

/** Runs the search, whose panel takes the place of any other beside the conversation. */
export function startSearch(core: Core): () => void {
  const stop = core.search.start();
  const unsubscribe = core.search.store.subscribe(({ open }, before) => {
    if (open && !before.open) closeSidePanels(core);
  });
  return () => {
    unsubscribe();
    stop();
  };
}
