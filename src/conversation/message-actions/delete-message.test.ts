/*
 * Runs `deleteMessage` against a mocked API and checks what each kind of answer leaves in the
 * core: `null`, a mark, a 404 or a lost connection. Every test starts with a new core in which m1
 * stands both in the timeline and as the root of the thread, so a change has to reach both places.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { deleteChannelMessage } from "../../api/messages";
import { HttpError } from "../../api/request";
import type { Core } from "../../core/core";
import { removeMessage } from "../../core/messages/on-screen";
import { aMessage, createTestCore } from "../../core/test-core";
import { deleteMessage } from "./delete-message";
import { startEditing } from "./edit-message";

vi.mock("../../api/messages");

/**
 * The count starts at 3, so one deletion must give 2, and counting it twice would give 1.
 */
const message = aMessage(1, { replyCount: 3, lastReplyAt: "2026-03-02T05:00:00Z" });
const [first, second] = [2, 3].map((sequence) => aMessage(sequence, { rootMessageId: "m1" }));
let core: Core;

const shown = () => core.state.timeline.messages[0];
const thread = () => core.state.thread.thread;

beforeEach(() => {
  core = createTestCore();
  core.patch("timeline", { messages: [message] });
  core.patch("thread", { thread: { root: message, replies: [], nextAfterSequence: null } });
});

afterEach(() => {
  vi.resetAllMocks();
  vi.unstubAllGlobals();
});

// With `nextAfterSequence` null the replies are complete, so m2, the last one left, gives
// `lastReplyAt`. With 3 there are later replies still to load, and the root keeps its time.
test.each([
  ["a whole thread", null, { replyCount: 2, lastReplyAt: first?.createdAt }],
  ["a thread with replies to come", 3, { replyCount: 2, lastReplyAt: message.lastReplyAt }],
])("%s counts one reply less, and only once", async (_, nextAfterSequence, expected) => {
  if (first === undefined || second === undefined) throw new Error("Two replies");
  core.patch("thread", { thread: { root: message, replies: [first, second], nextAfterSequence } });
  vi.mocked(deleteChannelMessage).mockResolvedValue(null);
  await deleteMessage(core, second);
  // By now m3 is no longer in the state, so this call finds nothing to remove and the count stays
  // at 2.
  await deleteMessage(core, second);
  expect(thread()).toMatchObject({ root: expected, replies: [{ id: "m2" }] });
  expect(shown()?.replyCount).toBe(2);
});

test("a deleted message leaves its mark, or takes its thread along", async () => {
  core.patch("view", { panel: { name: "thread", subject: "m1" } });
  startEditing(core, message);
  // The message still shows, so the 404 counts as a real failure and gets the text about the time
  // limit.
  vi.mocked(deleteChannelMessage).mockRejectedValueOnce(new HttpError(404, "NOT_FOUND", "Not found"));
  await deleteMessage(core, message);
  expect(core.state.feedback.error).toContain("삭제 가능 시간이 지났을 수 있습니다.");

  const mark = aMessage(1, { systemEvent: "deleted", text: "deleted" });
  vi.mocked(deleteChannelMessage).mockResolvedValueOnce(mark);
  await deleteMessage(core, message);
  const { replyCount } = message;
  // The mark takes over the text, but the count of 3 must outlast it in both places.
  expect([shown(), thread()?.root]).toMatchObject([
    { ...mark, replyCount },
    { ...mark, replyCount },
  ]);
  expect(core.state.feedback.error).toBeUndefined();
  expect(core.state.view.editingMessageId).toBeUndefined();

  vi.mocked(deleteChannelMessage).mockResolvedValueOnce(null);
  // A `null` answer for the root removes it from the timeline and closes the thread's panel.
  await deleteMessage(core, message);
  expect([shown(), core.state.view.panel]).toEqual([undefined, undefined]);
});

test("a message that is gone has been deleted, whatever has become of the answer", async () => {
  // The deletion is applied while the request is under way, and then the answer fails. As the
  // message is gone from the core, the failure must not be reported.
  vi.mocked(deleteChannelMessage).mockImplementation(async () => {
    removeMessage(core, { channelId: message.channelId, messageId: message.id });
    throw new TypeError("Failed to fetch");
  });
  await deleteMessage(core, message);
  expect(core.state.feedback.error).toBeUndefined();
});
