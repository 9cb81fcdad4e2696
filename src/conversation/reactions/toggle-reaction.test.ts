/*
 * Checks how toggleReaction brings the server's answer into the state, with the request mocked and
 * a new core for each test. The cases are a plain answer and a refusal, an event that overtakes an
 * answer, and a second press while the first is still unanswered.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { setMessageReaction } from "../../api/reactions";
import type { Reaction } from "../../contracts/reactions";
import type { Core } from "../../core/core";
import { aMessage, createTestCore } from "../../core/test-core";
import { toggleReaction } from "./toggle-reaction";

vi.mock("../../api/reactions");

const thumb = { emoji: "👍", count: 2, reactedByMe: true };
const heart = { emoji: "❤️", count: 1, reactedByMe: false };
const message = aMessage(1, { reactions: [thumb, heart] });
let core: Core;

const shown = () => core.state.timeline.messages[0];

beforeEach(() => {
  core = createTestCore();
  core.patch("timeline", { messages: [message] });
  // The message is also the root of the open thread, so a change has two places to reach.
  core.patch("thread", { thread: { root: message, replies: [], nextAfterSequence: null } });
});

afterEach(() => {
  // This also drops queued answers that a test did not use, which would otherwise reach the next
  // one.
  vi.resetAllMocks();
  vi.unstubAllGlobals();
});

test("a reaction changes with the server's answer, wherever its message shows", async () => {
  vi.mocked(setMessageReaction).mockResolvedValueOnce({ ...thumb, count: 1, reactedByMe: false });
  await toggleReaction(core, message, "👍");
  // The thumb is already the person's own, so the press asks for false.
  expect(setMessageReaction).toHaveBeenCalledWith("general", "m1", "👍", false);
  // The changed reaction moves to the end, behind the heart.
  expect(shown()?.reactions).toEqual([heart, { ...thumb, count: 1, reactedByMe: false }]);
  expect(core.state.thread.thread?.root).toEqual(shown());

  vi.mocked(setMessageReaction).mockRejectedValueOnce(new Error("refused"));
  await toggleReaction(core, message, "❤️");
  expect(shown()?.reactions).toHaveLength(2);
  expect(core.state.feedback.error).toBe("메시지 반응을 변경하지 못했습니다.");
  // The server had heard of it all the same, as the page learns once the line is back.
  core.patch("timeline", { messages: [{ ...message, reactions: [thumb, { ...heart, reactedByMe: true }] }] });
  // The error goes once the message shows what the press had wanted.
  expect(core.state.feedback.error).toBeUndefined();
});

test("an answer about a reaction takes back nothing that events have told since", async () => {
  const latest = { ...heart, count: 5, reactedByMe: true };
  // The event changes the timeline while the request is still under way, and the answer then comes
  // with an older count.
  vi.mocked(setMessageReaction).mockImplementation(async () => {
    core.patch("timeline", { messages: [{ ...message, reactions: [latest, thumb] }] });
    return { ...heart, count: 2, reactedByMe: true };
  });
  await toggleReaction(core, message, "❤️");
  // The event's count of 5 stands against the answer's 2.
  expect(shown()?.reactions).toEqual([thumb, latest]);
});

test("a reaction that is taken back before its answer has come stays away", async () => {
  const party = { emoji: "🎉", count: 1, reactedByMe: true };
  let answer = (_: Reaction) => {};
  vi.mocked(setMessageReaction)
    .mockReturnValueOnce(
      new Promise((resolve) => {
        // A promise runs its executor at once, so answer is already the real resolve before the
        // first press.
        answer = resolve;
      }),
    )
    .mockResolvedValueOnce(null);
  // Not awaited, as its answer is held back until the second press is done.
  const giving = toggleReaction(core, message, "🎉");
  // Its event is quicker.
  const given = { ...message, reactions: [thumb, heart, party] };
  core.patch("timeline", { messages: [given] });
  // In given the reaction is the person's own, so this press takes it back; the queued null is its
  // answer.
  await toggleReaction(core, given, "🎉");
  // The first answer comes last and still claims the reaction is there; it must not bring it back.
  answer(party);
  await giving;
  expect(shown()?.reactions).toEqual([thumb, heart]);
});
