import type { Core } from "../../core/core";
import { findMessage } from "../../core/messages/timeline";
import { getThreadRootId } from "../../core/navigation/view";
import { canPostTo } from "../../core/team/rights";
import { isOnboardingTeam } from "../../core/team/team";
import { buildDraftKey, type ConversationDraft, findDraft, upsertDraft } from "./draft-list";
import { changeDrafts, draftLists } from "./draft-state";
import { addToDraft, deleteDraft } from "./drafts";
import { tellOfDraft } from "./tell-of-draft";

// Only its thread leads to a half-written reply. Where that does not open any more, its words stand among the other drafts.

/** Keeps a reply, if one was begun, whose thread is gone for good. No composer takes it: nobody has asked for it there. */
export function keepReplyOfGone(core: Core, rootId: string): void {
  const { organizationId } = core;
  const reply = findDraft(draftLists.replies.get(core).list, { organizationId, conversationId: rootId });
  if (reply === undefined) return;
  const { kind = "channel", displayName = "" } = reply.conversation ?? {};
  const name = [displayName, core.t("스레드")].filter(Boolean).join(" · ");
  const kept = { ...reply, conversation: { kind, displayName: name } };
  deleteDraft(core, { id: "", replyToMessageId: rootId });
  const { list } = draftLists.conversations.get(core);
  changeDrafts(core, "conversations", upsertDraft(list, kept, new Date().toISOString()), [
    buildDraftKey(reply),
  ]);
  tellOfDraft(core, rootId, core.t("답글을 쓰던 메시지가 삭제되었습니다."));
}

/** Whether a reply was begun in a channel in which the person may write no more. */
function isSilenced({ state: { team } }: Core, { conversation }: ConversationDraft): boolean {
  // Who publishes in the onboarding team is known a moment later than its channels.
  const isUnknown = isOnboardingTeam(team.bootstrap) && team.onboarding === undefined;
  return conversation?.kind === "channel" && !isUnknown && !canPostTo(team, conversation.id ?? "");
}

/** Finds the replies that were left half-written and whose threads do not open any more. */
function keepLostReplies(core: Core): void {
  for (const reply of draftLists.replies.get(core).list) {
    const { organizationId, conversationId: rootId, conversation, text } = reply;
    // What stands in the open thread is looked after as that goes.
    if (organizationId !== core.organizationId || getThreadRootId(core.state.view) === rootId) continue;
    const root = findMessage(core.state, rootId);
    if (conversation?.id !== undefined && isSilenced(core, reply)) {
      deleteDraft(core, { id: conversation.id, replyToMessageId: rootId });
      addToDraft(core, { id: conversation.id }, text);
    } else if (root?.systemEvent === "deleted" && !root.replyCount) keepReplyOfGone(core, rootId);
  }
}

/** Looks whenever a channel, a message or a thread may have gone; returns the end. */
export function startKeepingReplies(core: Core): () => void {
  const guard = core.guards.workspace();
  // A composer hands out its last words as it goes.
  const look = () => setTimeout(() => guard.apply(() => keepLostReplies(core)));
  look();
  return core.store.subscribe(({ team, timeline, view }, before) => {
    const isNews =
      team.bootstrap !== before.team.bootstrap ||
      team.onboarding !== before.team.onboarding ||
      timeline.messages !== before.timeline.messages ||
      view.panel !== before.view.panel;
    if (isNews && draftLists.replies.get(core).list.length > 0) look();
  });
}
