/*
 * Checks that reactions, saved messages and pins reach the store with the server's answer. The API
 * modules are mocked, so a test sets the answer, runs the operation on a test core and reads the
 * state back. The same message starts out in the timeline and as the root of the open thread,
 * because a change has to show in both.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { setChannelPin } from "../../api/conversations";
import { setMessageReaction, setMessageSaved } from "../../api/messages";
import type { Core } from "../core/core";
import { aMessage, createTestCore } from "../core/test-core";
import { setMessagePinned, toggleReaction, toggleSaved } from "./messages";

// Vitest lifts these calls above the imports, so the operations get the mocked functions as well.
vi.mock("../../api/messages");
vi.mock("../../api/conversations");

const thumb = { emoji: "👍", count: 2, reactedByMe: true };
const heart = { emoji: "❤️", count: 1, reactedByMe: false };
const message = aMessage(1, { reactions: [thumb, heart] });
let core: Core;

const shown = () => core.state.timeline.messages[0];

beforeEach(() => {
  core = createTestCore();
  core.patch("timeline", { messages: [message] });
  core.patch("thread", { thread: { root: message, replies: [], nextAfterSequence: null } });
});

afterEach(() => {
  // Without this, the call count in the pin test would include calls from earlier tests.
  vi.clearAllMocks();
  vi.unstubAllGlobals();
});

test("a reaction changes with the server's answer, wherever its message shows", async () => {
  vi.mocked(setMessageReaction).mockResolvedValueOnce({ ...thumb, count: 1, reactedByMe: false });
  await toggleReaction(core, message, "👍");
  expect(setMessageReaction).toHaveBeenCalledWith("general", "m1", "👍", false);
  // The changed reaction moves behind the heart, since the old entry is dropped and the answer
  // appended.
  expect(shown()?.reactions).toEqual([heart, { ...thumb, count: 1, reactedByMe: false }]);
  expect(core.state.thread.thread?.root).toEqual(shown());

  vi.mocked(setMessageReaction).mockRejectedValueOnce(new Error("refused"));
  await toggleReaction(core, message, "❤️");
  expect(shown()?.reactions).toHaveLength(2);
  expect(core.state.notices.error).toBe("메시지 반응을 변경하지 못했습니다.");
});

test("a saved message comes first in the list of saved ones, and leaves it again", async () => {
  core.patch("notices", { saved: [aMessage(2)] });
  vi.mocked(setMessageSaved).mockResolvedValueOnce(true).mockResolvedValueOnce(false);
  await toggleSaved(core, message);
  expect([shown()?.savedByMe, core.state.notices.saved.map(({ id }) => id)]).toEqual([true, ["m1", "m2"]]);
  // The operation reads the saved flag from the message it is given, not from the store, so the
  // second call passes a copy that is already saved.
  await toggleSaved(core, { ...message, savedByMe: true });
  expect([shown()?.savedByMe, core.state.notices.saved.map(({ id }) => id)]).toEqual([false, ["m2"]]);
});

test("pins belong to the conversation that they were set in", async () => {
  await setMessagePinned(core, message, true);
  // This request is sent too, but "random" is not the open conversation, so its pin stays out of
  // the state.
  await setMessagePinned(core, { id: "elsewhere", channelId: "random" }, true);
  expect([...core.state.conversation.pinnedIds]).toEqual(["m1"]);
  expect(setChannelPin).toHaveBeenCalledTimes(2);
});
