import * as z from "zod/mini";
import { MessagePriority } from "../../contracts/messages";
import { parseJson } from "../../lib/parse-json";
import { readStorageItem, removeStorageItem, writeStorageItem } from "../../lib/storage";

// A page that is lost without notice, as phones do with pages out of sight, leaves its messages here to the tab's next one.

const UnsentMessage = z.object({
  id: z.string(),
  conversationId: z.string(),
  replyToMessageId: z.optional(z.string()),
  text: z.string(),
  priority: MessagePriority,
});
export type UnsentMessage = z.infer<typeof UnsentMessage>;

interface Writer {
  accountKey: string;
  organizationId: string;
}

const buildKey = ({ accountKey, organizationId }: Writer) =>
  `pellora:unsent-messages:${accountKey}:${organizationId}`;

export function readUnsentMessages(writer: Writer): UnsentMessage[] {
  return z.array(UnsentMessage).safeParse(parseJson(readStorageItem("tab", buildKey(writer)))).data ?? [];
}

export function writeUnsentMessages(writer: Writer, messages: readonly UnsentMessage[]): void {
  const key = buildKey(writer);
  if (messages.length === 0) removeStorageItem("tab", key);
  else writeStorageItem("tab", key, JSON.stringify(z.array(UnsentMessage).parse(messages)));
}
