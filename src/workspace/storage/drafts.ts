import { readStorageItem, removeStorageItem, writeStorageItem } from "../../lib/storage";
import { type ConversationDraft, type DraftSlice, formatDrafts, parseDrafts } from "../state/drafts";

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

/** Tells whether the browser has really stored them. */
export function writeDrafts(slice: DraftSlice, accountKey: string, drafts: ConversationDraft[]): boolean {
  const key = buildStorageKey(slice, accountKey);
  const text = formatDrafts(drafts);
  if (text === undefined) removeStorageItem("persistent", key);
  else writeStorageItem("persistent", key, text);
  return readStorageItem("persistent", key) === text;
}
