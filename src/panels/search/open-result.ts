import type { SearchResult } from "../../contracts/search";
import type { Core } from "../../core/core";
import { openConversation, openFoundMessage } from "../../core/navigation/navigate";
import { openInDirectMessage } from "../../core/team/closed-direct-messages";
import { isTouchScreen } from "../../lib/screen";
import { isPointerInUse } from "../../lib/waiting";
import { keepFocusAway } from "../../ui/useDialogFocus";

/**
 * Call before something opens that a search has found. As the results go, the field that they belong to would have the focus
 * again, and on a phone its keyboard would cover what was chosen.
 */
export function leaveResults(): void {
  if (isTouchScreen() && isPointerInUse()) keepFocusAway();
}

/** Opens what a search has found; a message stands marked in its conversation. */
export async function openSearchResult(core: Core, result: SearchResult): Promise<void> {
  leaveResults();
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
