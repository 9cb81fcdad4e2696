import type { Bootstrap } from "../../contracts/bootstrap";
import type { DirectParticipant } from "../../contracts/conversations";
import type { Core } from "../../core/core";
import type { OpenConversation } from "../../core/navigation/view";
import { buildQuickSwitcherEntries, type QuickSwitcherEntry } from "./quick-switcher";

/** All conversations of the team, the latest activity first, and with them the people one could begin another with. */
export function listConversationEntries(
  { userId, accountKey }: Core,
  { channels, directMessages }: Bootstrap,
  open: OpenConversation | undefined,
  candidates?: DirectParticipant[],
): QuickSwitcherEntry[] {
  return buildQuickSwitcherEntries({
    channels,
    directMessages,
    ...(candidates && { directMessageCandidates: candidates }),
    currentUserId: userId,
    currentUserAccountId: accountKey,
    selectedChannelId: open?.kind === "channel" ? open.id : undefined,
    selectedDirectMessageId: open?.kind === "direct" ? open.id : undefined,
  });
}
