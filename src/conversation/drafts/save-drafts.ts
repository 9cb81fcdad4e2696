import type { Core } from "../../core/core";
import { getThreadRootId, type ViewState } from "../../core/navigation/view";
import {
  buildDraftKey,
  type ConversationDraft,
  type DraftKind,
  draftKinds,
  findDraft,
  listUnsent,
  mergeDrafts,
  rescueOverwritten,
  restoreUnsent,
} from "./draft-list";
import { changeDrafts, type DraftList, draftLists } from "./draft-state";
import { readDrafts, writeDrafts, writeUnsentMessages } from "./stored-drafts";

// Keeps this tab's drafts in step with those that the browser has stored for all tabs.

/** The conversation whose draft stands in a composer here. */
export function findHeldKey(
  { state, organizationId }: Core,
  kind: DraftKind,
  view: ViewState = state.view,
): string | undefined {
  const conversationId = kind === "replies" ? getThreadRootId(view) : view.conversation?.id;
  return conversationId && buildDraftKey({ organizationId, conversationId });
}

/** What this tab has covered and no other one has written over since: whoever did looks after their own words. */
function listCovered({ covered, seen }: DraftList, stored: ConversationDraft[]): ConversationDraft[] {
  return covered.filter((draft) => findDraft(stored, draft)?.updatedAt === findDraft(seen, draft)?.updatedAt);
}

/** Puts our version of some drafts in the place of the stored ones, and keeps the words that nobody has seen here. */
function coverStored(
  ours: DraftList,
  stored: ConversationDraft[],
  isOurs: (key: string) => boolean,
): Pick<DraftList, "covered"> & { drafts: ConversationDraft[] } {
  const { list, seen } = ours;
  const unseen = stored.filter((draft) => {
    const isKnown =
      findDraft(seen, draft)?.text === draft.text || findDraft(list, draft)?.text.includes(draft.text);
    return isOurs(buildDraftKey(draft)) && !isKnown;
  });
  const covered = [...unseen, ...listCovered(ours, stored).filter((draft) => !findDraft(unseen, draft))];
  // The new time tells the tab that wrote them that ours have gone.
  const updatedAt = new Date().toISOString();
  const uncovered = covered
    .filter((draft) => !findDraft(list, draft))
    .map((draft) => ({ ...draft, updatedAt }));
  return {
    drafts: mergeDrafts([...list, ...uncovered], stored, isOurs),
    covered: covered.filter((draft) => findDraft(list, draft)),
  };
}

/** Stores the drafts that have changed here and leaves the others to the tabs that write them. */
export function saveDrafts(core: Core): boolean {
  const areStored = draftKinds.map((kind) => {
    const ours = draftLists[kind].get(core);
    const { list, unsaved, seen } = ours;
    if (unsaved.size === 0) return true;
    const isOurs = (key: string) => unsaved.has(key);
    const { drafts, covered } = coverStored(ours, readDrafts(kind, core.accountKey), isOurs);
    if (!writeDrafts(kind, core.accountKey, drafts)) return false;
    draftLists[kind].patch(core, { unsaved: new Set(), seen: mergeDrafts(list, seen, isOurs), covered });
    return true;
  });
  return areStored.every(Boolean);
}

/**
 * Stores all that would go with the page: the drafts, and the texts of messages that have not been sent. The
 * latter stay out of this workspace's own lists, for it may live on: then they are still on their way.
 */
export function saveBeforeLeaving(core: Core): void {
  const areStored = draftKinds.map((kind) => {
    const ours = draftLists[kind].get(core);
    const { list, unsaved, written, seen } = ours;
    const unsent = listUnsent(kind, core.state.sending.pending, core.organizationId);
    const changed = new Set([...unsaved, ...unsent.map(buildDraftKey)]);
    const isChanged = (key: string) => changed.has(key);
    const { drafts, covered } = coverStored(ours, readDrafts(kind, core.accountKey), isChanged);
    const rescued = [
      ...rescueOverwritten(list, drafts, (key) => written.has(key) && !isChanged(key)),
      ...rescueOverwritten(covered, drafts),
    ];
    if (changed.size === 0 && rescued.length === 0) return true;
    const left = restoreUnsent(putDrafts(drafts, rescued), unsent, new Date().toISOString());
    draftLists[kind].patch(core, { seen: mergeDrafts(left, seen, isChanged) });
    return writeDrafts(kind, core.accountKey, left);
  });
  if (areStored.every(Boolean)) writeUnsentMessages(core, []);
}

/** The browser has kept the page after all, and with it the messages on their way: they are no drafts. */
export function takeBackUnsent(core: Core): void {
  writeUnsentMessages(core, core.state.sending.pending);
  for (const kind of draftKinds) {
    const unsent = listUnsent(kind, core.state.sending.pending, core.organizationId);
    changeDrafts(core, kind, draftLists[kind].get(core).list, unsent.map(buildDraftKey));
  }
}

/**
 * Takes over what other tabs have stored, except for what changed here since and what composers here hold: nothing
 * that somebody can see in a composer may go because another tab knew less. One that knew more is followed.
 */
export function followOtherTabs(core: Core): void {
  for (const kind of draftKinds) {
    const ours = draftLists[kind].get(core);
    const { list, unsaved, written, seen } = ours;
    const stored = readDrafts(kind, core.accountKey);
    const held = findHeldKey(core, kind);
    const isHeld = (key: string) => key === held && !isContinued(key, list, stored);
    const isOurs = (key: string) => unsaved.has(key) || isHeld(key);
    const covered = listCovered(ours, stored);
    const isLeft = (key: string) => key !== held && !unsaved.has(key);
    const rescued = [
      ...rescueOverwritten(list, stored, (key) => written.has(key) && !isOurs(key)),
      ...rescueOverwritten(covered, stored, isLeft),
    ];
    draftLists[kind].patch(core, {
      written: new Set([...written].filter(isOurs)),
      seen: mergeDrafts(seen, stored, isOurs),
      covered: covered.filter((draft) => !isLeft(buildDraftKey(draft))),
    });
    changeDrafts(
      core,
      kind,
      putDrafts(mergeDrafts(list, stored, isOurs), rescued),
      rescued.map(buildDraftKey),
    );
  }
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
