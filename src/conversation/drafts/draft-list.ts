import * as z from "zod/mini";
import type { Bootstrap } from "../../contracts/bootstrap";
import { ConversationType } from "../../contracts/conversations";
import { checked } from "../../contracts/fields";
import { MessagePriority } from "../../contracts/messages";
import type { WorkspaceState } from "../../core/core";
import { getOpenConversation } from "../../core/navigation/view";
import type { PendingMessage } from "../../core/sending/pending-messages";
import { canPostInConversation } from "../../core/team/rights";
import { findChannel, findDirectMessage } from "../../core/team/team";
import { parseJson } from "../../lib/parse-json";
import { joinTexts } from "../composer/content";

/** Text left unsent in one conversation's composer. */
const ConversationDraft = z.looseObject({
  organizationId: checked(z.string(), z.minLength(1)),
  conversationId: checked(z.string(), z.minLength(1)),
  text: z.string(),
  priority: MessagePriority,
  updatedAt: checked(
    z.string(),
    z.refine((text) => !Number.isNaN(Date.parse(text))),
  ),
  /** What its conversation was called when it was written: that may be gone by now. */
  conversation: z.catch(
    z.optional(z.object({ id: z.optional(z.string()), kind: ConversationType, displayName: z.string() })),
    undefined,
  ),
  /** The messages in it that were sent, with the ids of the client, when the page went before their answers came. */
  sentAs: z.catch(z.optional(z.array(z.object({ id: z.string(), text: z.string() }))), undefined),
});
export type ConversationDraft = Pick<
  z.infer<typeof ConversationDraft>,
  "organizationId" | "conversationId" | "text" | "priority" | "updatedAt" | "conversation" | "sentAs"
>;

type DraftPlace = Pick<ConversationDraft, "organizationId" | "conversationId">;

/** Replies have a list of their own, in which the message that began a thread stands for its conversation. */
export type DraftKind = "conversations" | "replies";
export const draftKinds: readonly DraftKind[] = ["conversations", "replies"];

/** What is kept of a message that has not been sent when its page goes. */
export type UnsentMessage = Omit<
  PendingMessage,
  "files" | "completedUploads" | "createdAt" | "status" | "reason"
>;

/** Names a conversation among those of all teams. */
export function buildDraftKey({ organizationId, conversationId }: DraftPlace): string {
  return `${organizationId}\0${conversationId}`;
}

function newestFirst(drafts: Iterable<ConversationDraft>): ConversationDraft[] {
  return [...drafts].sort((a, b) => (a.updatedAt === b.updatedAt ? 0 : a.updatedAt > b.updatedAt ? -1 : 1));
}

/** The text under which the browser keeps drafts; without any there is nothing to keep. */
export function formatDrafts(drafts: ConversationDraft[]): string | undefined {
  return drafts.length === 0 ? undefined : JSON.stringify(drafts);
}

/** The stored drafts without those that are damaged. */
export function parseDrafts(stored: string | undefined): ConversationDraft[] {
  const entries = parseJson(stored);
  const drafts = new Map<string, ConversationDraft>();
  for (const entry of Array.isArray(entries) ? entries : []) {
    const { data: draft } = ConversationDraft.safeParse(entry);
    if (draft === undefined) continue;
    const key = buildDraftKey(draft);
    const known = drafts.get(key);
    if (known === undefined || draft.updatedAt > known.updatedAt) drafts.set(key, draft);
  }
  return newestFirst(drafts.values());
}

export function findDraft(drafts: ConversationDraft[], place: DraftPlace): ConversationDraft | undefined {
  const key = buildDraftKey(place);
  return drafts.find((draft) => buildDraftKey(draft) === key);
}

function removeDraft(drafts: ConversationDraft[], place: DraftPlace): ConversationDraft[] {
  const removed = findDraft(drafts, place);
  return removed === undefined ? drafts : drafts.filter((draft) => draft !== removed);
}

/**
 * Puts a draft first in place of the conversation's older one; a blank text leaves none. Words from several places may be more
 * than one message holds: their writer has to divide them.
 */
export function upsertDraft(
  drafts: ConversationDraft[],
  draft: Omit<ConversationDraft, "updatedAt">,
  now: string,
): ConversationDraft[] {
  const others = removeDraft(drafts, draft);
  if (draft.text.trim() === "") return others;
  return [{ ...draft, updatedAt: now }, ...others];
}

/** The unsent messages that belong into one of the lists, each where its writer will look for it. */
export function listUnsent(
  kind: DraftKind,
  messages: readonly UnsentMessage[],
  organizationId: string,
): UnsentDraft[] {
  return messages
    .filter(({ replyToMessageId }) => (replyToMessageId !== undefined) === (kind === "replies"))
    .map(({ id, text, priority, conversationId, replyToMessageId }) => ({
      id,
      text,
      priority,
      organizationId,
      conversationId: replyToMessageId ?? conversationId,
    }));
}

type UnsentDraft = DraftPlace & Pick<UnsentMessage, "id" | "text" | "priority">;

/** Puts messages that were not sent, as far as is known, back into the drafts, each before what was written after it. */
export function restoreUnsent(
  drafts: ConversationDraft[],
  unsent: readonly UnsentDraft[],
  now: string,
): ConversationDraft[] {
  return unsent.reduceRight((list, { id, text, priority, ...place }) => {
    const later = findDraft(list, place);
    const sentAs = [{ id, text }, ...(later?.sentAs ?? [])];
    const joined = {
      text: joinTexts(text, later?.text ?? ""),
      priority: later?.priority ?? priority,
      sentAs,
    };
    return upsertDraft(list, { ...place, ...joined }, now);
  }, drafts);
}

/** What is left of a draft once some of the messages in it have turned out to be sent. */
export function takeOutSent(
  { text, priority, sentAs = [] }: ConversationDraft,
  isSent: (id: string) => boolean,
): Pick<ConversationDraft, "text" | "priority" | "sentAs"> {
  const rest = sentAs
    .filter(({ id }) => isSent(id))
    .reduce((left, message) => {
      const start = left.indexOf(message.text);
      if (start === -1) return left;
      const parts = [left.slice(0, start), left.slice(start + message.text.length)];
      return parts
        .map((part) => part.replace(/^\n\n|\n\n$/, ""))
        .filter(Boolean)
        .join("\n\n");
    }, text);
  return { text: rest, priority, sentAs: sentAs.filter(({ id }) => !isSent(id)) };
}

/** Takes the conversations that `isOurs` names as one list has them, and all others as the other one does. */
export function mergeDrafts(
  ours: ConversationDraft[],
  theirs: ConversationDraft[],
  isOurs: (key: string) => boolean,
): ConversationDraft[] {
  return newestFirst([
    ...ours.filter((draft) => isOurs(buildDraftKey(draft))),
    ...theirs.filter((draft) => !isOurs(buildDraftKey(draft))),
  ]);
}

/**
 * The drafts of which another tab has stored its own version without having seen ours, with the words of both. Whoever
 * has emptied or sent a draft there meant to.
 */
export function rescueOverwritten(
  ours: ConversationDraft[],
  theirs: ConversationDraft[],
  isWritten: (key: string) => boolean = () => true,
): ConversationDraft[] {
  return theirs.flatMap((draft) => {
    const known = isWritten(buildDraftKey(draft)) ? findDraft(ours, draft) : undefined;
    if (known === undefined || draft.text.includes(known.text)) return [];
    const text = known.text.includes(draft.text) ? known.text : joinTexts(known.text, draft.text);
    return { ...draft, text, sentAs: [...(known.sentAs ?? []), ...(draft.sentAs ?? [])] };
  });
}

/** A draft together with the conversation that it belongs to. */
export interface TeamDraft extends ConversationDraft {
  kind: ConversationType;
  displayName: string;
}

/** The drafts of the current team, also those whose conversations have gone. */
export function listTeamDrafts(drafts: ConversationDraft[], bootstrap: Bootstrap): TeamDraft[] {
  return drafts.flatMap((draft) => {
    if (draft.organizationId !== bootstrap.organization.id) return [];
    const channel = findChannel(bootstrap, draft.conversationId);
    const conversation = channel ?? findDirectMessage(bootstrap, draft.conversationId);
    if (conversation === undefined) return draft.conversation ? { ...draft, ...draft.conversation } : [];
    const { displayName } = conversation;
    return { ...draft, kind: channel ? "channel" : "direct", displayName };
  });
}

/** The conversation whose composer is on screen: none where the person may only read. */
export function getComposedId(state: Pick<WorkspaceState, "team" | "view">): string | undefined {
  const isComposed = state.view.route.kind !== "drafts" && canPostInConversation(state);
  return isComposed ? getOpenConversation(state.view)?.id : undefined;
}

export function listDraftsElsewhere(
  drafts: ConversationDraft[],
  bootstrap: Bootstrap,
  composedId: string | undefined,
): string[] {
  return listTeamDrafts(drafts, bootstrap)
    .map(({ conversationId }) => conversationId)
    .filter((id) => id !== composedId);
}
