/*
 * Plays an open conversation against a mocked mail API and a fake clock. `load` brings its mails
 * by the next poll, `see` puts some before the person's eyes, and `listChanged` tells which mails
 * each request named. The tests follow what comes of that in the requests, in the mailbox state
 * and in the changes laid over the list of conversations.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { mailApi } from "../../api/mail";
import type { MailAction, MailMessage } from "../../contracts/mail";
import type { Core } from "../../core/core";
import { createTestCore } from "../../core/test-core";
import { leaveMailFailure, mailbox } from "../mailbox/mailbox";
import { aMail, aMailThread, anAccount } from "../test-mails";
import { threadChanges } from "../threads/change-threads";
import {
  changeMailLabels,
  changeMailThread,
  findAnsweredMail,
  followMailThread,
  markSeenMailRead,
  noteSeenMail,
} from "./thread";

// Vitest lifts this above the imports, so `thread.ts` gets the mocked API as well.
vi.mock("../../api/mail");

const { action, thread } = vi.mocked(mailApi);
let core: Core;

/** The mails of the open conversation as another look at it brings them. */
async function load(ids: string[], change: Partial<MailMessage> = {}) {
  thread.mockResolvedValue({ messages: ids.map((id) => aMail(id, change)) });
  // One interval of `followMailThread`, so that the next poll fetches the mails set above.
  await vi.advanceTimersByTimeAsync(8000);
}

async function see(...ids: string[]) {
  for (const id of ids) noteSeenMail(core, id);
  // As long as `markSeenMailRead` gathers: mails seen in one call go out in one request.
  await vi.advanceTimersByTimeAsync(500);
}

const listChanged = (name: MailAction) =>
  action.mock.calls.filter(([request]) => request.action === name).map(([{ messageIds }]) => messageIds);

beforeEach(async () => {
  vi.useFakeTimers();
  action.mockReset().mockResolvedValue({ id: "o" });
  vi.mocked(mailApi.operations).mockResolvedValue({ operations: [] });
  core = createTestCore({}, "/mail");
  // Has to come before `markSeenMailRead`, which reads the open conversation once, as it starts.
  mailbox.patch(core, { openThread: { accountId: "work", threadId: "thread" } });
  followMailThread(core);
  markSeenMailRead(core, "work");
});
afterEach(() => {
  vi.useRealTimers();
});

test("a mail is read when it has been seen, and stays unread when somebody wants that", async () => {
  await load(["a", "b", "c"]);
  expect(listChanged("read")).toEqual([]);
  await see("a", "b");
  await load(["a", "b", "c"], { read: true });
  // On the phone the conversation is marked as unread.
  await load(["a", "b", "c"]);
  // "c" was never seen, but came as read in an earlier look. That settled it, so seeing it now
  // asks for nothing.
  await see("c");
  await load(["a", "b", "c", "d"]);
  noteSeenMail(core, "d");
  // Comes within the 500 ms of gathering and empties `seenIds`, so "d" drops out of the waiting
  // request and the timer finds nothing to send.
  changeMailThread(core, { action: "unread" });
  await vi.advanceTimersByTimeAsync(500);
  expect(listChanged("read")).toEqual([["a", "b"]]);
});

test("a conversation that somebody has read shows as read at once, but for the mails that they have not seen", async () => {
  const row = () => mailbox.get(core).threads?.[0]?.unread;
  const shown = () => threadChanges.get(core).readings.get("work:thread")?.unread;
  mailbox.patch(core, { threads: [aMailThread("thread", { count: 3, unread: 3 })] });
  await load(["a", "b", "c"]);
  await see("a");
  // One of three is seen, so the reading laid over the list says 2, while the row itself keeps its
  // 3 until the operation is done.
  expect([shown(), row()]).toEqual([2, 3]);
  await see("b");
  expect(shown()).toBe(1);
  const done = { id: "o", accountId: "work", type: "action", status: "done", error: null } as const;
  vi.mocked(mailApi.operations).mockResolvedValue({ operations: [{ ...done, createdAt: "" }] });
  await vi.advanceTimersByTimeAsync(1000);
  expect([shown(), row()]).toEqual([undefined, 1]);
});

test("what comes into an open conversation is neither answered nor filed before it has been seen", async () => {
  await load(["a", "b"]);
  // The first look made "a" and "b" the `firstIds`. "c" comes later and counts only once it is in
  // `seenIds`.
  await load(["a", "b", "c"]);
  expect(findAnsweredMail(mailbox.get(core))?.id).toBe("b");
  changeMailThread(core, { action: "star" });
  await see("c");
  expect(findAnsweredMail(mailbox.get(core))?.id).toBe("c");
  changeMailThread(core, { action: "star" });
  await vi.advanceTimersByTimeAsync(0);
  expect(listChanged("star")).toEqual([
    ["a", "b"],
    ["a", "b", "c"],
  ]);

  // Nor where a label is put on the others only at a later try.
  action.mockRejectedValueOnce(new Error("거부했습니다."));
  changeMailLabels(core, anAccount, new Map([["later", true]]));
  await vi.advanceTimersByTimeAsync(0);
  await load(["a", "b", "c", "d"]);
  // The try fetches the conversation anew, now with "d", but the mails that are meant were fixed
  // when the change was first asked for.
  mailbox.get(core).retry?.();
  await vi.advanceTimersByTimeAsync(0);
  expect(listChanged("add-labels")).toEqual([
    ["a", "b", "c"],
    ["a", "b", "c"],
  ]);
});

test("the list shows a conversation on its way out until the mail server has deleted it", async () => {
  await load(["a"]);
  const findLeft = () => threadChanges.get(core).byThread.get("work:thread")?.leaves;
  changeMailThread(core, { action: "trash" });
  await vi.advanceTimersByTimeAsync(3000);
  // The request has been taken, but no operation is told of as done yet.
  expect(findLeft()).toBe("inbox");
  vi.mocked(mailApi.operations).mockResolvedValue({
    operations: [{ id: "o", accountId: "work", type: "action", status: "done", error: null, createdAt: "" }],
  });
  await vi.advanceTimersByTimeAsync(1000);
  expect(findLeft()).toBeUndefined();
});

test("a mail server that refuses is asked once, and that it has refused stays in sight", async () => {
  action.mockRejectedValue(new Error("거부했습니다."));
  await load(["a", "b"]);
  await see("a", "b");
  // Each look brings both mails unread again; they were settled when they were first seen,
  // whatever came of the request.
  for (let look = 0; look < 5; look++) await load(["a", "b"]);
  expect(listChanged("read")).toEqual([["a", "b"]]);
  // Above the next conversation it would be told of that one.
  const refusal = `${aMail("a").subject} · 거부했습니다.`;
  // A good load clears failures of the source "thread"; this one bears no source and outlasts the
  // five looks.
  expect(mailbox.get(core)).toMatchObject({ error: refusal, errorSource: undefined });

  // Whoever is at the next mail already has the time to read it, and no more than that.
  changeMailThread(core, { action: "star" });
  // Time for the star to be refused, too: it lets go of the earlier failure as it begins, then
  // tells its own with the same text.
  await vi.advanceTimersByTimeAsync(1000);
  leaveMailFailure(core);
  await vi.advanceTimersByTimeAsync(3000);
  expect(mailbox.get(core).error).toBe(refusal);
  await vi.advanceTimersByTimeAsync(3000);
  expect(mailbox.get(core).error).toBeUndefined();
});
