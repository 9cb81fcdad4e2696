import { beforeEach, expect, test, vi } from "vitest";
import { mailApi } from "../../api/mail";
import type { MailMessage } from "../../contracts/mail";
import type { Core } from "../../core/core";
import { createTestCore } from "../../core/test-core";
import { mailbox } from "../mailbox/mailbox";
import { aMail } from "../test-mails";
import { findAnsweredMail, markSeenMailRead, noteSeenMails } from "./thread";

vi.mock("../../api/mail");

const action = vi.mocked(mailApi.action);
let core: Core;

/** The mails of the open conversation as another look at it brings them. */
async function load(ids: string[], change: Partial<MailMessage> = {}) {
  mailbox.patch(core, { messages: ids.map((id) => aMail(id, change)) });
  await new Promise((resolve) => setTimeout(resolve));
}

const listMarked = () => action.mock.calls.map(([{ messageIds }]) => messageIds);

beforeEach(() => {
  action.mockReset();
  core = createTestCore({}, "/mail");
  mailbox.patch(core, { openThread: { accountId: "work", threadId: "thread" } });
});

test("a mail is read and answered when it has been seen, and stays unread when somebody wants that", async () => {
  action.mockResolvedValue({ id: "o" });
  markSeenMailRead(core);
  await load(["a", "b"]);
  expect(listMarked()).toEqual([]);
  noteSeenMails(core, ["a", "b"]);
  await load(["a", "b"], { read: true });
  // On the phone it is marked as unread, and an answer comes that nobody has seen yet.
  await load(["a", "b", "c"]);
  expect([listMarked(), findAnsweredMail(mailbox.get(core))?.id]).toEqual([[["a", "b"]], "b"]);
  noteSeenMails(core, ["c"]);
  expect([listMarked(), findAnsweredMail(mailbox.get(core))?.id]).toEqual([[["a", "b"], ["c"]], "c"]);
});

test("a mail server that refuses is asked once, and that it has refused stays in sight", async () => {
  action.mockRejectedValue(new Error("거부했습니다."));
  markSeenMailRead(core);
  noteSeenMails(core, ["a", "b"]);
  for (let look = 0; look < 5; look++) await load(["a", "b"]);
  expect(listMarked()).toEqual([["a", "b"]]);
  expect(mailbox.get(core)).toMatchObject({ error: "거부했습니다.", errorSource: undefined });
});
