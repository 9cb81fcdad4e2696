/*
 * Sends three mails alike in account, subject and time, then follows them until the refused ones
 * are reported. The server's answers are mocked and the clock is fake, so polling moves only when
 * the test advances it.
 */
import { afterEach, expect, test, vi } from "vitest";
import { mailApi } from "../../api/mail";
import type { MailOperation } from "../../contracts/mail";
import { createTestCore } from "../../core/test-core";
import { createMailDraft } from "./create-mail-draft";
import { followSentMails, noteSending } from "./sent-mails";

vi.mock("../../api/mail");

afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

test("two answers of one subject that were refused are both told of, and neither passes for the other", async () => {
  vi.useFakeTimers();
  const core = createTestCore();
  const accountId = "2f1b1c58-5c35-4d2c-9d7a-6f4f4b5f3a10";
  const createdAt = new Date().toISOString();
  const subject = "Re: 회의";
  const operations = ["first", "second", "third"].map(
    (id): MailOperation => ({
      id,
      accountId,
      type: "send",
      status: id === "third" ? "sent" : "failed",
      error: null,
      createdAt,
      subject,
    }),
  );
  const api = vi.mocked(mailApi);
  api.operations.mockResolvedValue({ operations });
  // With no drafts left on the server, each failed mail is compared with other sendings. Only the
  // noted draft ids keep the third, which was sent, from passing for the first or second.
  api.drafts.mockResolvedValue({ drafts: [] });
  for (const { id } of operations) {
    const draft = { ...createMailDraft(accountId), subject };
    noteSending(core.accountKey, draft)(id, draft);
    // Moves the clock so that each mail gets a sentAt of its own.
    await vi.advanceTimersByTimeAsync(1);
  }
  const stop = followSentMails(core);
  await vi.advanceTimersByTimeAsync(100);
  stop();
  // The third was sent and ends without a notice, which leaves two.
  expect(core.state.feedback.notices.map(({ text }) => text)).toEqual(
    Array(2).fill(expect.stringContaining(subject)),
  );
});
