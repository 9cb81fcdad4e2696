import * as z from "zod/mini";
import { MessagePriority } from "../../contracts/messages";
import { parseJson } from "../../lib/parse-json";
import { buildDraftsKey, readStorageItem, removeStorageItem, writeStorageItem } from "../../lib/storage";
import { findTabStorage } from "../../lib/tab-storage";
import {
  type ConversationDraft,
  type DraftKind,
  formatDrafts,
  parseDrafts,
  type UnsentMessage,
} from "./draft-list";

// One list each for all teams and all tabs of a person.

export function readDrafts(kind: DraftKind, accountKey: string): ConversationDraft[] {
  return parseDrafts(readStorageItem("persistent", buildDraftsKey(kind, accountKey)));
}

/** Tells whether the browser has really stored them. */
export function writeDrafts(kind: DraftKind, accountKey: string, drafts: ConversationDraft[]): boolean {
  const key = buildDraftsKey(kind, accountKey);
  const text = formatDrafts(drafts);
  if (text === undefined) removeStorageItem("persistent", key);
  else writeStorageItem("persistent", key, text);
  return readStorageItem("persistent", key) === text;
}

// A page that is lost without notice, as phones do with pages out of sight, leaves its messages here to the tab's next one.

const StoredMessages = z.array(
  z.object({
    id: z.string(),
    conversationId: z.string(),
    replyToMessageId: z.optional(z.string()),
    text: z.string(),
    priority: MessagePriority,
  }),
);

interface Writer {
  accountKey: string;
  organizationId: string;
}

const buildKey = ({ accountKey, organizationId }: Writer) =>
  `pellora:unsent-messages:${accountKey}:${organizationId}`;

export function readUnsentMessages(writer: Writer): UnsentMessage[] {
  return StoredMessages.safeParse(parseJson(readStorageItem(findTabStorage(), buildKey(writer)))).data ?? [];
}

export function writeUnsentMessages(writer: Writer, messages: readonly UnsentMessage[]): void {
  const key = buildKey(writer);
  if (messages.length === 0) removeStorageItem(findTabStorage(), key);
  else writeStorageItem(findTabStorage(), key, JSON.stringify(StoredMessages.parse(messages)));
}
