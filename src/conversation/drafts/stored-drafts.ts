import { readStorageItem, removeStorageItem, writeStorageItem } from "../../lib/storage";
import { type ConversationDraft, type DraftKind, formatDrafts, parseDrafts } from "./draft-list";

// One list each for all teams and all tabs of a person.

const names: Record<DraftKind, string> = {
  conversations: "conversation-drafts",
  replies: "reply-drafts",
};

export const buildStorageKey = (kind: DraftKind, accountKey: string) =>
  `pellora:${names[kind]}:${accountKey}`;

export function readDrafts(kind: DraftKind, accountKey: string): ConversationDraft[] {
  return parseDrafts(readStorageItem("persistent", buildStorageKey(kind, accountKey)));
}

/** Tells whether the browser has really stored them. */
export function writeDrafts(kind: DraftKind, accountKey: string, drafts: ConversationDraft[]): boolean {
  const key = buildStorageKey(kind, accountKey);
  const text = formatDrafts(drafts);
  if (text === undefined) removeStorageItem("persistent", key);
  else writeStorageItem("persistent", key, text);
  return readStorageItem("persistent", key) === text;
}
