/*
 * Runs the core against a mocked server to check how conversations, threads and linked messages
 * open, and how the read and unread state follows. Requests for message pages queue up in `pages`
 * and stay open until a test answers or fails them, so a test decides what happens while a page is
 * on its way. Before each test `start` builds a new core with "general" open and leaves its first
 * page unanswered. The tests then act, let pending promises run with `settled`, and answer
 * `lastPage()` before they look at `core.state`. `core`, `stop` and `pages` are shared by the
 * helpers and set anew for each test.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import * as messagesApi from "../../api/messages";
import * as notificationsApi from "../../api/notifications";
import * as readingApi from "../../api/reading";
import { HttpError } from "../../api/request";
import type { Message } from "../../contracts/messages";
import type { Core } from "../core";
import {
  buildMessagePath,
  closePanel,
  navigate,
  openConversation,
  openFoundMessage,
  openThread,
} from "../navigation/navigate";
import { changeConversation } from "../team/team";
import { aChannel, aMessage, createTestCore } from "../test-core";
import { startLeavingGoneThreads } from "./leave-gone-thread";
import { markUnreadFrom } from "./mark-unread";
import { receiveMessage } from "./message-events";
import { changeMessageEverywhere, receiveSent, removeMessage, showMessage } from "./on-screen";
import { jumpToLatest, loadEarlierMessages, retryOpening, startReading } from "./open";
import { markConversationSeen, markReadToMarker, readStoredMarker, readWhatIsSeen } from "./read";

// Vitest hoists these calls above the imports, so the core modules get the same mocked functions
// that the tests set up.
vi.mock("../../api/messages");
vi.mock("../../api/notifications");
vi.mock("../../api/reading");

/**
 * The spread copies references to the mocks, so what is set on `server` is what the core calls.
 * `vi.mocked` changes nothing but the types.
 */
const server = { ...vi.mocked(messagesApi), ...vi.mocked(notificationsApi), ...vi.mocked(readingApi) };
let core: Core;
let stop: () => void;

/** Answers that the test gives when it likes, in the order of their requests. */
let pages: { query: unknown; answer: (messages: Message[]) => Promise<void>; fail: () => Promise<void> }[];

/**
 * A timer fires after the promise callbacks that are already queued, so chains of resolved
 * promises have run through by then. Under fake timers this waits until the test advances the
 * clock.
 */
const settled = () => new Promise((resolve) => setTimeout(resolve));

/**
 * Both ends are included: `range(11, 60)` gives 50 messages with the sequences 11 to 60, and
 * `change` goes into each of them.
 */
const range = (from: number, to: number, change: Partial<Message> = {}) =>
  Array.from({ length: to - from + 1 }, (_, index) => aMessage(from + index, change));

/**
 * Stands in for both page requests and keeps the conversation and the position asked for. A
 * position of `undefined` means the newest page.
 */
function takePage(id: string, _kind: string, position?: unknown): Promise<Message[]> {
  return new Promise((resolve, reject) => {
    // Answering also waits for the core to take the answer in, so a test may look at the state
    // right after `await lastPage().answer(...)`.
    const then = async (act: () => void) => {
      act();
      await settled();
    };
    pages.push({
      query: [id, position],
      answer: (messages) => then(() => resolve(messages)),
      fail: () => then(() => reject(new Error("refused"))),
    });
  });
}

/**
 * Gives the newest request, answered or not. Older ones stay in `pages`, and a test that wants to
 * answer one late has to keep hold of it.
 */
const lastPage = () => {
  const page = pages.at(-1);
  if (page === undefined) throw new Error("No page was asked for");
  return page;
};

const unread = (id = "general") =>
  core.state.team.bootstrap.channels.find((channel) => channel.id === id)?.unreadCount;
const shown = () => core.state.timeline.messages.map(({ sequence }) => sequence);

/**
 * The counts are what the tests reckon with: "general" ends at 60 with 5 unread, "random" at 9
 * with 2. The wait at the end lets the first page request reach `pages`.
 */
async function start(path?: string) {
  const channels = [
    aChannel("general", { lastSequence: 60, unreadCount: 5 }),
    aChannel("random", { lastSequence: 9, unreadCount: 2 }),
  ];
  core = createTestCore({ channels }, path);
  stop = startReading(core);
  await settled();
}

beforeEach(async () => {
  // This has to come before `start`, which puts the first request into the list. The mocks below
  // are also needed by then, as reading begins at once.
  pages = [];
  server.listMessages.mockImplementation(takePage);
  server.listMessagesBefore.mockImplementation(takePage);
  server.getConversationReadReceipts.mockResolvedValue({ enabled: false, receipts: [] });
  server.listNotifications.mockResolvedValue({ notifications: [], unreadCount: 0 });
  server.markConversationRead.mockResolvedValue(undefined);
  server.getThread.mockImplementation(async (_, rootId) => ({
    root: aMessage(1, { id: rootId }),
    replies: [],
    nextAfterSequence: null,
  }));
  await start();
});

afterEach(() => {
  stop();
  core.guards.stop();
  // The next `start` waits for a real timer and would hang if a test left the fake ones in place.
  vi.useRealTimers();
  // Forgets the calls but keeps the implementations. A failing `getThread` from one test would
  // last into the next if `beforeEach` did not set it again.
  vi.clearAllMocks();
  vi.unstubAllGlobals();
});

test("the newest page shows and counts as read", async () => {
  expect(core.state.timeline).toMatchObject({ messages: [], loadingFirstPage: true });
  await lastPage().answer(range(11, 60));
  expect(core.state.timeline).toMatchObject({ hasOlder: true, loadingFirstPage: false });
  expect(server.markConversationRead).toHaveBeenCalledWith("general", 60);
  expect(unread()).toBe(0);
});

test("what happens to messages while their page is on its way counts", async () => {
  // Both changes come before the page that still holds the old copies. `messageChanges` notes
  // them, so m12 stays out and m13 arrives with its new text.
  removeMessage(core, { channelId: "general", messageId: "m12" });
  changeMessageEverywhere(core, "general", "m13", (message) => ({ ...message, text: "edited" }));
  await lastPage().answer(range(11, 60));
  expect(core.state.timeline.messages.slice(0, 2)).toMatchObject([
    { id: "m11" },
    { id: "m13", text: "edited" },
  ]);
  // Not awaited, because its page is answered further down. The page holds 8, 9 and 10, and m9 is
  // deleted while it is on its way, which leaves 8 and 10 before 11.
  void loadEarlierMessages(core);
  removeMessage(core, { channelId: "general", messageId: "m9" });
  await lastPage().answer(range(8, 10));
  expect(shown().slice(0, 3)).toEqual([8, 10, 11]);
});

test("a conversation that could not be loaded says so and is asked for again, by itself and at a press", async () => {
  vi.useFakeTimers();
  // `fail` ends with a timer, which is a fake one here. The clock has to move before the promise
  // is awaited, or the wait would never end.
  const fail = async () => {
    const failing = lastPage().fail();
    await vi.advanceTimersByTimeAsync(1);
    await failing;
  };
  await fail();
  expect(core.state.feedback.error).toBe("메시지를 불러오지 못했습니다.");
  // A failed first page leaves the conversation loading, since it is asked for again without the
  // person doing anything.
  expect(core.state.timeline.loadingFirstPage).toBe(true);
  // The person's language arrives in between.
  Object.defineProperty(core, "t", { value: () => "Could not load messages." });
  await vi.advanceTimersByTimeAsync(5000);
  await fail();
  retryOpening(core);
  // The three requests are the opening, the one that came by itself within five seconds, and the
  // one from `retryOpening`.
  expect(pages).toHaveLength(3);
  const answering = lastPage().answer(range(11, 60));
  await vi.advanceTimersByTimeAsync(1);
  await answering;
  // The error has to go although `t` gives other words now than when it was first shown.
  expect(core.state.feedback.error).toBeUndefined();
  expect(core.state.timeline).toMatchObject({ hasOlder: true, loadingFirstPage: false });
});

test("whatever arrives for a conversation that is no longer open is dropped", async () => {
  // Kept for later: this page is answered after "random" has been opened, and must not replace
  // what is shown there.
  const [general] = pages;
  openConversation(core, "random", "channel");
  await settled();
  await lastPage().answer([aMessage(9, { channelId: "random" })]);
  await general?.answer(range(11, 60));
  expect(shown()).toEqual([9]);

  openConversation(core, "general", "channel");
  await settled();
  openConversation(core, "random", "channel");
  await settled();
  openConversation(core, "general", "channel");
  await settled();
  // The last three requests are for "general", "random" and "general" again. `visited` names the
  // same conversation as the open one but belongs to an earlier visit, so comparing ids would not
  // be enough to drop its failure.
  const [visited, , reopened] = pages.slice(-3);
  await reopened?.answer(range(12, 61));
  await visited?.fail();
  expect([shown().at(-1), core.state.feedback.error]).toEqual([61, undefined]);
});

test("a message that arrives while its conversation is being read elsewhere stays unread", async () => {
  let confirm = () => {};
  // Holds back the server's answer to the reading up to 60, so that the person can leave and a
  // message can arrive before it is confirmed.
  server.markConversationRead.mockReturnValueOnce(
    new Promise((resolve) => {
      confirm = () => resolve(undefined);
    }),
  );
  await lastPage().answer(range(11, 60));
  openConversation(core, "random", "channel");
  core.patch("team", ({ bootstrap }) => ({
    bootstrap: changeConversation(bootstrap, "general", () => ({ lastSequence: 61, unreadCount: 6 })),
  }));
  confirm();
  await settled();
  // The server has confirmed 60 while the conversation now ends at 61, so 61 - 60 = 1 stays
  // unread. Setting the count to 0 on the answer would lose that message.
  expect(unread()).toBe(1);
});

test("a conversation counts as read while the server still hears of the one before", async () => {
  // Makes one message unread by changing the counts directly, with no message event that could set
  // off a reading.
  const miss = (id: string, lastSequence: number) =>
    core.patch("team", ({ bootstrap }) => ({
      bootstrap: changeConversation(bootstrap, id, () => ({ lastSequence, unreadCount: 1 })),
    }));
  await lastPage().answer(range(11, 60));
  // This answer never comes. If readings waited for one another across conversations, the one of
  // "random" would be stuck behind it.
  server.markConversationRead.mockReturnValueOnce(new Promise(() => {}));
  miss("general", 61);
  void readWhatIsSeen(core);
  openConversation(core, "random", "channel");
  await settled();
  await lastPage().answer([aMessage(9, { channelId: "random" })]);
  miss("random", 10);
  await readWhatIsSeen(core);
  // "general" keeps its unread message because its reading was never confirmed, while "random" is
  // read on its own.
  expect([unread("general"), unread("random")]).toEqual([1, 0]);
});

test("a link opens its message, marks nothing as read and outlives a thread beside it", async () => {
  navigate(core, buildMessagePath(core, aMessage(20)));
  await settled();
  expect(lastPage().query).toEqual(["general", { aroundSequence: 20 }]);
  // The page ends at 40 while the conversation goes on to 60. Opening it must not count the
  // messages after it as read.
  await lastPage().answer(range(5, 40));
  expect(core.state.view.highlightId).toBe("m20");
  expect(server.markConversationRead).not.toHaveBeenCalled();

  openThread(core, aMessage(21));
  await settled();
  closePanel(core);
  await settled();
  // The two requests are the first page and the one around the link. Opening and closing a thread
  // changes the view but must not load the timeline again.
  expect(pages).toHaveLength(2);

  jumpToLatest(core);
  await settled();
  // Going to the latest asks for the newest page, without a position, and takes the link out of
  // the address.
  expect([pages.length, lastPage().query, location.search]).toEqual([3, ["general", undefined], ""]);
});

test("a link to a reply opens its thread there, and the replies before it follow", async () => {
  const replies = range(30, 33, { rootMessageId: "root" });
  server.getThread.mockImplementation(async (_, id, after = 0) => ({
    root: aMessage(1, { id }),
    replies: replies.filter(({ sequence }) => sequence > after).slice(0, 2),
    nextAfterSequence: null,
  }));
  navigate(core, buildMessagePath(core, aMessage(32, { rootMessageId: "root" })));
  await settled();
  expect(core.state.view).toMatchObject({ panel: { subject: "root" }, highlightId: "m32" });
  expect(core.state.thread.thread?.replies.map(({ id }) => id)).toEqual(["m30", "m31", "m32", "m33"]);
});

test("replies before a linked one that could not be had come by themselves, and never with a hole", async () => {
  vi.useFakeTimers();
  const replies = range(30, 35, { rootMessageId: "root" });
  let isBroken = true;
  server.getThread.mockImplementation(async (_, id, after = 0) => {
    if (after === 31 && isBroken) throw new Error("cut off");
    // Two replies per answer, with the place to go on from: after 0 come 30 and 31 and then 31,
    // after 31 come 32 and 33 and then 33, after 33 come 34 and 35 and then `null`.
    const rest = replies.filter(({ sequence }) => sequence > after);
    const nextAfterSequence = rest.length > 2 ? (rest[1]?.sequence ?? null) : null;
    return { root: aMessage(1, { id }), replies: rest.slice(0, 2), nextAfterSequence };
  });
  navigate(core, buildMessagePath(core, aMessage(35, { rootMessageId: "root" })));
  await vi.advanceTimersByTimeAsync(0);
  const shown = () => core.state.thread.thread?.replies.map(({ sequence }) => sequence);
  // 30 and 31 could be had, but 32 and 33 could not. Showing the former beside 35 would hide the
  // gap, so the linked reply stands alone until the rest is there.
  expect([shown(), core.state.thread.error]).toEqual([[35], "답글을 더 불러오지 못했습니다."]);
  isBroken = false;
  await vi.advanceTimersByTimeAsync(60_000);
  expect([shown(), core.state.thread.error]).toEqual([[30, 31, 32, 33, 34, 35], undefined]);
  vi.useRealTimers();
});

test("a reply that comes while its thread is loading stands in it, and a thread that fails says so once", async () => {
  await lastPage().answer(range(11, 60));
  let answer = () => {};
  server.getThread.mockReturnValueOnce(
    new Promise((resolve) => {
      answer = () => resolve({ root: aMessage(1), replies: [aMessage(2)], nextAfterSequence: null });
    }),
  );
  openThread(core, aMessage(1));
  await settled();
  // No thread is loaded yet, so the reply goes into the timeline alone. `addArrivedReplies` finds
  // it there once the thread comes, because its sequence 61 lies after the last loaded reply, 2.
  showMessage(core, aMessage(61, { rootMessageId: "m1" }), true);
  answer();
  await settled();
  expect(core.state.thread.thread?.replies.map(({ id }) => id)).toEqual(["m2", "m61"]);

  // Of a long thread the next pages bring what was there before.
  server.getThread.mockReturnValueOnce(
    new Promise((resolve) => {
      answer = () => resolve({ root: aMessage(1), replies: [aMessage(2)], nextAfterSequence: 2 });
    }),
  );
  closePanel(core);
  openThread(core, aMessage(1));
  await settled();
  showMessage(core, aMessage(62, { rootMessageId: "m1" }), true);
  answer();
  await settled();
  // m61 and m62 both stand in the timeline after sequence 2. m61 was there when the thread was
  // asked for and is left to the next pages; m62 came since and is added at once.
  expect(core.state.thread.thread?.replies.map(({ id }) => id)).toEqual(["m2", "m62"]);

  server.getThread.mockRejectedValue(new Error("refused"));
  navigate(core, buildMessagePath(core, aMessage(32, { rootMessageId: "m1" })));
  await settled();
  expect(core.state.thread).toMatchObject({ thread: undefined, error: "답글을 불러오지 못했습니다." });
});

test("a thread that is gone closes instead of asking for it again and again", async () => {
  // `isKnownToBeGone` waits for the first page to be loaded. Without this answer the thread would
  // stay open.
  await lastPage().answer(range(11, 60));
  const stopLeaving = startLeavingGoneThreads(core);
  server.getThread.mockRejectedValue(new HttpError(404, "MESSAGE_NOT_FOUND", "The message was not found"));
  openThread(core, aMessage(20));
  await settled();
  expect([core.state.view.panel, core.state.feedback.error]).toEqual([
    undefined,
    "찾는 메시지가 더 이상 없습니다.",
  ]);
  // `afterEach` knows nothing of this watcher, so the test ends it itself.
  stopLeaving();
});

test("a reply that comes or goes while the first messages are loading counts right, whether or not they know of it", async () => {
  const reply = aMessage(61, { rootMessageId: "m60" });
  // Opens "general" anew, lets `tell` happen while its page is on its way, then answers with a
  // root that has the given count. Going by "random" first is what brings about a new request.
  const rootAfter = async (
    lastReplyAt: string,
    replyCount: number,
    tell = () => showMessage(core, reply, true),
  ) => {
    openConversation(core, "random", "channel");
    openConversation(core, "general", "channel");
    await settled();
    tell();
    await lastPage().answer([aMessage(60, { replyCount, lastReplyAt })]);
    return core.state.timeline.messages[0]?.replyCount;
  };
  // The fetched root's last reply is older than the new one, so `countArrived` adds it: 1 becomes
  // 2. In the next line the fetched root already has the time of the new reply, and its 2 stays.
  expect(await rootAfter(aMessage(59).createdAt, 1)).toBe(2);
  expect(await rootAfter(reply.createdAt, 2)).toBe(2);

  const deletion = {
    channelId: "general",
    messageId: "m61",
    rootMessageId: "m60",
    replyCount: 1,
    lastReplyAt: null,
  };
  const remove = () => removeMessage(core, deletion);
  expect(await rootAfter(reply.createdAt, 2, remove)).toBe(1);
  expect(await rootAfter(aMessage(59).createdAt, 1, remove)).toBe(1);
});

test("of a link and a found message in one conversation, the later one is shown", async () => {
  navigate(core, buildMessagePath(core, aMessage(32, { rootMessageId: "m1" })));
  await settled();
  openFoundMessage(core, aMessage(20));
  await settled();
  expect(lastPage().query).toEqual(["general", { aroundSequence: 20 }]);
  await lastPage().answer(range(11, 30));
  // The first link had opened a thread. The found message closes it, so that its panel does not
  // stay beside another target.
  expect(core.state.view).toMatchObject({ panel: undefined, highlightId: "m20" });

  navigate(core, buildMessagePath(core, aMessage(45)));
  await settled();
  expect(lastPage().query).toEqual(["general", { aroundSequence: 45 }]);
  await lastPage().answer(range(40, 50));
  expect(core.state.view).toMatchObject({ target: { messageId: "m45" }, highlightId: "m45" });
});

test("a link to a message that is gone says so", async () => {
  navigate(core, buildMessagePath(core, aMessage(45)));
  await settled();
  // The page around 45 comes without 45 itself, which is how a message that is gone shows.
  await lastPage().answer(range(40, 44));
  expect(core.state.feedback.error).toBe("찾는 메시지가 더 이상 없습니다.");
});

test("a found message opens in another conversation, and is forgotten in the next", async () => {
  const found = aMessage(4, { channelId: "random", id: "found" });
  openFoundMessage(core, found);
  await settled();
  expect(lastPage().query).toEqual(["random", { aroundSequence: 4 }]);
  await lastPage().answer([aMessage(5, { channelId: "random" })]);
  // The page holds 5 but not the found message, so the copy handed to `openFoundMessage` is put
  // before it, as the very same object.
  expect(core.state.timeline.messages[0]).toBe(found);

  navigate(core, "/channels/general");
  await settled();
  expect(core.state.view).toMatchObject({ target: undefined, highlightId: undefined });
  expect(lastPage().query).toEqual(["general", undefined]);
});

test("earlier pages fill the timeline up to a thousand messages", async () => {
  await lastPage().answer(range(3011, 4000));
  void loadEarlierMessages(core);
  void loadEarlierMessages(core);
  // The second call asks for nothing while the first is under way: one request for the first page,
  // one for the earlier one.
  expect(pages).toHaveLength(2);
  await lastPage().fail();
  expect(core.state.timeline).toMatchObject({ olderFailed: true, loadingOlder: false });

  void loadEarlierMessages(core);
  await lastPage().answer(range(2961, 3010));
  // 990 messages and 50 earlier ones make 1040. The oldest 40 are dropped, so the timeline starts
  // at 2961 + 40 = 3001. It is full then, and the next call sends no request.
  expect([shown().length, shown()[0], core.state.timeline.olderFailed]).toEqual([1000, 3001, false]);
  void loadEarlierMessages(core);
  expect(pages).toHaveLength(3);
});

test("a full timeline tells of the earliest messages that it has no room for", async () => {
  await lastPage().answer(range(12, 1001));
  void loadEarlierMessages(core);
  await lastPage().answer(range(1, 11));
  // 990 + 11 = 1001, one too many, so message 1 is dropped. The page did reach the beginning, but
  // `hasOlder` has to be true for what was left out.
  expect([shown()[0], core.state.timeline.hasOlder]).toEqual([2, true]);

  openConversation(core, "random", "channel");
  await lastPage().answer(range(1, 1000, { channelId: "random" }));
  expect(core.state.timeline.hasOlder).toBe(false);
  receiveMessage(core, { message: aMessage(1001, { channelId: "random" }) });
  // Here the limit is passed from the other end: 1 to 1000 fill the timeline, and the arrival of
  // 1001 pushes out message 1.
  expect([shown()[0], core.state.timeline.hasOlder]).toEqual([2, true]);
});

test("messages marked as unread stay so until the reader comes to the latest one", async () => {
  await lastPage().answer(range(11, 60));
  server.markConversationUnread.mockResolvedValue(40);
  await markUnreadFrom(core, aMessage(41));
  // The server puts the last read message at 40, so 60 - 40 = 20 are unread.
  expect([unread(), core.state.timeline.unreadMarker?.messageId]).toEqual([20, "m41"]);

  // The first page has already been reported as read. Without this the check below would find that
  // call.
  vi.clearAllMocks();
  openConversation(core, "random", "channel");
  await settled();
  expect(core.state.timeline.unreadMarker).toBeUndefined();
  openConversation(core, "general", "channel");
  await settled();
  await lastPage().answer(range(11, 60));
  // The state lost the marker on the way to "random". It comes back from storage, and keeps the
  // newest page from counting as read.
  expect(core.state.timeline.unreadMarker?.messageId).toBe("m41");
  expect(server.markConversationRead).not.toHaveBeenCalled();

  await markReadToMarker(core);
  expect([unread(), core.state.timeline.unreadMarker, readStoredMarker(core, "general")]).toEqual([
    0,
    undefined,
    undefined,
  ]);
});

test("what is marked as unread stays so when more arrives, until the person answers", async () => {
  const author = { id: "user", displayName: "김서연", kind: "human" } as const;
  await lastPage().answer([...range(11, 59), aMessage(60, { author })]);
  server.markConversationUnread.mockResolvedValue(57);
  await markUnreadFrom(core, aMessage(58));
  // Nobody has to read what they have written themselves.
  expect(unread()).toBe(2);
  receiveMessage(core, { message: aMessage(61) });
  // The conversation is open, but `receiveMessage` reads nothing as it comes while a marker is
  // set, so 61 is counted.
  expect([unread(), core.state.timeline.unreadMarker?.messageId]).toEqual([3, "m58"]);

  server.markConversationRead.mockClear();
  // Answering ends the mark, unlike a message from somebody else, and reads up to the answer
  // itself.
  receiveSent(core, "general", aMessage(62));
  await settled();
  expect([unread(), core.state.timeline.unreadMarker]).toEqual([0, undefined]);
  expect(server.markConversationRead).toHaveBeenCalledWith("general", 62);
});

test("whoever answers on another device, without opening the conversation here, has read what told of it", () => {
  const tell = vi.spyOn(core, "tell");
  const author = { id: "user", displayName: "김서연", kind: "human" } as const;
  receiveMessage(core, { message: aMessage(10, { channelId: "random", author }) });
  expect(tell).toHaveBeenCalledWith("conversationRead", "random", 10);
  tell.mockClear();
  receiveMessage(core, { message: aMessage(11, { channelId: "random", author }) });
  // The first answer has left nothing unread in "random", so the second has no reading to tell of.
  expect(tell).not.toHaveBeenCalledWith("conversationRead", "random", 11);
});

test.each([
  ["the earlier mark is being taken away", () => markReadToMarker(core)],
  ["the server still hears that they were read", () => markConversationSeen(core, "general", 60)],
])("messages marked as unread while %s stay unread, but for those that were deleted", async (_, read) => {
  // Index 45 is sequence 56, so 56 and 57 are missing from the page, as deleted messages would be.
  await lastPage().answer(range(11, 60).toSpliced(45, 2));
  server.markConversationUnread.mockResolvedValueOnce(40).mockResolvedValueOnce(50);
  await markUnreadFrom(core, aMessage(41));
  let confirm = () => {};
  server.markConversationRead.mockReturnValueOnce(
    new Promise((resolve) => {
      confirm = () => resolve(undefined);
    }),
  );
  void read();
  // The second mark is set while the reading is still unconfirmed. Its late confirmation must not
  // take this newer mark away.
  await markUnreadFrom(core, aMessage(51));
  confirm();
  await settled();
  // After 50 come ten sequences up to 60, less the missing 56 and 57: `countUncounted` gives 2,
  // and 10 - 2 = 8.
  expect([unread(), core.state.timeline.unreadMarker?.messageId]).toEqual([8, "m51"]);
});

test("a marker goes once its messages have been read on the phone, also where nobody could tell of it", async () => {
  await lastPage().answer(range(11, 60));
  server.markConversationUnread.mockResolvedValue(40);
  await markUnreadFrom(core, aMessage(41));
  openConversation(core, "random", "channel");
  // The count drops to 0 with no event, as if this device had missed it. The stored marker has to
  // be given up on opening, from the count alone.
  core.patch("team", ({ bootstrap }) => ({
    bootstrap: changeConversation(bootstrap, "general", () => ({ unreadCount: 0 })),
  }));
  openConversation(core, "general", "channel");
  await settled();
  await lastPage().answer(range(11, 60));
  expect([core.state.timeline.unreadMarker, localStorage.length]).toEqual([undefined, 0]);
});

test("a marker stays while its message stands above the newest page, and goes with a message that is gone", async () => {
  // The marker stands at sequence 8, for a message that the pages below do not contain.
  localStorage.setItem(
    "pellora-unread-marker:user:team:random",
    JSON.stringify({ messageId: "gone", sequence: 8 }),
  );
  openConversation(core, "random", "channel");
  await settled();
  expect(core.state.timeline.unreadMarker?.messageId).toBe("gone");
  await lastPage().answer([aMessage(9, { channelId: "random" })]);
  // The page starts at 9, after the marker's 8, so the message may still stand further up. The
  // marker stays and nothing is read.
  expect(core.state.timeline.unreadMarker?.messageId).toBe("gone");
  expect(server.markConversationRead).not.toHaveBeenCalledWith("random", 9);

  openConversation(core, "general", "channel");
  openConversation(core, "random", "channel");
  await settled();
  // This page runs from 7 to 9 and so spans 8 without the marked message. That proves it gone, and
  // the marker no longer holds reading back.
  await lastPage().answer([aMessage(7, { channelId: "random" }), aMessage(9, { channelId: "random" })]);
  expect([core.state.timeline.unreadMarker, localStorage.length]).toEqual([undefined, 0]);
  expect(server.markConversationRead).toHaveBeenCalledWith("random", 9);
});
