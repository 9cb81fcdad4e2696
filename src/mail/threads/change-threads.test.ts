/*
 * Tests changeThreads against a mocked mail API, from the call to the requests sent, the shown
 * changes and the report or error in the mailbox. Each test gets a new core, sets what thread
 * returns and then looks at the outcome. The order of calls matters in some of them: changes are
 * started without waiting, so that what shows in between can be checked, and awaited only
 * afterwards.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { mailApi } from "../../api/mail";
import { HttpError } from "../../api/request";
import type { MailMessage } from "../../contracts/mail";
import type { Core } from "../../core/core";
import { createTestCore } from "../../core/test-core";
import { noteMail } from "../mail-state";
import { mailbox } from "../mailbox/mailbox";
import { aMail, aMailThread, anAccount } from "../test-mails";
import { changeThreads, threadChanges } from "./change-threads";

// Vitest lifts this above the imports, so the code under test gets the mocked API as well.
vi.mock("../../api/mail");

const { thread, action, operations } = vi.mocked(mailApi);
let core: Core;

const row = (accountId: string, id: string, count = 500) => aMailThread(id, { accountId, count });

/** Has the server hold so many mails in each thread, of which every tenth has been read. */
function holdMails(counts: Record<string, number>, change: Partial<MailMessage> = {}): void {
  // The given change is spread last and wins over the default: of 500 mails 50 are read, but with
  // read set to true all 500 are.
  thread.mockImplementation(async (accountId, threadId) => ({
    messages: Array.from({ length: counts[threadId] ?? 0 }, (_, index) =>
      aMail(`${threadId}-${index}`, { accountId, threadId, read: index % 10 === 0, ...change }),
    ),
  }));
}

beforeEach(() => {
  vi.clearAllMocks();
  core = createTestCore({}, "/mail");
  // Starts from 0 in each test and gives each request its own id, o0, o1 and so on; equal ids
  // would fall together in the set of operations.
  let count = 0;
  action.mockImplementation(async () => ({ id: `o${count++}` }));
  operations.mockImplementation(async (ids = []) => ({
    operations: ids.map((id) => ({
      id,
      accountId: "a",
      type: "action",
      status: "done",
      error: null,
      createdAt: "",
    })),
  }));
});

test("mails are changed by account and at most 200 at a time, without those that are so already", async () => {
  holdMails({ long: 500, short: 2 });
  // Of the 500 mails 450 are unread and go out as 200, 200 and 50; of the 2 short ones the first
  // is read, which leaves 1, so 451 in all.
  expect(await changeThreads(core, [row("a", "long"), row("b", "short")], "read")).toBe(true);
  expect(action.mock.calls.map(([{ accountId, messageIds }]) => [accountId, messageIds.length])).toEqual([
    ["a", 200],
    ["a", 200],
    ["a", 50],
    ["b", 1],
  ]);
  expect(mailbox.get(core).report).toBe("451통의 작업을 메일 서버에 반영했습니다.");

  holdMails({ long: 5 }, { read: true });
  action.mockClear();
  await changeThreads(core, [row("a", "long")], "read");
  expect([action.mock.calls, mailbox.get(core).report]).toEqual([[], "이미 요청한 상태입니다."]);
});

test("a change shows at once, and one that takes it back follows it", async () => {
  const unseen = aMail("mail", { accountId: "a", threadId: "t" });
  // One answer for each change, in order. That works because a later change reads the thread only
  // after the earlier one has ended.
  thread.mockResolvedValueOnce({ messages: [unseen] });
  thread.mockResolvedValueOnce({ messages: [{ ...unseen, starred: true }] });
  thread.mockResolvedValueOnce({ messages: [{ ...unseen, read: true }] });
  const expected = () => [...threadChanges.get(core).byThread.values()].map((change) => change.expected);
  const changes = [changeThreads(core, [row("a", "t")], "star")];
  expect(expected()).toEqual([{ starred: true }]);
  changes.push(changeThreads(core, [row("a", "t")], "unstar"));
  expect(expected()).toEqual([{ starred: false }]);
  // Another kind of change leaves it as it shows.
  changes.push(changeThreads(core, [row("a", "t", 1)], "read"));
  expect(expected()).toEqual([{ starred: false, unread: 0 }]);
  await Promise.all(changes);
  // The third answer is read already, so no read request goes out, and no entry is left over once
  // all have ended.
  expect([action.mock.calls.map(([request]) => request.action), expected()]).toEqual([
    ["star", "unstar"],
    [],
  ]);
});

test("what is deleted goes out of its folder at once, and what is restored stays where it comes to", async () => {
  holdMails({ t: 1 });
  const listAfter = async (change: "trash" | "restore", from: string) => {
    // Has to be set before the call, which takes the folder to leave from the choice at that
    // moment.
    mailbox.patch(core, ({ choice }) => ({ choice: { ...choice, folder: from } }));
    const ended = changeThreads(core, [row("a", "t")], change);
    // The person looks into the inbox meanwhile.
    mailbox.patch(core, ({ choice }) => ({
      choice: { ...choice, folder: "inbox" },
      threads: [row("a", "t")],
    }));
    await ended;
    return mailbox.get(core).threads?.length;
  };
  // Trash left the inbox, which is the open folder, so the row goes; restore left the trash, so
  // the row in the inbox stays.
  expect([await listAfter("trash", "inbox"), await listAfter("restore", "trash")]).toEqual([0, 1]);
});

test("a mail that has come since the list was loaded stays as it is", async () => {
  const [seen, later] = ["2026-03-02T03:00:00Z", "2026-03-02T03:00:05Z"].map((date, index) =>
    aMail(`${index}`, { accountId: "a", threadId: "t", date }),
  );
  thread.mockResolvedValue({ messages: [seen, later].flatMap((mail) => mail ?? []) });
  // The row counts 1 mail, so the first is known by its place; the second is past that and later
  // than the row.
  await changeThreads(core, [row("a", "t", 1)], "archive");
  expect(action.mock.calls.map(([{ messageIds }]) => messageIds)).toEqual([["0"]]);
});

test("the person's own answers stay among the sent mails", async () => {
  const folder = { name: "", delimiter: null, unread: 0, selectable: true };
  const folders = (["inbox", "sent"] as const).map((kind) => ({ ...folder, id: kind, kind }));
  noteMail(core, { accounts: [{ ...anAccount, id: "a", folders }] });
  // With labels, a note to oneself lies in both.
  const mails = ["inbox", "sent", "inbox sent"].map((id) =>
    aMail(id, { accountId: "a", threadId: "t", folders: id.split(" ") }),
  );
  thread.mockResolvedValue({ messages: mails });
  await changeThreads(core, [row("a", "t")], "archive");
  // Whoever brings it back from the archive moves it, as whoever files it in a folder of their own.
  await changeThreads(core, [row("a", "t")], "move", "inbox");
  mailbox.patch(core, ({ choice }) => ({ choice: { ...choice, folder: "sent" } }));
  // Moving out of the sent folder itself includes the sent mail, unlike the two calls before.
  await changeThreads(core, [row("a", "t")], "move", "inbox");
  expect(action.mock.calls.map(([{ messageIds }]) => messageIds)).toEqual([
    ["inbox", "inbox sent"],
    ["inbox", "inbox sent"],
    ["inbox", "sent", "inbox sent"],
  ]);
});

test("a conversation that is gone on another device keeps none of the others", async () => {
  thread.mockRejectedValueOnce(new HttpError(404, "NOT_FOUND", "No conversation"));
  thread.mockResolvedValueOnce({ messages: [aMail("left", { accountId: "a", threadId: "left" })] });
  // The 404 counts as a thread without mails, so the action still succeeds.
  expect(await changeThreads(core, [row("a", "gone"), row("a", "left")], "trash")).toBe(true);
  expect(action.mock.calls.map(([{ messageIds }]) => messageIds)).toEqual([["left"]]);
});

test("a failure says how much has been asked for already", async () => {
  holdMails({ long: 300 });
  // 300 mails make two requests: the first takes 200, the second fails.
  action.mockResolvedValueOnce({ id: "o" }).mockRejectedValueOnce(new Error("연결이 끊겼습니다."));
  expect(await changeThreads(core, [row("a", "long")], "trash")).toBe(false);
  expect(mailbox.get(core)).toMatchObject({
    report: undefined,
    error: "200통은 요청을 등록했습니다. 나머지 작업: 연결이 끊겼습니다.",
  });
});

test("a failure stays in sight while the next change of the same mails is made", async () => {
  holdMails({ t: 5 });
  action.mockRejectedValueOnce(new Error("연결이 끊겼습니다."));
  const changes = [
    changeThreads(core, [row("a", "t")], "archive"),
    changeThreads(core, [row("a", "t")], "star"),
  ];
  // The failed change ends with false instead of rejecting, else the one waiting for it would not
  // run.
  expect(await Promise.all(changes)).toEqual([false, true]);
  // The old error is put away when a change is called for, not when its turn comes, so the star
  // leaves this one in place.
  expect(mailbox.get(core).error).toBe("연결이 끊겼습니다.");
});

test("of two changes that are refused at once both are told, each with the way to try it again", async () => {
  holdMails({ one: 1, other: 1 });
  action.mockRejectedValueOnce(new HttpError(503, "DOWN", "첫 변경을 거부했습니다."));
  action.mockRejectedValueOnce(new HttpError(503, "DOWN", "다음 변경을 거부했습니다."));
  await changeThreads(core, [row("a", "one")], "trash");
  await changeThreads(core, [row("a", "other")], "archive");
  const [notice, ...others] = core.state.feedback.notices;
  // Starting the second change moved the first failure into a notice, and the mailbox holds the
  // latest.
  expect([notice?.text, others, mailbox.get(core).error]).toEqual([
    "첫 변경을 거부했습니다.",
    [],
    "다음 변경을 거부했습니다.",
  ]);
  notice?.action?.run();
  await vi.waitFor(() => expect(action.mock.lastCall?.[0].action).toBe("trash"));
});

test("nothing is changed where the answer belongs to another account", async () => {
  holdMails({ long: 3 }, { accountId: "stranger" });
  await changeThreads(core, [row("a", "long")], "trash");
  expect(action).not.toHaveBeenCalled();
  expect(mailbox.get(core).error).toContain("메일 계정 정보를 확인할 수 없습니다.");
});
