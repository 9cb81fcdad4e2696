/*
 * Checks how an edit is saved and how the last editable message is found, against a mocked API.
 * The saving tests play answers and events off against each other: `updateMessage` stands for an
 * event, the mocked request for the server's answer. The core is new for each test and shows m1
 * alone.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { updateChannelMessage } from "../../api/messages";
import type { Core } from "../../core/core";
import { updateMessage } from "../../core/messages/message-events";
import { aMessage, createTestCore } from "../../core/test-core";
import { editLastMessage, editLastThreadMessage, saveMessageEdit } from "./edit-message";

vi.mock("../../api/messages");

const me = { id: "user", displayName: "김서연", kind: "human" } as const;
/**
 * The answers built below are not given these reactions or this count, so the tests can tell
 * whether a save keeps them.
 */
const message = aMessage(1, { reactions: [{ emoji: "👍", count: 2, reactedByMe: true }], replyCount: 3 });
let core: Core;

const shown = () => core.state.timeline.messages[0];

beforeEach(() => {
  core = createTestCore();
  core.patch("timeline", { messages: [message] });
});

afterEach(() => {
  // Also drops the answers set for one call that a failed test has left unused, which the next
  // test would get otherwise.
  vi.resetAllMocks();
  vi.unstubAllGlobals();
});

test("an edit shows once it has arrived", async () => {
  const edit = { text: "better", allowNonMemberMentions: false };
  // Each call starts a request of its own, with a signal that is not aborted.
  const save = () => saveMessageEdit(core, message, edit, new AbortController().signal);
  vi.mocked(updateChannelMessage).mockRejectedValueOnce(new Error("refused"));
  await expect(save()).rejects.toThrow();
  // `toBe` asks for the very same object: a refused edit must not touch the timeline.
  expect(shown()).toBe(message);

  vi.mocked(updateChannelMessage).mockResolvedValueOnce(aMessage(1, { text: "better" }));
  await save();
  expect(shown()).toMatchObject({ text: "better", reactions: message.reactions, replyCount: 3 });
});

test.each([
  ["a newer text", { text: "newest", editedAt: "2026-03-02T03:00:00Z" }],
  ["the mark of its deletion", { text: "deleted", systemEvent: "deleted" }],
  ["a reply", { replyCount: 4, lastReplyAt: "2026-03-02T03:00:00Z" }],
] as const)("a late answer to an edit takes nothing back to before %s", async (_, change) => {
  // The answer is from 02:00. The newer text is from 03:00, the deletion has no later time to show
  // for itself, and the reply changes only the count, from 3 to 4; all three must outlast it.
  const edited = { ...message, text: "better", editedAt: "2026-03-02T02:00:00Z" };
  // The event is applied before the request resolves, so the answer is already out of date when it
  // arrives.
  vi.mocked(updateChannelMessage).mockImplementationOnce(async () => {
    updateMessage(core, { message: { ...message, ...change } });
    return edited;
  });
  await saveMessageEdit(
    core,
    message,
    { text: "better", allowNonMemberMentions: false },
    new AbortController().signal,
  );
  expect(shown()).toMatchObject(change);
});

test("an edited message that is deleted goes from the screen, too", () => {
  core.patch("timeline", { messages: [{ ...message, editedAt: "2026-03-02T02:00:00Z" }] });
  // The mark has no edit time while the shown message has one. A plain comparison of times would
  // keep the old text, so a deletion has to win regardless.
  const mark = { text: "deleted", systemEvent: "deleted", editedAt: null } as const;
  updateMessage(core, { message: { ...message, ...mark } });
  expect(shown()).toMatchObject(mark);
});

test("the arrow key edits the person's last message, in the thread while one is open", () => {
  expect(editLastMessage(core)).toBe(false);
  core.patch("timeline", {
    messages: [aMessage(4, { author: me }), aMessage(5, { author: me, systemEvent: "join" }), aMessage(6)],
  });
  // m6 is not the person's and m5 only tells of a join, so the search goes back to m4. The array
  // is evaluated from left to right, so the state is read after the call.
  expect([editLastMessage(core), core.state.view.editingMessageId]).toEqual([true, "m4"]);

  core.patch("view", { panel: { name: "thread", subject: "m1" } });
  core.patch("thread", {
    thread: { root: message, replies: [aMessage(7, { author: me })], nextAfterSequence: null },
  });
  // With the thread's panel open the first function refuses, and the second finds m7 among the
  // root and its replies.
  expect([editLastMessage(core), editLastThreadMessage(core)]).toEqual([false, true]);
  expect(core.state.view.editingMessageId).toBe("m7");

  core.patch("team", ({ bootstrap }) => ({
    bootstrap: { ...bootstrap, messagePolicy: { ...bootstrap.messagePolicy, editTimeLimitSeconds: 60 } },
  }));
  // Under a limit of 60 seconds m7 is too old to be edited.
  expect(editLastThreadMessage(core)).toBe(false);
});
