/*
 * Runs the message actions through `./operations` against mocked APIs: reactions, reminders,
 * editing, deleting and forwarding. Every test starts with a new core that holds m1 in the
 * timeline and as the root of the thread, so the tests can check that both places change together.
 * Answers are set per test, and several of them let the state change before the answer arrives.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import * as messagesApi from "../../api/messages";
import * as reactionsApi from "../../api/reactions";
import { HttpError } from "../../api/request";
import type { Core } from "../../core/core";
import { openConversation } from "../../core/navigation/navigate";
import { aChannel, aMessage, createTestCore } from "../../core/test-core";
import {
  deleteMessage,
  editLastMessage,
  editLastThreadMessage,
  forwardMessage,
  saveMessageEdit,
  setMessageReminder,
  startEditing,
  toggleReaction,
} from "./operations";

vi.mock("../../api/messages");
vi.mock("../../api/reactions");

/**
 * Puts the mocks of both modules into one object. They are the same functions that the tested code
 * calls, so an answer set here reaches it.
 */
const server = { ...vi.mocked(messagesApi), ...vi.mocked(reactionsApi) };
const me = { id: "user", displayName: "김서연", kind: "human" } as const;
/**
 * The person has given the thumb but not the heart, so toggling takes the first away and adds the
 * second.
 */
const thumb = { emoji: "👍", count: 2, reactedByMe: true };
const heart = { emoji: "❤️", count: 1, reactedByMe: false };
const message = aMessage(1, {
  reactions: [thumb, heart],
  replyCount: 3,
  lastReplyAt: "2026-03-02T05:00:00Z",
});
const [first, second] = [2, 3].map((sequence) => aMessage(sequence, { rootMessageId: "m1" }));
let core: Core;

const shown = () => core.state.timeline.messages[0];
const thread = () => core.state.thread.thread;

beforeEach(() => {
  // Forwarding needs a second channel besides the one that m1 is in.
  core = createTestCore({ channels: [aChannel("general"), aChannel("random")] });
  core.patch("timeline", { messages: [message] });
  core.patch("thread", { thread: { root: message, replies: [], nextAfterSequence: null } });
});

afterEach(() => {
  // Clears the recorded calls as well, which the forwarding test reads by their position.
  vi.resetAllMocks();
  vi.unstubAllGlobals();
});

test("a reaction changes with the server's answer, wherever its message shows", async () => {
  server.setMessageReaction.mockResolvedValueOnce({ ...thumb, count: 1, reactedByMe: false });
  await toggleReaction(core, message, "👍");
  // The last argument is the wanted state: the person had reacted, so the toggle asks for `false`.
  expect(server.setMessageReaction).toHaveBeenCalledWith("general", "m1", "👍", false);
  // The changed reaction moves behind the others: thumb and heart become heart and thumb, now with
  // a count of 1.
  expect(shown()?.reactions).toEqual([heart, { ...thumb, count: 1, reactedByMe: false }]);
  expect(thread()?.root).toEqual(shown());

  server.setMessageReaction.mockRejectedValueOnce(new Error("refused"));
  await toggleReaction(core, message, "❤️");
  // After a refusal both reactions are still there, and only the error tells of the attempt.
  expect(shown()?.reactions).toHaveLength(2);
  expect(core.state.feedback.error).toBe("메시지 반응을 변경하지 못했습니다.");
});

test("an answer about a reaction takes back nothing that events have told since", async () => {
  const latest = { ...heart, count: 5, reactedByMe: true };
  // The state moves on to a count of 5 while the request is under way. The answer's count of 2 is
  // older by then and must not replace it.
  server.setMessageReaction.mockImplementation(async () => {
    core.patch("timeline", { messages: [{ ...message, reactions: [latest, thumb] }] });
    return { ...heart, count: 2, reactedByMe: true };
  });
  await toggleReaction(core, message, "❤️");
  // The heart goes to the end of the list but keeps the count of 5.
  expect(shown()?.reactions).toEqual([thumb, latest]);
});

test("the notice of a reminder tells the server's time in the person's zone", async () => {
  // 15:30 UTC is half past midnight on the next day in a zone nine hours ahead, so the notice has
  // to show 3 March and 12:30.
  const remindAt = "2026-03-02T15:30:00Z";
  server.updateMessageReminder.mockResolvedValue({
    id: "r",
    channelId: "general",
    messageId: "m1",
    remindAt,
    createdAt: remindAt,
  });
  // The notice takes its time from `remindAt` in the answer, not from the duration passed here.
  await setMessageReminder(core, message, 1_800_000);
  expect(core.state.feedback.success).toMatch(/^메시지 알림을 설정했습니다\. 2026\. 3\. 3\. .*12:30/);
});

test("an edit is saved where it was begun, and ends only when it has arrived", async () => {
  startEditing(core, message);
  server.updateChannelMessage.mockRejectedValueOnce(new Error("refused"));
  // A refused save rejects and leaves the message in editing, so the person can try again.
  await expect(saveMessageEdit(core, "general", "m1", "better", false, "standard")).rejects.toThrow();
  expect(core.state.view.editingMessageId).toBe("m1");

  server.updateChannelMessage.mockResolvedValueOnce(aMessage(1, { text: "better" }));
  await saveMessageEdit(core, "general", "m1", "better", false, "standard");
  expect(core.state.view.editingMessageId).toBeUndefined();
  // The answer brings the new text, while the reactions and the count of 3 stay as they were
  // shown.
  expect(shown()).toMatchObject({ text: "better", reactions: message.reactions, replyCount: 3 });
});

test("the arrow key edits the person's last message, in the thread while one is open", () => {
  expect(editLastMessage(core)).toBe(false);
  core.patch("timeline", {
    messages: [aMessage(4, { author: me }), aMessage(5, { author: me, systemEvent: "join" }), aMessage(6)],
  });
  // Skips m6, which is not the person's, and m5, which only tells of a join.
  expect([editLastMessage(core), core.state.view.editingMessageId]).toEqual([true, "m4"]);

  core.patch("view", { panel: { name: "thread", subject: "m1" } });
  core.patch("thread", {
    thread: { root: message, replies: [aMessage(7, { author: me })], nextAfterSequence: null },
  });
  // While the thread's panel is open, only the function for the thread starts an edit, and it
  // picks m7.
  expect([editLastMessage(core), editLastThreadMessage(core)]).toEqual([false, true]);
  expect(core.state.view.editingMessageId).toBe("m7");

  core.patch("team", ({ bootstrap }) => ({
    bootstrap: { ...bootstrap, messagePolicy: { ...bootstrap.messagePolicy, editTimeLimitSeconds: 60 } },
  }));
  // With the limit at 60 seconds the person's last message can no longer be edited.
  expect(editLastThreadMessage(core)).toBe(false);
});

// When all replies are loaded, `lastReplyAt` falls back to that of m2. When more are to come, the
// latest is not known here and the root's time stays.
test.each([
  ["a whole thread", null, { replyCount: 2, lastReplyAt: first?.createdAt }],
  ["a thread with replies to come", 3, { replyCount: 2, lastReplyAt: message.lastReplyAt }],
])("%s counts one reply less, and only once", async (_, nextAfterSequence, expected) => {
  if (first === undefined || second === undefined) throw new Error("Two replies");
  core.patch("thread", { thread: { root: message, replies: [first, second], nextAfterSequence } });
  server.deleteChannelMessage.mockResolvedValue(null);
  await deleteMessage(core, second);
  // Repeats the deletion of a reply that is already gone: the count must stay at 2 and not fall to
  // 1.
  await deleteMessage(core, second);
  expect(thread()).toMatchObject({ root: expected, replies: [{ id: "m2" }] });
  expect(shown()?.replyCount).toBe(2);
});

test("a deleted message leaves its mark, or takes its thread along", async () => {
  core.patch("view", { panel: { name: "thread", subject: "m1" } });
  startEditing(core, message);
  // A 404 for a message that still shows is reported with the hint that the time for deleting may
  // have passed.
  server.deleteChannelMessage.mockRejectedValueOnce(new HttpError(404, "NOT_FOUND", "Not found"));
  await deleteMessage(core, message);
  expect(core.state.feedback.error).toContain("삭제 가능 시간이 지났을 수 있습니다.");

  const mark = aMessage(1, { systemEvent: "deleted", text: "deleted" });
  server.deleteChannelMessage.mockResolvedValueOnce(mark);
  await deleteMessage(core, message);
  // The mark stands in both places, and the success has cleared the error of the first attempt.
  expect([shown(), thread()?.root, core.state.feedback.error]).toEqual([mark, mark, undefined]);
  expect(core.state.view.editingMessageId).toBeUndefined();

  server.deleteChannelMessage.mockResolvedValueOnce(null);
  await deleteMessage(core, message);
  // Without a mark the root leaves the timeline, and the panel of its thread closes.
  expect([shown(), core.state.view.panel]).toEqual([undefined, undefined]);
});

test("forwarding again after a lost answer posts nothing twice", async () => {
  const target = { id: "random", kind: "channel", displayName: "잡담", canPost: true } as const;
  // When the answer is lost, the sender cannot know whether the message was posted, so the next
  // attempt has to carry the same `clientMessageId`.
  server.sendChannelMessage.mockRejectedValueOnce(new TypeError("network"));
  await expect(forwardMessage(core, message, target)).rejects.toThrow();

  // Opening another conversation in between must not lose the id kept for the retry.
  openConversation(core, "random", "channel");
  await forwardMessage(core, message, target);
  await forwardMessage(core, message, target);
  const ids = server.sendChannelMessage.mock.calls.map(([, { clientMessageId }]) => clientMessageId);
  // The retry repeats the first id. Once it has succeeded, forwarding again is a new message and
  // gets a new id.
  expect([ids[0] === ids[1], ids[1] === ids[2]]).toEqual([true, false]);
  // The original is quoted, followed by an empty line and a link that names its id and sequence.
  expect(server.sendChannelMessage.mock.calls[0]?.[1].text).toBe(
    "> message 1\n\n[원본 메시지 보기](https://pellora.example/channels/general?message=m1&sequence=1)",
  );
  expect(core.state.feedback.success).toBe("잡담에 메시지를 전달했습니다.");
});
