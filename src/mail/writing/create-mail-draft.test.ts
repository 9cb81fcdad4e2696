/*
 * Checks whom a draft is addressed to and which subject it gets, for answers and forwarded mails.
 * Each row changes some fields of one shared source mail, and the account's own address is the
 * same throughout.
 */
import { expect, test } from "vitest";
import type { MailAddress } from "../../contracts/mail";
import { createMailDraft, type MailDraftMode } from "./create-mail-draft";

const at = (...names: string[]): MailAddress[] =>
  names.map((name) => ({ name, email: `${name}@haeon.example` }));

/**
 * The capitals in ME and Lee show that addresses are compared without regard to case. For
 * reply-all, min is already in To, ME is the person, and Lee repeats lee, so Cc keeps lee and han;
 * the last entry has no valid address and drops out.
 */
const source = {
  id: "2f1b1c58-5c35-4d2c-9d7a-6f4f4b5f3a10",
  subject: "일정",
  from: at("min"),
  to: at("ME", "lee", "min"),
  cc: [...at("Lee", "han"), { name: "", email: "no address" }],
  replyTo: [],
};

// Columns: title, mode, changed fields, names in To, names in Cc, subject. A name of 161
// characters is refused, so its address is tried again with an empty name and the row expects one
// nameless recipient.
test.each<[string, MailDraftMode, object, string[], string[], string]>([
  ["the sender", "reply", {}, ["min"], [], "Re: 일정"],
  ["where the sender wants it", "reply", { replyTo: at("desk") }, ["desk"], [], "Re: 일정"],
  ["everybody once and nobody twice", "reply-all", {}, ["min"], ["lee", "han"], "Re: 일정"],
  ["those who got the person's own mail", "reply", { from: at("me") }, ["lee", "min"], [], "Re: 일정"],
  [
    "a sender whose name is too long",
    "reply",
    { from: [{ name: "x".repeat(161), email: "min@haeon.example" }] },
    [""],
    [],
    "Re: 일정",
  ],
  [
    "nobody instead of a sender without an address",
    "reply",
    { from: [{ name: "min", email: "min" }] },
    [],
    [],
    "Re: 일정",
  ],
  ["under the same subject", "reply", { subject: "RE: 일정" }, ["min"], [], "RE: 일정"],
  ["in one line of a length that can be sent", "reply", { subject: "a\r\nb" }, ["min"], [], "Re: a b"],
  ["nobody yet with a forwarded mail", "forward", { subject: "Fwd: 일정" }, [], [], "Fwd: Fwd: 일정"],
])("a draft is addressed to %s", (_, mode, change, to, cc, subject) => {
  const draft = createMailDraft("account", mode, { ...source, ...change }, "me@haeon.example");
  const names = (addresses: MailAddress[]) => addresses.map(({ name }) => name);
  expect([names(draft.to), names(draft.cc), draft.subject]).toEqual([to, cc, subject]);
});

test("no subject is longer than a mail can bear", () => {
  const subject = "가".repeat(998);
  // With "Fwd: " in front the subject would have 1003 characters, so it has to be cut back to 998.
  expect(createMailDraft("account", "forward", { ...source, subject }).subject).toHaveLength(998);
});
