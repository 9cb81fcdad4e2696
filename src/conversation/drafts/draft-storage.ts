import type { Core } from "../../core/core";
import { getThreadRootId, type ViewState } from "../../core/navigation/view";
import { buildDraftKey, type DraftSlice, listUnsent, mergeDrafts, restoreUnsent } from "./draft-list";
import { readDrafts, writeDrafts } from "./stored-drafts";
import { writeUnsentMessages } from "./unsent-messages";

export const draftSlices: readonly DraftSlice[] = ["drafts", "replyDrafts"];

/** Whose draft stands in a composer here. */
export const getHeldId = (view: ViewState, slice: DraftSlice): string | undefined =>
  slice === "drafts" ? view.conversation?.id : getThreadRootId(view);

export function buildHeldKey({ state, organizationId }: Core, slice: DraftSlice): string | undefined {
  const conversationId = getHeldId(state.view, slice);
  return conversationId && buildDraftKey({ organizationId, conversationId });
}

/** Stores the drafts that have changed here and leaves the others to the tabs that write them. */
export function saveDrafts(core: Core): boolean {
  return draftSlices.map((slice) => saveSlice(core, slice)).every(Boolean);
}

function saveSlice(core: Core, slice: DraftSlice): boolean {
  const { list, unsaved } = core.state[slice];
  if (unsaved.size === 0) return true;
  const drafts = mergeDrafts(list, readDrafts(slice, core.accountKey), (key) => unsaved.has(key));
  if (!writeDrafts(slice, core.accountKey, drafts)) return false;
  core.patch(slice, { unsaved: new Set() });
  return true;
}

// In the Android app the composer keeps its text until the message has been sent.
export const listPending = ({ nativeWeb, state }: Core) => (nativeWeb ? [] : state.sending.pending);

/**
 * Stores all that would go with the page: the drafts, and the texts of messages that have not been sent. The
 * latter stay out of this workspace's own lists, for it may live on: then they are still on their way.
 */
export function saveBeforeLeaving(core: Core): void {
  const areStored = draftSlices.map((slice) => {
    const unsent = listUnsent(slice, listPending(core), core.organizationId);
    const ours = new Set([...core.state[slice].unsaved, ...unsent.map(buildDraftKey)]);
    if (ours.size === 0) return true;
    const stored = readDrafts(slice, core.accountKey);
    const drafts = mergeDrafts(core.state[slice].list, stored, (key) => ours.has(key));
    return writeDrafts(slice, core.accountKey, restoreUnsent(drafts, unsent, new Date().toISOString()));
  });
  if (areStored.every(Boolean)) writeUnsentMessages(core, []);
}

/** The browser has kept the page after all, and with it the messages on their way: they are no drafts. */
export function takeBackUnsent(core: Core): void {
  writeUnsentMessages(core, listPending(core));
  for (const slice of draftSlices) {
    const unsent = listUnsent(slice, listPending(core), core.organizationId);
    core.patch(slice, ({ unsaved }) => ({ unsaved: new Set([...unsaved, ...unsent.map(buildDraftKey)]) }));
  }
}

/**
 * Takes over what other tabs have stored, except for what changed here since and what composers here hold: nothing
 * that somebody can see in a composer may go because another tab knew less.
 */
export function followOtherTabs(core: Core): void {
  for (const slice of draftSlices) {
    const stored = readDrafts(slice, core.accountKey);
    const held = buildHeldKey(core, slice);
    core.patch(slice, ({ list, unsaved }) => ({
      list: mergeDrafts(list, stored, (key) => key === held || unsaved.has(key)),
    }));
  }
}
