/*
 * Checks that the report set by `fetchNewMail` stays until the sync time of each account asked for
 * has changed.
 */
import { expect, test, vi } from "vitest";
import { mailApi } from "../../api/mail";
import { createTestCore } from "../../core/test-core";
import { noteMail } from "../mail-state";
import { anAccount } from "../test-mails";
import { fetchNewMail } from "./follow-operations";
import { mailbox } from "./mailbox";

vi.mock("../../api/mail");

test("a look for new mail says that it is under way until the accounts have been looked at", async () => {
  const core = createTestCore({}, "/mail");
  const accounts = ["work", "home"].map((id) => ({ ...anAccount, id, syncedAt: "before" }));
  await fetchNewMail(core, accounts);
  expect(vi.mocked(mailApi.sync).mock.calls).toEqual([["work"], ["home"]]);
  // Only "work" has a new `syncedAt` here. "home" still has "before", the value that
  // `fetchNewMail` was given, so the report must stay.
  noteMail(core, {
    accounts: accounts.map((one, place) => (place === 0 ? { ...one, syncedAt: "now" } : one)),
  });
  expect(mailbox.get(core).report).toBeDefined();
  noteMail(core, { accounts: accounts.map((one) => ({ ...one, syncedAt: "now" })) });
  expect(mailbox.get(core).report).toBeUndefined();
});
