/*
 * Checks how accounts and folders get names that can be told apart. Labels depend on the whole
 * list, so each case hands over all its accounts or folders together.
 */
import { expect, test } from "vitest";
import type { MailAccount } from "../../contracts/mail";
import { anAccount } from "../test-mails";
import { mailAccountLabel, mailFolderName } from "./folders";

const account = (id: string, provider: MailAccount["provider"], name: string, email = anAccount.email) => ({
  ...anAccount,
  id,
  provider,
  name,
  email,
});

// In the first case spaces are trimmed, and a name that equals the address but for case, or is
// blank, leaves the address alone. In the last, two Gmail accounts share a name and are numbered
// by their place in the list, while the single IMAP one needs only its provider.
test.each<[string, ReturnType<typeof account>[], string[]]>([
  [
    "by name and address, each once",
    [
      account("a", "imap", " 업무 "),
      account("b", "imap", "ME@haeon.example"),
      account("c", "google", " ", "me@a.b"),
    ],
    ["업무 · me@haeon.example", "me@haeon.example", "me@a.b"],
  ],
  [
    "by provider where the rest is the same",
    [account("a", "google", "업무"), account("b", "imap", "업무"), account("c", "imap", "업무", "other@a.b")],
    ["업무 · me@haeon.example (Gmail)", "업무 · me@haeon.example (IMAP)", "업무 · other@a.b"],
  ],
  [
    "by number where that is the same, too",
    [account("a", "google", "업무"), account("b", "google", "업무"), account("c", "imap", "업무")],
    [
      "업무 · me@haeon.example (Gmail 1)",
      "업무 · me@haeon.example (Gmail 2)",
      "업무 · me@haeon.example (IMAP)",
    ],
  ],
])("accounts are told apart %s", (_, accounts, labels) => {
  expect(accounts.map((one) => mailAccountLabel(one, accounts))).toEqual(labels);
});

test("folders of one name show where they lie", () => {
  const folders = [
    ["고객사/계약", "계약"],
    ["공급사/계약", "계약"],
    ["공급사", "공급사"],
  ].map(([id = "", name = ""]) => {
    return { id, name, kind: "custom" as const, delimiter: "/", unread: 0, selectable: true };
  });
  // Two folders are called "계약", so their ids, which hold the path, are shown; "공급사" has no
  // namesake and keeps its name.
  expect(folders.map((folder) => mailFolderName(folder, { provider: "imap", folders }))).toEqual([
    "고객사/계약",
    "공급사/계약",
    "공급사",
  ]);
});
