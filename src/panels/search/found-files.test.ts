import { expect, test } from "vitest";
import type { Attachment } from "../../contracts/attachments";
import type { Message } from "../../contracts/messages";
import { anAttachment } from "../../core/test-core";
import { mergeFoundFiles } from "./found-files";

const conversation = { id: "general", displayName: "전체", kind: "channel" } as const;

const message = (text: string, ...attachments: Attachment[]): Message => ({
  id: text,
  organizationId: "team",
  channelId: "general",
  author: { id: "user", displayName: "이하은", kind: "human" },
  clientMessageId: text,
  priority: "standard",
  text,
  attachments,
  reactions: [],
  mentions: [],
  groupMentions: [],
  sequence: 1,
  createdAt: "2026-03-02T01:00:00Z",
  editedAt: null,
});

test("the files of found messages follow the found files, each once", () => {
  const both = anAttachment("both");
  const hit = {
    attachment: both,
    conversation,
    message: message("a", both),
    locationLabel: "3쪽",
    excerpt: "…",
  };
  const found = mergeFoundFiles(
    [hit],
    [
      { type: "direct", conversation: { ...conversation, kind: "direct" } },
      { type: "message", conversation, message: message("회의록입니다", both, anAttachment("more")) },
      { type: "message", conversation, message: message("", anAttachment("bare")) },
    ],
  );
  expect(found.map(({ attachment, excerpt }) => [attachment.id, excerpt])).toEqual([
    ["both", "…"],
    ["more", "회의록입니다"],
    ["bare", "bare.pdf"],
  ]);
});
