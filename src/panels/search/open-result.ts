import type { SearchResult } from "../../contracts/search";
import type { Core } from "../../core/core";
import { openConversation, openFoundMessage } from "../../core/navigation/navigate";
import { showDirectMessage } from "../../core/team/show-direct-message";
import { beginWaiting } from "../../lib/waiting";

/** Opens what a search has found; a message stands marked in its conversation. */
export async function openSearchResult(core: Core, result: SearchResult): Promise<void> {
  const conversation = result.type === "channel" ? undefined : result.conversation;
  const guard = core.guards.latest("search result");
  const isStillWaiting = beginWaiting();
  if (conversation?.kind === "direct" && !(await showDirectMessage(core, conversation.id))) return;
  if (!isStillWaiting()) return;
  guard.apply(() => {
    if (result.type === "message") openFoundMessage(core, result.message);
    else if (result.type === "channel") openConversation(core, result.channel.id, "channel");
    else openConversation(core, result.conversation.id, "direct");
  });
}
