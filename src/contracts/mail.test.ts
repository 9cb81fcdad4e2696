/*
 * Checks the mail schemas from three sides: what they accept and how they change it, what they
 * refuse and with which message, and how they read answers of servers of another age. The small
 * valid records at the top are spread into the cases, so each refused case differs from a valid
 * one in a single detail.
 */
import { expect, test } from "vitest";
import * as z from "zod/mini";
import {
  ImapAccountRequest,
  MailAccount,
  MailActionRequest,
  MailAiResult,
  MailDraft,
  MailRecipient,
  MailThreadQuery,
} from "./mail";

/**
 * `z.uuid()` also checks the version and variant digits, so a replacement has to be a well-formed
 * UUID.
 */
const id = "0b8f6c1e-54a5-4a0c-9f0e-2f6f5a7c1d11";
/**
 * The spaces around the password are there on purpose, like those around the name below: the name
 * loses them, while the password must keep them.
 */
const server = { host: "imap.example.com", port: 993, security: "tls", username: "me", password: " 비밀 " };
const account = { email: "me@example.com", name: " 나 ", imap: server, smtp: server };
const action = { accountId: id, messageIds: [id] };
const result = { text: " 요약 ", modelId: "m", sourceId: id, truncated: false };

// An empty `labels` list passes because the rule asks only that the list is there; with the action
// "labels" it means that no label remains. The last row shows both defaults of a query filled in
// from an empty object.
test.each<[string, z.core.$ZodType, unknown, unknown]>([
  ["a password as it was typed", ImapAccountRequest, account, { ...account, name: "나" }],
  ["a name of spaces", MailRecipient, { name: "  ", email: "a@b.kr" }, { name: "", email: "a@b.kr" }],
  ["no labels at all", MailActionRequest, { ...action, action: "labels", labels: [] }, expect.anything()],
  ["an answer of the assistant", MailAiResult, result, { ...result, text: "요약" }],
  ["the inbox where no folder is named", MailThreadQuery, {}, { folder: "inbox", q: "" }],
])("takes %s", (_, record, value, expected) => {
  expect(z.parse(record, value)).toEqual(expected);
});

// The fourth value is the expected message; rows without one check only the refusal. "move" needs
// a folder, and both label actions need a list, which the schema recognises by the ending
// "labels".
test.each<[string, z.core.$ZodType, unknown, string?]>([
  ["a host with a space", ImapAccountRequest, { ...account, imap: { ...server, host: "imap example" } }],
  ["a host with an underscore", ImapAccountRequest, { ...account, smtp: { ...server, host: "a_b.kr" } }],
  ["port 0", ImapAccountRequest, { ...account, imap: { ...server, port: 0 } }],
  [
    "a name over two lines",
    MailRecipient,
    { name: "a\nBcc: b", email: "a@b.kr" },
    "줄바꿈은 사용할 수 없습니다.",
  ],
  ["a name of 161 characters", MailRecipient, { name: "a".repeat(161), email: "a@b.kr" }],
  ["a move to nowhere", MailActionRequest, { ...action, action: "move" }, "이동할 폴더를 선택하세요."],
  ["a move to a folder without a name", MailActionRequest, { ...action, action: "move", folder: "" }],
  ["labels without any list", MailActionRequest, { ...action, action: "add-labels" }, "라벨을 선택하세요."],
  ["an empty answer", MailAiResult, { ...result, text: "  " }],
  ["an answer that says more than it may", MailAiResult, { ...result, reasoning: "…" }],
])("refuses %s", (_, record, value, message) => {
  const { success, error } = z.safeParse(record, value);
  expect(success).toBe(false);
  // The whole list of messages is compared, so a second complaint about the same input would fail
  // the test too.
  if (message) expect(error?.issues.map((issue) => issue.message)).toEqual([message]);
});

// An older answer lacks fields, which defaults must fill; a newer one has fields unknown here,
// which must be dropped without an error.
test("reads what older and newer servers answer", () => {
  const old = {
    provider: "imap",
    email: "",
    name: "",
    status: "ready",
    error: null,
    syncedAt: null,
    folders: [],
  };
  // `notifications` is added because it has no default: without it the parse would throw. The
  // empty `email` passes, since the account record does not check its form.
  expect(z.parse(MailAccount, { id, ...old, notifications: true })).toMatchObject({
    historyDays: 30,
    contentSync: { total: 0, saved: 0, failed: 0 },
  });
  const draft = {
    id,
    accountId: id,
    revision: 1,
    mode: "new",
    sourceId: null,
    to: [],
    cc: [],
    subject: "",
    text: "",
  };
  const saved = { ...draft, attachmentIds: [], updatedAt: "2026-03-02T03:00:00Z" };
  // `MailDraftSave` refuses unknown keys, but `MailDraft` merges it with a plain object, and
  // `z.merge` takes the handling of unknown keys from the second one. So `scheduledAt` vanishes;
  // were the merged schema strict, this parse would throw.
  expect(z.parse(MailDraft, { ...saved, scheduledAt: null })).toEqual(saved);
});
