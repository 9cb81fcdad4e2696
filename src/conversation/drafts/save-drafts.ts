import type { Core } from "../../core/core";
import type { ViewState } from "../../core/navigation/view";
import { getThreadRootId } from "../../core/navigation/view";
import {
  buildDraftKey,
  type ConversationDraft,
  type DraftKind,
  draftKinds,
  findDraft,
  listUnsent,
  mergeDrafts,
  parseDrafts,
  rescueOverwritten,
  restoreUnsent,
} from "./draft-list";
import { changeDrafts, draftLists } from "./draft-state";
import { readDrafts, writeDrafts, writeUnsentMessages } from "./stored-drafts";

// In step with what the browser has stored for all tabs

/** The conversation whose draft stands in a composer here. */
export function findHeldKey(
  { state, organizationId }: Core,
  kind: DraftKind,
  view: ViewState = state.view,
): string | undefined {
  const conversationId = kind === "replies" ? getThreadRootId(view) : view.conversation?.id;
  return conversationId && buildDraftKey({ organizationId, conversationId });
}

/** Stores the drafts that have changed here and leaves the others to the tabs that write them. */
export function saveDrafts(core: Core): boolean {
  const areStored = draftKinds.map((kind) => {
    const { list, unsaved } = draftLists[kind].get(core);
    if (unsaved.size === 0) return true;
    const drafts = mergeDrafts(list, readDrafts(kind, core.accountKey), (key) => unsaved.has(key));
    if (!writeDrafts(kind, core.accountKey, drafts)) return false;
    draftLists[kind].patch(core, { unsaved: new Set() });
    return true;
  });
  return areStored.every(Boolean);
}

// Before an outbox the composer keeps its text until the message has been taken.
export const listPending = ({ outbox, state }: Core) => (outbox ? [] : state.sending.pending);

/**
 * Stores all that would go with the page: the drafts, and the texts of messages that have not been sent. The
 * latter stay out of this workspace's own lists, for it may live on: then they are still on their way.
 */
export function saveBeforeLeaving(core: Core): void {
  const areStored = draftKinds.map((kind) => {
    const { list, unsaved, written } = draftLists[kind].get(core);
    const stored = readDrafts(kind, core.accountKey);
    const unsent = listUnsent(kind, listPending(core), core.organizationId);
    const ours = new Set([...unsaved, ...unsent.map(buildDraftKey)]);
    const rescued = rescueOverwritten(list, stored, (key) => written.has(key) && !ours.has(key));
    if (ours.size === 0 && rescued.length === 0) return true;
    const drafts = putDrafts(
      mergeDrafts(list, stored, (key) => ours.has(key)),
      rescued,
    );
    return writeDrafts(kind, core.accountKey, restoreUnsent(drafts, unsent, new Date().toISOString()));
  });
  if (areStored.every(Boolean)) writeUnsentMessages(core, []);
}

/** The browser has kept the page after all, and with it the messages on their way: they are no drafts. */
export function takeBackUnsent(core: Core): void {
  writeUnsentMessages(core, listPending(core));
  for (const kind of draftKinds) {
    const unsent = listUnsent(kind, listPending(core), core.organizationId);
    changeDrafts(core, kind, draftLists[kind].get(core).list, unsent.map(buildDraftKey));
  }
}

/**
 * Takes over what other tabs have stored, except for what changed here since and what composers here hold: nothing
 * that somebody can see in a composer may go because another tab knew less. One that knew more is followed.
 */
export function followOtherTabs(core: Core): void {
  for (const kind of draftKinds) {
    const { list, unsaved, written } = draftLists[kind].get(core);
    const stored = readDrafts(kind, core.accountKey);
    const held = findHeldKey(core, kind);
    const isHeld = (key: string) => key === held && !isContinued(key, list, stored);
    const isOurs = (key: string) => unsaved.has(key) || isHeld(key);
    const rescued = rescueOverwritten(list, stored, (key) => written.has(key) && !isOurs(key));
    draftLists[kind].patch(core, { written: new Set([...written].filter(isOurs)) });
    changeDrafts(
      core,
      kind,
      putDrafts(mergeDrafts(list, stored, isOurs), rescued),
      rescued.map(buildDraftKey),
    );
  }
}

/**
 * Another tab has sent or emptied its own draft for the conversation that is open here, too. Words that it never knew
 * stay: they stand in this composer and are stored again.
 */
export function keepUnknownDraft(core: Core, kind: DraftKind, storedBefore: string | null): void {
  const { list, written } = draftLists[kind].get(core);
  const held = findHeldKey(core, kind);
  const find = (drafts: ConversationDraft[]) => drafts.find((draft) => buildDraftKey(draft) === held);
  const [ours, theirs] = [find(list), find(parseDrafts(storedBefore ?? undefined))];
  if (held === undefined || !written.has(held) || !ours || !theirs || theirs.text === ours.text) return;
  if (!find(readDrafts(kind, core.accountKey))) changeDrafts(core, kind, list, [held]);
}

/** Whether another tab has only added to a draft. */
function isContinued(key: string, ours: ConversationDraft[], theirs: ConversationDraft[]): boolean {
  const find = (drafts: ConversationDraft[]) => drafts.find((draft) => buildDraftKey(draft) === key)?.text;
  const text = find(ours);
  return text !== undefined && (find(theirs)?.includes(text) ?? false);
}

function putDrafts(drafts: ConversationDraft[], changed: ConversationDraft[]): ConversationDraft[] {
  return drafts.map((draft) => findDraft(changed, draft) ?? draft);
}
