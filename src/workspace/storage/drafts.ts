import { readStorageItem, removeStorageItem, writeStorageItem } from "../../lib/storage";
import { type ConversationDraft, formatDrafts, parseDrafts } from "../state/drafts";

// One list for all teams and all tabs of a person.

export const draftsKey = (accountKey: string) => `pellora:conversation-drafts:${accountKey}`;

export function readDrafts(accountKey: string): ConversationDraft[] {
  return parseDrafts(readStorageItem("persistent", draftsKey(accountKey)));
}

/** Tells whether the browser has really stored them. */
export function writeDrafts(accountKey: string, drafts: ConversationDraft[]): boolean {
  const key = draftsKey(accountKey);
  const text = formatDrafts(drafts);
  if (text === undefined) removeStorageItem("persistent", key);
  else writeStorageItem("persistent", key, text);
  return readStorageItem("persistent", key) === text;
}
