import { reopenDirectMessage } from "../../api/conversations";
import type { SearchResult } from "../../contracts/search";
import type { Core } from "../../core/core";
import { openConversation, openFoundMessage } from "../../core/navigation/navigate";
import { findDirectMessage, putDirectMessageFirst } from "../../core/team/team";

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
