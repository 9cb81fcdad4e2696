/*
 * Runs the task made by `createResync` against a mocked message API and checks what the timeline,
 * the open thread and the error state hold afterwards. The list mocks answer from `stored` as it
 * is when they are called, so it has to be set before the request that should see it. Several
 * tests start a run, change the core while the answer is on its way and then await the run. This
 * works because the task notes what is on screen and sends its first requests before it first
 * yields. The clock is fake, so a retry waits until a test advances it.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import * as api from "../../api/messages";
import { HttpError } from "../../api/request";
import type { Message } from "../../contracts/messages";
import type { Core } from "../core";
import { changeMessageEverywhere, removeMessage, showMessage } from "../messages/on-screen";
import { aMessage, createTestCore } from "../test-core";
import { createResync } from "./resync";

vi.mock("../../api/messages");
vi.mock("../../api/notifications");
vi.mock("../../api/reading");

const server = vi.mocked(api);
const pageSize = 50;

let core: Core;
let resync: ReturnType<typeof createResync>;
/** What the server holds; it counts in sequences, and message 7 of every ten has been deleted. */
let stored: Message[];

/**
 * Both ends are included, and 7, 17, 27 and so on are left out: `range(1, 30)` gives 27 messages.
 * A count of messages therefore differs from a distance in sequences.
 */
const range = (from: number, to: number) =>
  Array.from({ length: to - from + 1 }, (_, index) => aMessage(from + index)).filter(
    ({ sequence }) => sequence % 10 !== 7,
  );
const shown = () => core.state.timeline.messages.map(({ sequence }) => sequence);

beforeEach(() => {
  vi.useFakeTimers();
  core = createTestCore();
  resync = createResync(core);
  core.patch("timeline", { messages: range(1, 30) });
  // Without a position the answer is the newest 50, with one the oldest 50 beyond it. After a long
  // absence the two do not meet, and the space between them has to be paged.
  server.listMessages.mockImplementation(async (_, _kind, position) => {
    if (position?.afterSequence === undefined) return stored.slice(-pageSize);
    const after = position.afterSequence;
    return stored.filter(({ sequence }) => sequence > after).slice(0, pageSize);
  });
  server.listMessagesBefore.mockImplementation(async (_, _kind, before) =>
    stored.filter(({ sequence }) => sequence < before).slice(-pageSize),
  );
});

afterEach(() => {
  core.guards.stop();
  vi.clearAllMocks();
  vi.unstubAllGlobals();
  vi.useRealTimers();
});

// The last column counts calls of `listMessagesBefore`. With 280 stored, the newest page begins at
// 225. A `reconnect` also gets the page after 30, which ends at 85, so three pages (from 170, 114
// and 59) close the gap and one more renews what lies before 31. A `refresh` has no such page: it
// needs a fourth, from 3, and then one for what lies before 3. With 40 stored, the newest page
// already begins at 1.
test.each([
  ["a few messages", "refresh", 40, 0],
  ["two pages", "reconnect", 130, 1],
  ["five pages", "reconnect", 280, 4],
  ["five pages, unexpectedly", "refresh", 280, 5],
] as const)("closes the gap after missing %s", async (_, mode, last, furtherRequests) => {
  stored = range(1, last);
  await resync(mode);
  expect(shown()).toEqual(stored.map(({ sequence }) => sequence));
  expect(server.listMessagesBefore).toHaveBeenCalledTimes(furtherRequests);
});

test("after very long only the newest thousand remain, without a hole, and lead on to the older ones", async () => {
  stored = range(1, 5000);
  await resync("reconnect");
  expect(shown()).toEqual(stored.slice(-1000).map(({ sequence }) => sequence));
  // The timeline no longer starts with sequence 1, so `hasOlder` is worked out anew from its first
  // sequence being above 1.
  expect(core.state.timeline.hasOlder).toBe(true);
});

test("a failure says so, and the next try also fills what lies before newer arrivals", async () => {
  stored = range(1, 280);
  core.patch("connection", { connected: true });
  // The retry goes through this service, and only while connected. Here it starts the task
  // directly, without a debounce.
  core.services = { ...core.services, scheduleResync: (mode) => void resync(mode) };
  server.listMessages.mockRejectedValueOnce(new Error("restarting"));
  await resync("reconnect");
  expect(core.state.feedback.error).toBe("누락된 메시지를 동기화하지 못했습니다.");

  // This arrival stands behind the gap. The failed run has left its starting point noted, so the
  // retry asks for what follows 30, not 281.
  core.patch("timeline", ({ messages }) => ({ messages: [...messages, aMessage(281)] }));
  stored = range(1, 281);
  await vi.advanceTimersByTimeAsync(5000);
  expect(shown()).toEqual(stored.map(({ sequence }) => sequence));
  expect(core.state.feedback.error).toBeUndefined();
});

test("an answer that comes after that of a later run changes nothing", async () => {
  const edited = aMessage(31, { text: "edited" });
  let answerLate = (_: Message[]) => {};
  server.listMessages.mockReturnValueOnce(
    new Promise((resolve) => {
      answerLate = resolve;
    }),
  );
  // A `refresh` calls `listMessages` once and so takes the held promise; the `reconnect` below
  // gets the usual mock.
  const run = resync("refresh");
  stored = [...range(1, 30), edited];
  await resync("reconnect");
  // Browsers let a request wait for the same one that is under way.
  expect(server.listMessages.mock.calls[0]?.[3]?.aborted).toBe(true);
  answerLate(range(1, 31));
  await run;
  expect(core.state.timeline.messages.at(-1)).toEqual(edited);
});

test("an answer for a conversation that was left changes nothing", async () => {
  stored = range(1, 40);
  const run = resync("refresh");
  // The guard of the run is tied to the opening that ends here, so its answer must not land in the
  // emptied timeline.
  core.guards.reopen();
  core.patch("timeline", { messages: [] });
  await run;
  expect(shown()).toEqual([]);
});

test("an answer does not undo what events have changed since it was written", async () => {
  stored = range(1, 35);
  const run = resync("refresh");
  // The run has already noted 29 and the old 30 as shown. Against that snapshot, the missing 29,
  // the edited 30 and the new 36 count as later than the answer, which still has the old state.
  core.patch("timeline", ({ messages }) => ({
    messages: [...messages.slice(0, -2), aMessage(30, { text: "edited" }), aMessage(36)],
  }));
  await run;
  expect(shown()).toEqual([...range(1, 28), ...range(30, 36)].map(({ sequence }) => sequence));
  expect(core.state.timeline.messages.find(({ id }) => id === "m30")?.text).toBe("edited");
});

test("what was missed comes as it is by then, also if it is edited or deleted while it is on its way", async () => {
  stored = range(1, 35);
  const run = resync("reconnect");
  // Neither 34 nor 35 is on screen yet, so comparing snapshots would not reveal these changes. The
  // run watches `messageChanges` and applies them to the fetched copies.
  removeMessage(core, { channelId: "general", messageId: "m34" });
  changeMessageEverywhere(core, "general", "m35", (message) => ({ ...message, text: "edited" }));
  await run;
  expect(shown()).toEqual([...range(1, 33), aMessage(35)].map(({ sequence }) => sequence));
  expect(core.state.timeline.messages.at(-1)?.text).toBe("edited");
});

test("a reaction that was missed comes, also where others react to the message meanwhile", async () => {
  const reaction = (emoji: string, count: number) => ({ emoji, count, reactedByMe: false });
  const [kept, taken] = [reaction("👍", 2), reaction("🎉", 1)];
  const show = (...reactions: ReturnType<typeof reaction>[]) =>
    core.patch("timeline", ({ messages }) => ({
      messages: [...messages.slice(0, -1), aMessage(30, { reactions })],
    }));
  show(kept, taken);
  stored = [
    ...range(1, 29),
    aMessage(30, { reactions: [reaction("👍", 2), reaction("🎉", 1), reaction("👀", 4)] }),
  ];
  const run = resync("reconnect");
  // Three states meet: 🎉 was there at the start and is gone now, ❤️ is new here, and 👀 is known to
  // the server alone. The result keeps both additions and does not bring 🎉 back.
  show(kept, reaction("❤️", 1));
  await run;
  expect(core.state.timeline.messages.at(-1)?.reactions).toEqual([
    reaction("👍", 2),
    reaction("👀", 4),
    reaction("❤️", 1),
  ]);
});

// An answer written at 34 counts two replies, and 35 adds the third. One written at 35 already
// counts three, so the same live reply must not be added again.
test.each([
  ["after the answer was written", 34, 3],
  ["before the answer was written", 35, 3],
])("a reply that comes %s counts on top of those that were missed", async (_, answered, replyCount) => {
  const reply = (sequence: number) => aMessage(sequence, { rootMessageId: "m1" });
  const rootWith = (count: number, last: number) =>
    aMessage(1, { replyCount: count, lastReplyAt: aMessage(last).createdAt });
  const root = aMessage(1);
  core.patch("timeline", { messages: [root, aMessage(30)] });
  core.patch("thread", { thread: { root, replies: [], nextAfterSequence: null } });
  stored = [rootWith(answered - 32, answered), aMessage(30), reply(33), reply(34), reply(35)].filter(
    ({ sequence }) => sequence <= answered,
  );
  server.getThread.mockImplementation(async () => {
    // The skipped entry is message 30, which is no reply.
    const [fetched, , ...replies] = stored;
    return { root: fetched ?? root, replies, nextAfterSequence: null };
  });
  const run = resync("reconnect");
  core.patch("view", { panel: { name: "thread", subject: "m1" } });
  showMessage(core, reply(35), true);
  await run;
  const { timeline, thread } = core.state;
  expect([timeline.messages[0], thread.thread?.root]).toMatchObject([{ replyCount }, { replyCount }]);
});

test("what was deleted or edited meanwhile is so here too, also far above the newest messages", async () => {
  core.patch("timeline", { messages: range(1, 130) });
  const last = aMessage(130, { text: "edited" });
  stored = [...range(1, 129).filter(({ sequence }) => sequence !== 3 && sequence !== 129), last];
  // The newest page reaches back to 74, the next to 19 and the last to 1, and only that one shows
  // that 3 is gone.
  await resync("reconnect");
  expect(core.state.timeline.messages).toEqual(stored);
});

test("the open thread is as the server has it, as far as it was loaded", async () => {
  const root = aMessage(1);
  const reply = (sequence: number) => aMessage(sequence, { rootMessageId: "m1" });
  core.patch("thread", { thread: { root, replies: [reply(2), reply(3)], nextAfterSequence: null } });
  const replies = [reply(2), reply(4), reply(5)];
  stored = [root, ...replies];
  // Pages of two: the request after 1 gives 2 and 4, the one after 4 gives 5 and ends the thread.
  // Reply 3 appears in neither and has to go.
  server.getThread.mockImplementation(async (_, _root, after = 0) => ({
    root: { ...root, replyCount: 3 },
    replies: replies.filter(({ sequence }) => sequence > after).slice(0, 2),
    nextAfterSequence: after < 4 ? 4 : null,
  }));
  await resync("refresh");
  expect(core.state.thread.thread).toEqual({
    root: { ...root, replyCount: 3 },
    replies,
    nextAfterSequence: null,
  });
});

test("a new reply stays in a long thread of which only the beginning has been loaded", async () => {
  const root = aMessage(1);
  const reply = (sequence: number) => aMessage(sequence, { rootMessageId: "m1" });
  core.patch("thread", { thread: { root, replies: [reply(2), reply(3), reply(9)], nextAfterSequence: 3 } });
  stored = [root, reply(2), reply(9)];
  // The thread was loaded up to 3, so one page reaching 4 is enough. It settles sequences up to 4:
  // reply 3 goes, while 9 lies beyond and stays.
  server.getThread.mockResolvedValue({ root, replies: [reply(2), reply(4)], nextAfterSequence: 4 });
  await resync("reconnect");
  expect(core.state.thread.thread?.replies.map(({ sequence }) => sequence)).toEqual([2, 4, 9]);
});

test("a reply that was deleted meanwhile goes also where the thread could not be had at first, and the thread with its root", async () => {
  const root = aMessage(1);
  const reply = (sequence: number) => aMessage(sequence, { rootMessageId: "m1" });
  core.patch("connection", { connected: true });
  core.services = { ...core.services, scheduleResync: (mode) => void resync(mode) };
  core.patch("view", { panel: { name: "thread", subject: "m1" } });
  core.patch("thread", { thread: { root, replies: [reply(2), reply(3)], nextAfterSequence: null } });
  stored = [root, reply(2), reply(31)];
  // Each of the three runs takes one of these answers. The first failure does not mean that the
  // thread is gone, so it leads to a retry; the 404 does, and removes the root.
  server.getThread
    .mockRejectedValueOnce(new TypeError("Failed to fetch"))
    .mockResolvedValueOnce({ root, replies: [reply(2)], nextAfterSequence: null })
    .mockRejectedValueOnce(new HttpError(404, "MESSAGE_NOT_FOUND", "No such message"));
  await resync("reconnect");
  expect(shown()).toEqual([1, 2, 31]);
  await vi.advanceTimersByTimeAsync(5000);
  expect(core.state.thread.thread?.replies).toEqual([reply(2)]);
  await resync("reconnect");
  expect(core.state.view.panel).toBeUndefined();
});
