import type { SearchResult } from "../../contracts/search";
import type { Core } from "../../core/core";
import { openConversation, openFoundMessage } from "../../core/navigation/navigate";
import { openInDirectMessage } from "../../core/team/closed-direct-messages";

/** Opens what a search has found; a message stands marked in its conversation. */
export async function openSearchResult(core: Core, result: SearchResult): Promise<void> {
  if (result.type === "channel") {
    openConversation(core, result.channel.id, "channel");
    return;
  }
  const { id, kind } = result.conversation;
  const open = () => {
    if (result.type === "message") openFoundMessage(core, result.message);
    else openConversation(core, id, "direct");
  };
  if (kind === "direct") await openInDirectMessage(core, id, open);
  else open();
}
