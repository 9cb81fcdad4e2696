import { reopenDirectMessage } from "../../api/conversations";
import type { SearchResult } from "../../contracts/search";
import type { Core } from "../../core/core";
import { closePanel, openConversation, openFoundMessage, openPanel } from "../../core/navigation/navigate";
import type { ViewState } from "../../core/navigation/view";
import { getOpenConversation } from "../../core/navigation/view";
import { findDirectMessage, putDirectMessageFirst } from "../../core/team/team";
import { watch } from "../../core/watch";

/** Opens what a search has found; a message stands marked in its conversation. */
export async function openSearchResult(core: Core, result: SearchResult): Promise<void> {
  const conversation = result.type === "channel" ? undefined : result.conversation;
  const guard = core.guards.latest("search result");
  if (conversation?.kind === "direct" && !(await showDirectMessage(core, conversation.id))) return;
  guard.apply(() => {
    if (result.type === "message") openFoundMessage(core, result.message);
    else if (result.type === "channel") openConversation(core, result.channel.id, "channel");
    else openConversation(core, result.conversation.id, "direct");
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

const searchPanel = { name: "search" };

export function openSearch(core: Core): void {
  if (!core.search.open) openPanel(core, searchPanel);
}

export function closeSearch(core: Core): void {
  if (core.state.view.panel?.name === searchPanel.name) closePanel(core);
}

/** Runs the search for as long as its panel stands beside the conversation, or waits under a thread. */
export function startSearch(core: Core): () => void {
  const stop = core.search.start();
  const isOpen = ({ panel }: ViewState) => panel?.name === "search" || panel?.over?.name === "search";
  const follow = () => {
    if (isOpen(core.state.view)) core.search.setOpen(true);
    else core.search.close();
  };
  follow();
  const stopWatching = watch(core, ({ view }) => isOpen(view), follow);
  return () => {
    stopWatching();
    stop();
  };
}
