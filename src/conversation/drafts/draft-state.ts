import type { Core } from "../../core/core";
import { FeatureState } from "../../core/feature-state";
import {
  buildDraftKey,
  type ConversationDraft,
  type DraftKind,
  draftKinds,
  listUnsent,
  restoreUnsent,
} from "./draft-list";
import { readDrafts, readUnsentMessages } from "./stored-drafts";

export interface DraftList {
  /** All teams' drafts, newest first, at most one for a conversation. */
  list: ConversationDraft[];
  /** The conversations whose drafts have changed here since they were last stored. */
  unsaved: ReadonlySet<string>;
  /** Those whose drafts were written here, and not taken over from another tab. */
  written: ReadonlySet<string>;
  /** The stored drafts that have been seen here. */
  seen: ConversationDraft[];
  /** What other tabs had stored, unseen here, when ours took its place: it comes back once ours has gone. */
  covered: ConversationDraft[];
}

/** The stored drafts, and the messages that the tab's last page was lost with. */
function readDraftList(core: Core, kind: DraftKind): DraftList {
  const unsent = listUnsent(kind, readUnsentMessages(core), core.organizationId);
  const keys = new Set(unsent.map(buildDraftKey));
  const seen = readDrafts(kind, core.accountKey);
  return {
    list: restoreUnsent(seen, unsent, new Date().toISOString()),
    unsaved: keys,
    written: keys,
    seen,
    covered: [],
  };
}

export const draftLists: Readonly<Record<DraftKind, FeatureState<DraftList>>> = {
  conversations: new FeatureState((core) => readDraftList(core, "conversations")),
  replies: new FeatureState((core) => readDraftList(core, "replies")),
};

/** Puts another list in the place of one, in which the drafts of some conversations have changed. */
export function changeDrafts(
  core: Core,
  kind: DraftKind,
  list: ConversationDraft[],
  keys: Iterable<string>,
): void {
  draftLists[kind].patch(core, ({ unsaved, written }) => ({
    list,
    unsaved: new Set([...unsaved, ...keys]),
    written: new Set([...written, ...keys]),
  }));
}

/** Runs the effect after every change of either list. */
export function watchDrafts(core: Core, effect: (kind: DraftKind) => void): () => void {
  const stops = draftKinds.map((kind) => draftLists[kind].store(core).subscribe(() => effect(kind)));
  return () => {
    for (const stop of stops) stop();
  };
}
