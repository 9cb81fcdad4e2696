import type { Message } from "../../contracts/messages";
import type { Core } from "../../core/core";
import { findKnownConversation, getConversationType } from "../../core/team/team";
import { type Content, joinTexts } from "../composer/content";
import { type ComposerPlace, getPlaceKey } from "../composer/mounted-composers";
import {
  buildDraftKey,
  type ConversationDraft,
  type DraftKind,
  draftKinds,
  findDraft,
  takeOutSent,
  upsertDraft,
} from "./draft-list";
import { changeDrafts, draftLists } from "./draft-state";
import { findHeldKey, saveBeforeLeaving } from "./save-drafts";

/** What a draft keeps of a composer, whose files are kept beside it. */
export type DraftContent = Omit<Content, "id" | "files">;

function locate(core: Core, place: ComposerPlace) {
  const kind: DraftKind = place.replyToMessageId === undefined ? "conversations" : "replies";
  const { list } = draftLists[kind].get(core);
  return { kind, list, at: { organizationId: core.organizationId, conversationId: getPlaceKey(place) } };
}

/** What stands unsent in a conversation or under a thread. */
export function getDraft(core: Core, place: ComposerPlace): ConversationDraft | undefined {
  const { list, at } = locate(core, place);
  return findDraft(list, at);
}

function nameConversation({ state }: Core, { id }: ComposerPlace): ConversationDraft["conversation"] {
  const conversation = findKnownConversation(state.team, id);
  return (
    conversation && { id, kind: getConversationType(conversation), displayName: conversation.displayName }
  );
}

/** Keeps what stands unsent in a composer; a blank text leaves no draft. */
export function updateDrafts(core: Core, place: ComposerPlace, { text, priority }: DraftContent): void {
  const { kind, list, at } = locate(core, place);
  const known = findDraft(list, at);
  if (known?.text === text && known.priority === priority) return;
  const draft = {
    ...at,
    text,
    priority,
    conversation: nameConversation(core, place) ?? known?.conversation,
    sentAs: known?.sentAs,
  };
  const changed = upsertDraft(list, draft, new Date().toISOString());
  if (changed === list) return;
  changeDrafts(core, kind, changed, [buildDraftKey(at)]);
  // A composer hands out its last words as it goes, and that may be after the workspace has ended.
  if (core.guards.workspace().signal.aborted) saveBeforeLeaving(core);
}

/** Puts words below those that wait in a place to be sent. */
export function addToDraft(core: Core, place: ComposerPlace, text: string): void {
  const { text: waiting = "", priority = "standard" } = getDraft(core, place) ?? {};
  updateDrafts(core, place, { text: joinTexts(waiting, text), priority });
}

export function deleteDraft(core: Core, place: ComposerPlace): void {
  updateDrafts(core, place, { text: "", priority: "standard" });
}

/** What the last page left as a draft, for want of an answer, has been sent after all when its message is here. */
export function dropSentDrafts(core: Core): void {
  const { timeline, thread } = core.state;
  for (const kind of draftKinds) {
    const { list } = draftLists[kind].get(core);
    const held = findHeldKey(core, kind);
    const draft = list.find((one) => buildDraftKey(one) === held);
    if (held === undefined || !draft?.sentAs?.length) continue;
    const arrived = new Set(
      [...timeline.messages, ...(thread.thread?.replies ?? [])].map(({ clientMessageId }) => clientMessageId),
    );
    const rest = takeOutSent(draft, (id) => arrived.has(id));
    if (rest.text === draft.text) continue;
    changeDrafts(core, kind, upsertDraft(list, { ...draft, ...rest }, draft.updatedAt), [held]);
  }
}

/**
 * The person has sent a message from another tab or device: a draft of the same words has done its work, and so has one that
 * was begun there and finished with this message.
 */
export function dropDraftSentElsewhere(core: Core, { channelId, rootMessageId, text }: Message): void {
  const place = { id: channelId, replyToMessageId: rootMessageId ?? undefined };
  const draft = getDraft(core, place)?.text.trim();
  const { kind, at } = locate(core, place);
  const isWrittenHere = draftLists[kind].get(core).written.has(buildDraftKey(at));
  if (draft && (isWrittenHere ? text === draft : text.startsWith(draft))) deleteDraft(core, place);
}
