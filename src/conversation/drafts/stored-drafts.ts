import { readStorageItem, removeStorageItem, writeStorageItem } from "../../lib/storage";
import {
  buildDraftKey,
  type ConversationDraft,
  type DraftSlice,
  type DraftState,
  formatDrafts,
  listUnsent,
  parseDrafts,
  restoreUnsent,
} from "./draft-list";
import { readUnsentMessages } from "./unsent-messages";

// One list each for all teams and all tabs of a person.

const names: Record<DraftSlice, string> = {
  drafts: "conversation-drafts",
  replyDrafts: "reply-drafts",
};

export const buildStorageKey = (slice: DraftSlice, accountKey: string) =>
  `pellora:${names[slice]}:${accountKey}`;

export function readDrafts(slice: DraftSlice, accountKey: string): ConversationDraft[] {
  return parseDrafts(readStorageItem("persistent", buildStorageKey(slice, accountKey)));
}

/** What a workspace begins with: the stored drafts, and the messages that the tab's last page was lost with. */
export function readDraftState(slice: DraftSlice, accountKey: string, organizationId: string): DraftState {
  const messages = readUnsentMessages({ accountKey, organizationId });
  const unsent = listUnsent(slice, messages, organizationId);
  return {
    list: restoreUnsent(readDrafts(slice, accountKey), unsent, new Date().toISOString()),
    unsaved: new Set(unsent.map(buildDraftKey)),
  };
}

/** Tells whether the browser has really stored them. */
export function writeDrafts(slice: DraftSlice, accountKey: string, drafts: ConversationDraft[]): boolean {
  const key = buildStorageKey(slice, accountKey);
  const text = formatDrafts(drafts);
  if (text === undefined) removeStorageItem("persistent", key);
  else writeStorageItem("persistent", key, text);
  return readStorageItem("persistent", key) === text;
}
