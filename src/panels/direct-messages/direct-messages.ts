import { createDirectConversation, updateDirectMessageSettings } from "../../api/own-conversations";
import type { CreateDirectConversationRequest, DirectConversation } from "../../contracts/conversations";
import { openNewConversation } from "../../conversation/open-new-conversation";
import type { Core } from "../../core/core";
import { getShownDirectMessage } from "../../core/navigation/view";
import { putDirectMessageFirst } from "../../core/team/team";

/**
 * Opens the direct message with these people, a new one if there is none, and closes with `leave` where they were chosen; a
 * failure is for the caller to show.
 */
export function createDirectMessage(
  core: Core,
  request: CreateDirectConversationRequest,
  leave?: () => void,
): Promise<void> {
  const create = async () => {
    const conversation = await createDirectConversation(request);
    core.patch("team", ({ bootstrap }) => ({ bootstrap: putDirectMessageFirst(bootstrap, conversation) }));
    return conversation;
  };
  return openNewConversation(core, create, leave);
}

/** Makes the direct message on screen a favourite, or no longer one. */
export async function toggleDirectMessageFavorite(core: Core): Promise<void> {
  const conversation = getShownDirectMessage(core.state.team.bootstrap, core.state.view);
  if (conversation === undefined) return;
  await core.attemptIn(conversation.id, "다이렉트 메시지 즐겨찾기를 변경하지 못했습니다.", async () => {
    const { favorite } = await updateDirectMessageSettings(conversation.id, !conversation.favorite);
    const change = (entry: DirectConversation) =>
      entry.id === conversation.id ? { ...entry, favorite } : entry;
    core.patch("team", ({ bootstrap }) => ({
      bootstrap: { ...bootstrap, directMessages: bootstrap.directMessages.map(change) },
    }));
  });
}
