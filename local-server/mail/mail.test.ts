/*
 * Runs the browser's mail API against a local server that is created anew for each test. `visitAs`
 * decides whose mailbox the calls after it reach, so a test changes sides by calling it again.
 * Sends and actions are carried out in the background, which is why the tests poll an operation by
 * its id before they look at its effects.
 */
import { randomUUID } from "node:crypto";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { mailApi } from "../../src/api/mail";
import { searchMail } from "../../src/api/mail-search";
import { listNotifications } from "../../src/api/notifications";
import type { MailDraftSave } from "../../src/contracts/mail";
import { createLocalServer, type LocalServer } from "../server";
import { visitAs } from "../visit";

// Only browsers see the bytes of a file move.
vi.mock("../../src/api/upload", () => ({
  upload: (path: string, options: RequestInit) => fetch(path, options),
}));

let server: LocalServer;

beforeEach(async () => {
  server = await createLocalServer();
});

afterEach(async () => {
  vi.unstubAllGlobals();
  await server.close();
});

/**
 * Leaves the person as the current visitor and gives their first ready account. It throws at once
 * when there is none, so that a lack in the seeded data shows here and not as a puzzling failure
 * further on.
 */
async function becomeWithAccount(name: string) {
  visitAs(server, name);
  const { accounts } = await mailApi.accounts();
  const account = accounts.find(({ status }) => status === "ready");
  if (!account) throw new Error(`${name} has no account`);
  return account;
}

/**
 * Each call makes a draft with a new id at revision 0, as one that was never saved. The change is
 * spread last, so it wins over every default.
 */
function aDraft(accountId: string, change: Partial<MailDraftSave> = {}): MailDraftSave {
  return {
    id: randomUUID(),
    accountId,
    revision: 0,
    mode: "new",
    sourceId: null,
    to: [{ name: "박민준", email: "minjun@haeon.example" }],
    cc: [],
    subject: "점심",
    text: "같이 드실래요?",
    attachmentIds: [],
    ...change,
  };
}

/**
 * Asks by id because the list without ids leaves out what is done. An id that the server does not
 * know gives undefined.
 */
const statusOf = async (id: string) => (await mailApi.operations([id])).operations[0]?.status;

test("answers all that the mailbox of somebody with every kind of account asks", async () => {
  visitAs(server, "김서연");
  const { accounts, unread } = await mailApi.accounts();
  expect(accounts.map(({ status }) => status)).toEqual(["ready", "ready", "error", "paused"]);
  expect(unread).toBeGreaterThan(5);
  const counts: number[] = [];
  for (const folder of ["inbox", "sent", "archive", "spam", "trash", "all", "drafts"]) {
    const page = await mailApi.list({ folder });
    counts.push(page.threads.length);
    // At most 20 threads of a folder and 3 messages of each are opened, which touches every folder
    // without walking through all of its mails.
    for (const { accountId, id } of page.threads.slice(0, 20)) {
      const { messages } = await mailApi.thread(accountId, id);
      for (const message of messages.slice(0, 3)) await mailApi.body(message.id);
    }
  }
  // The inbox holds more than one page can show, so the first page is full at 50 threads.
  expect(counts[0]).toBe(50);
  const { threads } = await mailApi.list({ folder: "inbox", q: "풋살" });
  // One mail with the word brings in its whole thread, so count and unread cover all 214 mails and
  // not only those that match.
  expect(threads).toMatchObject([{ count: 214, unread: 4 }]);
  expect((await mailApi.operations()).operations.map(({ status }) => status)).toEqual([
    "sent",
    "failed",
    "uncertain",
  ]);
  expect((await mailApi.drafts()).drafts).toHaveLength(2);
  // Whatever the search finds can be opened, however old it is.
  const { results } = await searchMail({ q: "배송 지연" });
  expect(results.length).toBeGreaterThan(0);
  for (const { id } of results) {
    const { accountId, threadId } = await mailApi.location(id);
    await mailApi.thread(accountId, threadId);
  }
  expect(server.faults).toEqual([]);
});

test("brings a mail from one person to the other, once, and its answer back into the thread", async () => {
  const sender = await becomeWithAccount("김서연");
  const file = await mailApi.upload(sender.id, new File(["안녕"], "메모.txt", { type: "text/plain" }));
  const draft = await mailApi.saveDraft(aDraft(sender.id, { attachmentIds: [file.id] }));
  const requestId = randomUUID();
  const { id } = await mailApi.send(draft, requestId);
  // Sending again with the same request id must give the first operation back. The receiver's
  // single event further down shows that the mail went out once.
  expect(await mailApi.send(draft, requestId)).toEqual({ id });
  await vi.waitFor(async () => expect(await statusOf(id)).toBe("sent"), 3000);

  const receiver = await becomeWithAccount("박민준");
  const { cursor, events } = await mailApi.events(null);
  // The cursor is the number of events so far. With one event it is 1, and asking for what comes
  // after 1 gives an empty list.
  expect([cursor, events.map(({ subject }) => subject)]).toEqual([1, ["점심"]]);
  expect((await mailApi.events(cursor)).events).toEqual([]);
  const [notification] = (await listNotifications()).notifications;
  expect(notification).toMatchObject({ type: "mail", sender: "김서연", preview: "점심", readAt: null });
  const [thread] = (await mailApi.list({ folder: "inbox" })).threads;
  const { messages } = await mailApi.thread(receiver.id, thread?.id ?? "");
  const [received] = messages;
  expect(received).toMatchObject({ subject: "점심", read: false, attachments: [{ name: "메모.txt" }] });

  const answer = { mode: "reply", sourceId: received?.id ?? null, subject: "Re: 점심" } as const;
  const to = [{ name: "", email: sender.email }];
  const reply = await mailApi.saveDraft(aDraft(receiver.id, { ...answer, to }));
  const sending = await mailApi.send(reply, randomUUID());
  await vi.waitFor(async () => expect(await statusOf(sending.id)).toBe("sent"), 3000);
  visitAs(server, "김서연");
  // The thread is in the inbox because the answer lies there, and it counts 2 because the mail
  // that was sent belongs to it too. Its subject is that of the oldest mail, hence no "Re:".
  expect((await mailApi.list({ folder: "inbox" })).threads[0]).toMatchObject({ subject: "점심", count: 2 });
});

test("keeps a mail that the mail server refuses, and never an older state of a draft", async () => {
  const { id: accountId } = await becomeWithAccount("박민준");
  const first = aDraft(accountId);
  const saved = await mailApi.saveDraft(first);
  // The first save has gone through, so a draft that still says revision 0 is out of date and is
  // refused with 409.
  await expect(mailApi.saveDraft(first)).rejects.toMatchObject({ status: 409 });
  server.switches.act({ person: "박민준", does: "loseMailChange" });
  const { id } = await mailApi.send(saved, randomUUID());
  // The draft is gone from the list as soon as the send is accepted. When the operation fails it
  // comes back just as it was saved.
  expect((await mailApi.drafts()).drafts).toEqual([]);
  await vi.waitFor(async () => expect(await statusOf(id)).toBe("failed"), 3000);
  expect((await mailApi.drafts()).drafts).toEqual([saved]);
  await mailApi.deleteDraft(saved.id);
  // Deleting a draft that is already gone must succeed as well, so the second call may not reject.
  await mailApi.deleteDraft(saved.id);
});

test("carries out actions at the mail server, and hands out bodies and attachments when they are there", async () => {
  const { id: accountId } = await becomeWithAccount("김서연");
  const { threads } = await mailApi.list({ accountId, folder: "inbox", q: "예산" });
  const { messages } = await mailApi.thread(accountId, threads[0]?.id ?? "");
  const [message] = messages;
  const [messageId, attachmentId] = [message?.id ?? "", message?.attachments[0]?.id ?? ""];
  const { signal } = new AbortController();
  const prepare = () => mailApi.attachmentReady(messageId, attachmentId, false, signal);
  // This attachment starts with two waits: two requests use them up and answer false, and the
  // third finds it ready.
  expect([await prepare(), await prepare(), await prepare()]).toEqual([false, false, true]);
  await mailApi.retryBody(messageId);
  // The retry has set one wait, so the first request gets no body and the second gets the message.
  expect(await mailApi.body(messageId)).toBeUndefined();
  expect(await mailApi.body(messageId)).toMatchObject({ id: messageId, html: null });

  const { id } = await mailApi.action({ accountId, messageIds: [messageId], action: "trash" });
  await vi.waitFor(async () => expect(await statusOf(id)).toBe("done"), 3000);
  // The location is asked for only after the action is done, because a mail in the trash stands in
  // a thread of its own with another id.
  const { threadId } = await mailApi.location(messageId);
  expect((await mailApi.list({ accountId, folder: "trash" })).threads).toMatchObject([{ id: threadId }]);
});
