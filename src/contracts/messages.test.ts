import { expect, test } from "vitest";
import { normalizeAiSummaryOverview } from "./attachments";
import { Message, SendMessageRequest } from "./messages";
import { Reaction, ReactionEmoji } from "./reactions";

const uuid = "7c9e6679-7425-40de-944b-e07fc1f90ae7";
const attachment = {
  id: "file",
  fileName: "plan.pdf",
  contentType: "application/pdf",
  sizeBytes: 1,
  url: "/api/v1/attachments/file",
};
const message = {
  id: "message",
  organizationId: "team",
  channelId: "general",
  author: { id: "kim", displayName: "Kim", kind: "human" },
  clientMessageId: uuid,
  text: "",
  sequence: 1,
  createdAt: "2026-02-28T09:00:00Z",
};
const reaction = { emoji: "👍", count: 1, reactedByMe: true };
const customReaction = { ...reaction, emoji: `custom:${uuid}` };
const customEmoji = { id: uuid, name: "party" };
const refused = expect.any(String);

test.each([
  {
    record: Message,
    body: { ...message, attachments: [attachment] },
    outcome: {
      ...message,
      priority: "standard",
      attachments: [{ ...attachment, securityScanStatus: "not_required" }],
      mentions: [],
      groupMentions: [],
      editedAt: null,
    },
  },
  { record: Message, body: message, outcome: "A message requires text or an attachment" },
  {
    record: Message,
    body: { ...message, attachments: [{ ...attachment, url: "https://files.example.com/file" }] },
    outcome: refused,
  },
  {
    record: SendMessageRequest,
    body: { clientMessageId: uuid, text: " \n" },
    outcome: "A message requires text or an attachment",
  },
  {
    record: SendMessageRequest,
    body: { clientMessageId: uuid, text: ` ${"x".repeat(16_000)} ` },
    outcome: expect.objectContaining({ text: "x".repeat(16_000), attachmentIds: [] }),
  },
  { record: Reaction, body: reaction, outcome: reaction },
  {
    record: Reaction,
    body: { ...reaction, customEmoji },
    outcome: "Unicode reactions cannot carry custom metadata",
  },
  {
    record: Reaction,
    body: { ...customReaction, customEmoji },
    outcome: { ...customReaction, customEmoji },
  },
  { record: Reaction, body: customReaction, outcome: "Custom reaction metadata is missing" },
  {
    record: Reaction,
    body: { ...customReaction, customEmoji: { ...customEmoji, id: uuid.replace("7", "8") } },
    outcome: "Custom reaction metadata is missing",
  },
  {
    record: Reaction,
    body: { ...reaction, emoji: `custom:${uuid.toUpperCase()}` },
    outcome: "Custom reaction identifier is invalid",
  },
  { record: ReactionEmoji, body: "👩🏽‍🚀", outcome: "👩🏽‍🚀" },
  { record: ReactionEmoji, body: "🇰🇷", outcome: "🇰🇷" },
  { record: ReactionEmoji, body: "👍\t👍", outcome: "Reaction contains control characters" },
  {
    record: ReactionEmoji,
    body: "ok",
    outcome: "Reaction must contain emoji or a custom emoji identifier",
  },
])("$body → $outcome", ({ record, body, outcome }) => {
  const { data, error } = record.safeParse(body);
  expect(error?.issues[0]?.message ?? data).toEqual(outcome);
});

test.each([
  ["김하나님이 올린 파일에는 3월 일정이 있습니다.", 0, "3월 일정이 있습니다."],
  ["결과입니다. 김하나님이 올린 파일", 0, "결과입니다. 김하나님이 올린 파일"],
  ["  ", 3, "요약 없음"],
  ["내용 없음.", 0, "요약 없음"],
  ["내용 없음.", 2, "내용 없음."],
  ["별도의\n설명이나 정보는 확인되지 않습니다.", 0, "요약 없음"],
  ["김하나님이 올린 이미지는 짧은 문구만 포함합니다.", 0, "요약 없음"],
  ["이 파일에는 내용이 없습니다.", 0, "요약 없음"],
  ["요약할 만한 정보가 없습니다.", 0, "요약 없음"],
  ["내용이 없는 셀을 지운 파일입니다.", 0, "내용이 없는 셀을 지운 파일입니다."],
])("the overview %j with %i insights reads %j", (text, insightCount, overview) => {
  expect(normalizeAiSummaryOverview(text, insightCount)).toBe(overview);
});
