/*
 * Sends server events through `dispatchRealtimeEvent` into a test core and checks what they leave
 * in its state: unread counts, timeline, thread, typing names, view and teams. Events pass through
 * the `RealtimeEvent` schema first, so a test cannot send a shape that the contract forbids. The
 * API modules are mocked, which lets a test hold back or refuse an answer and count the requests.
 * Much of the work happens after a delay, so tests advance the fake clock before they look at
 * requests. The core is built anew for each test and shared through `core`.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import * as session from "../../api/bootstrap";
import * as messages from "../../api/reading";
import type { Message } from "../../contracts/messages";
import { RealtimeEvent } from "../../contracts/realtime";
import type { Core } from "../core";
import { markUnreadFrom } from "../messages/mark-unread";
import { startTypingExpiry } from "../people/people-events";
import type { PendingMessage } from "../sending/pending-messages";
import { aChannel, aDirectMessage, aMessage, createTestCore } from "../test-core";
import { dispatchRealtimeEvent } from "./dispatch";
import { later } from "./later";

// Vitest lifts these calls above the imports, so the code under test gets the mocked functions as
// well.
vi.mock("../../api/reading");
vi.mock("../../api/bootstrap");

/**
 * The events below use the id `user` for the person at this page; whatever carries another id
 * comes from somebody else.
 */
const me = { id: "user", displayName: "김서연", kind: "human" } as const;
const envelope = { requestId: "r", occurredAt: "2026-03-02T01:00:00Z", organizationId: "team" };

let core: Core;

/**
 * A conditional type is applied to each member of the union by itself. A plain `Omit` on the union
 * would keep just the fields that all events share, and so lose `message` or `channelId`.
 */
type Sent<Event = RealtimeEvent> = Event extends RealtimeEvent ? Omit<Event, keyof typeof envelope> : never;
const happen = (event: Sent) => dispatchRealtimeEvent(core, RealtimeEvent.parse({ ...envelope, ...event }));
/**
 * The message gets the id `m` with its sequence, so `arrive(11)` brings `m11`, and a second call
 * brings the same message again.
 */
const arrive = (sequence: number, change?: Partial<Message>) =>
  happen({ type: "message.created", message: aMessage(sequence, change) });

/**
 * Gives the last sequence first and the unread count second; the expected pairs below have the
 * same order.
 */
const counts = (id: string) => {
  const { channels, directMessages } = core.state.team.bootstrap;
  const found = [...channels, ...directMessages].find((conversation) => conversation.id === id);
  return [found?.lastSequence, found?.unreadCount];
};
const shown = () => core.state.timeline.messages.map(({ id }) => id);

beforeEach(() => {
  // What one test has yet to tell the server is not told in the next.
  vi.useFakeTimers();
  vi.mocked(messages.markConversationRead).mockResolvedValue(undefined);
  // `general` is in view unless a test gives another path. `busy` starts at the highest count that
  // is kept, and `dm-1` starts with nothing unread.
  core = createTestCore(
    {
      channels: [
        aChannel("general", { lastSequence: 10, unreadCount: 2 }),
        aChannel("random", { lastSequence: 10, unreadCount: 2 }),
        aChannel("busy", { lastSequence: 10, unreadCount: 100 }),
      ],
      directMessages: [
        aDirectMessage("dm-1", { lastSequence: 3 }),
        aDirectMessage("dm-2", { lastSequence: 3, unreadCount: 2 }),
      ],
    },
    undefined,
    [{ events: later.events }],
  );
});

afterEach(() => {
  core.guards.stop();
  vi.useRealTimers();
  vi.clearAllMocks();
  vi.unstubAllGlobals();
});

test.each<[string, string, Partial<Message>, (number | undefined)[]]>([
  ["one more in a closed conversation", "random", {}, [11, 3]],
  ["at most a hundred", "busy", {}, [11, 100]],
  ["a direct message", "dm-1", {}, [11, 1]],
  ["nothing in the conversation in view", "general", {}, [11, 0]],
  ["nothing when the person wrote it elsewhere", "random", { author: me }, [11, 0]],
  ["nothing for a system event", "random", { systemEvent: "join" }, [11, 2]],
  ["nothing for a message that is known", "random", { sequence: 9 }, [10, 2]],
])("counts %s", (_, channelId, change, expected) => {
  // Sent twice, since an event may be repeated: the second copy must change nothing. `random` goes
  // from 2 to 3 and stays there.
  arrive(11, { channelId, ...change });
  arrive(11, { channelId, ...change });
  expect(counts(channelId)).toEqual(expected);
});

test("a message that comes while others are being marked as unread takes none of them away", async () => {
  // Settles the request that was made last: with an error it refuses, without one it succeeds. The
  // promise's function runs at once, so `end` belongs to the new request as soon as `mark`
  // returns.
  let end = (_?: Error) => {};
  const mark = (sequence: number) => {
    vi.mocked(messages.markConversationUnread).mockReturnValueOnce(
      new Promise((resolve, reject) => {
        end = (error) => (error ? reject(error) : resolve(sequence - 1));
      }),
    );
    return markUnreadFrom(core, aMessage(sequence));
  };
  const marked = () => [counts("general"), core.state.timeline.unreadMarker?.messageId];
  arrive(11);
  const marking = mark(9);
  arrive(12);
  await vi.advanceTimersByTimeAsync(1000);
  // Neither `m11`, which was read before the marking began, nor `m12`, which came during it, may
  // be reported as read: such a report could undo the marking on the server.
  expect(messages.markConversationRead).not.toHaveBeenCalled();
  end();
  await marking;
  // The answer for `m9` is 8, the last sequence still read. With 12 as the last message, 9 to 12
  // are unread, which makes four, including the one that came in between.
  expect(marked()).toEqual([[12, 4], "m9"]);

  const failing = mark(12);
  end(new Error("refused"));
  await failing;
  // The refused marking from `m12` leaves the earlier count and marker as they were.
  expect(marked()).toEqual([[12, 4], "m9"]);
});

test("counts a message no longer that is deleted before it was read", () => {
  const gone = { systemEvent: "deleted", text: "deleted" } as const;
  const remove = (messageId: string) => happen({ type: "message.deleted", channelId: "random", messageId });
  for (const sequence of [11, 12, 13]) arrive(sequence, { channelId: "random" });
  expect(counts("random")).toEqual([13, 5]);
  // A deletion can also come as an update that turns the message into a system event. The repeated
  // one must not take away a second count.
  happen({ type: "message.updated", message: aMessage(12, { channelId: "random", ...gone }) });
  happen({ type: "message.updated", message: aMessage(12, { channelId: "random", ...gone }) });
  remove("m13");
  remove("m9");
  // Five less `m12` and `m13`. `m9` never came through here, so whether it was unread is not
  // known, and the count stays.
  expect(counts("random")).toEqual([13, 3]);
  const read = { channelId: "random", userId: "user", accountId: "user", sequence: 13 };
  happen({ type: "conversation.read.synced", ...read });
  remove("m11");
  // `m11` was counted once but has been read since, so its deletion must not take the count below
  // zero.
  expect(counts("random")).toEqual([13, 0]);
});

test("a message that was read before the others were marked as unread counts for nothing when it goes", async () => {
  for (const sequence of [11, 12]) arrive(sequence, { channelId: "random" });
  // The server's answer is the last sequence that stays read. With 12 as the last message and 11
  // read, one is unread.
  vi.mocked(messages.markConversationUnread).mockResolvedValue(11);
  await markUnreadFrom(core, aMessage(12, { channelId: "random" }));
  happen({ type: "message.deleted", channelId: "random", messageId: "m11" });
  // `m11` lies within what is read, so its deletion leaves the one for `m12`.
  expect(counts("random")).toEqual([12, 1]);
});

test("reads along while the person looks, but not past their own marker or behind another screen", async () => {
  // Reports of reading go out with a delay, so a second has to pass. The list holds all calls
  // since the test began, not just the new ones.
  const listTold = async () => {
    await vi.advanceTimersByTimeAsync(1000);
    return vi.mocked(messages.markConversationRead).mock.calls;
  };
  arrive(11);
  arrive(12);
  // Two messages read in quick succession make one report, with the higher sequence.
  expect(await listTold()).toEqual([["general", 12]]);
  // The person has marked `m9` as unread, so `m13` is not read although its conversation is in
  // view.
  core.patch("timeline", { unreadMarker: { conversationId: "general", messageId: "m9", sequence: 9 } });
  arrive(13);
  core.patch("timeline", { unreadMarker: undefined });
  // Now the marker is gone, but the drafts cover the conversation, so `m14` stays unread too.
  core.patch("view", { route: { kind: "drafts" } });
  arrive(14);
  expect(await listTold()).toHaveLength(1);
  expect(counts("general")).toEqual([14, 2]);
});

test("the person's own message is sent when it comes, also where they have left its conversation", () => {
  // The pending entry goes by the client's id for the message, not by the server's `m11`. The
  // message arrives in `random` while `general` is in view.
  const { clientMessageId: id } = aMessage(11);
  core.patch("sending", { pending: [{ id, conversationId: "random" } as PendingMessage] });
  arrive(11, { channelId: "random", author: me });
  expect(core.state.sending.pending).toEqual([]);
});

test("a reply stands in the timeline and in its open thread, and counts once at its root", () => {
  const root = aMessage(5, { replyCount: 1 });
  core.patch("timeline", { messages: [root] });
  core.patch("thread", { thread: { root, replies: [], nextAfterSequence: null } });
  const reply = { rootMessageId: "m5" };
  arrive(11, reply);
  arrive(11, reply);
  const { thread } = core.state.thread;
  expect(shown()).toEqual(["m5", "m11"]);
  expect(thread?.replies.map(({ id }) => id)).toEqual(["m11"]);
  // The root is held twice, in the timeline and in the thread. Both copies must go from 1 to 2,
  // and the repeated reply must not make it 3.
  expect([core.state.timeline.messages[0]?.replyCount, thread?.root.replyCount]).toEqual([2, 2]);

  happen({ type: "message.deleted", channelId: "general", messageId: "m11", rootMessageId: "m5" });
  expect(shown()).toEqual(["m5"]);
  // The count falls back to 1, but no reply is left in the loaded thread to take a time from, so
  // `lastReplyAt` becomes null.
  expect(core.state.thread.thread).toMatchObject({ root: { replyCount: 1, lastReplyAt: null }, replies: [] });

  // With the root go the panel that shows its thread and the editor that is open on it.
  core.patch("view", { panel: { name: "thread", subject: "m5" }, editingMessageId: "m5" });
  happen({ type: "message.deleted", channelId: "general", messageId: "m5" });
  expect(shown()).toEqual([]);
  expect(core.state.view).toMatchObject({ panel: undefined, editingMessageId: undefined });
});

test("an edit keeps what only this person's copy knows, and no late copy undoes it", () => {
  const reactions = [{ emoji: "👍", count: 1, reactedByMe: true }];
  core.patch("timeline", { messages: [aMessage(5, { reactions, savedByMe: true, replyCount: 3 })] });
  // The event's copy has no reactions and does not know what this person saved or how many replies
  // were counted. Taking it over whole would wipe all three.
  happen({ type: "message.updated", message: aMessage(5, { text: "better", reactions: [] }) });
  expect(core.state.timeline.messages[0]).toMatchObject({
    text: "better",
    reactions,
    savedByMe: true,
    replyCount: 3,
  });
  // The message as it was first created, arriving after its edit: its id is known, so the newer
  // text stays.
  arrive(5);
  expect(core.state.timeline.messages[0]?.text).toBe("better");
});

test("replies quote what the message says now, and nothing that is gone", () => {
  const replyContext = { authorDisplayName: "김민수", text: "first" };
  // The reply carries its own copy of the quoted text, so a change to `m5` has to be carried into
  // `m6` as well.
  core.patch("timeline", { messages: [aMessage(5), aMessage(6, { rootMessageId: "m5", replyContext })] });
  const quoted = () => core.state.timeline.messages.at(-1)?.replyContext?.text;
  happen({ type: "message.updated", message: aMessage(5, { text: "better" }) });
  expect(quoted()).toBe("better");
  happen({ type: "message.deleted", channelId: "general", messageId: "m5" });
  expect(quoted()).toBeUndefined();
});

test("reactions keep their places, and only the person's own ones are theirs", () => {
  core.patch("timeline", { messages: [aMessage(5)] });
  const react = (emoji: string, count: number, userId: string, active = true) =>
    happen({
      type: "message.reaction.changed",
      channelId: "general",
      messageId: "m5",
      rootMessageId: null,
      emoji,
      count,
      userId,
      active,
    });
  react("👍", 1, "user");
  react("🎉", 1, "colleague");
  react("👍", 2, "colleague");
  react("👀", 1, "colleague");
  react("👀", 0, "colleague", false);
  // The count is taken from the event, while `reactedByMe` changes only for the person's own id:
  // the colleague's 👍 makes it 2 and leaves the person's mark. An emoji that falls to 0
  // disappears.
  expect(core.state.timeline.messages[0]?.reactions).toEqual([
    { emoji: "👍", count: 2, reactedByMe: true },
    { emoji: "🎉", count: 1, reactedByMe: false },
  ]);
});

test("what the person reads on another device is read here, and old copies of it stay so", () => {
  const read = (userId: string, sequence: number) =>
    happen({
      type: "conversation.read.synced",
      channelId: "random",
      userId,
      accountId: userId,
      sequence,
    });
  const markerKey = "pellora-unread-marker:user:team:random";
  // A marker kept from an earlier visit; reading past it on another device has to remove it from
  // storage too.
  localStorage.setItem(markerKey, JSON.stringify({ messageId: "m9", sequence: 9 }));
  read("colleague", 10);
  expect(counts("random")).toEqual([10, 2]);
  // Reads up to 12 although this page knows of messages up to 10. The position must be remembered:
  // `m12` then arrives as already read, and `m13` is the first to count.
  read("user", 12);
  expect([counts("random"), localStorage.getItem(markerKey)]).toEqual([[10, 0], null]);
  arrive(12, { channelId: "random" });
  expect(counts("random")).toEqual([12, 0]);
  arrive(13, { channelId: "random" });
  expect(counts("random")).toEqual([13, 1]);
});

test("whoever writes is named until they send, stop or fall silent", () => {
  const stop = startTypingExpiry(core);
  const type = (id: string, active = true, channelId = "general") =>
    happen({ type: "typing.changed", channelId, user: { id, displayName: id }, active });
  const writing = () => core.state.people.typing.map(({ id }) => id);

  for (const id of ["a", "b", "c", "user"]) type(id);
  type("elsewhere", true, "random");
  type("a");
  // The person's own signal and the one from another channel are left out. The second signal of
  // `a` moves it to the end.
  expect(writing()).toEqual(["b", "c", "a"]);
  type("b", false);
  arrive(11, { author: { id: "c", displayName: "c", kind: "human" } });
  expect(writing()).toEqual(["a"]);

  vi.advanceTimersByTime(5000);
  type("late");
  vi.advanceTimersByTime(1000);
  // Six seconds after its last signal `a` has expired, while `late` is one second old. Five
  // seconds on, `late` is six seconds old and goes as well.
  expect(writing()).toEqual(["late"]);
  vi.advanceTimersByTime(5000);
  expect(writing()).toEqual([]);
  stop();
});

test.each<[string, string, Sent]>([
  [
    "a direct message that is hidden elsewhere",
    "/dm/dm-1",
    {
      type: "direct.visibility.changed",
      channelId: "dm-1",
      userId: "user",
      accountId: "user",
      action: "closed",
    },
  ],
  [
    "a channel that the person is taken out of",
    "/channels/secret",
    { type: "channel.access.changed", channelId: "secret", userId: "user", action: "remove" },
  ],
])("%s is left for the first channel, where nobody has come to write", async (_, path, event) => {
  const lists = {
    channels: [aChannel("general"), aChannel("secret")],
    directMessages: [aDirectMessage("dm-1")],
  };
  core = createTestCore(lists, path);
  // Set before the event, because the lists are fetched again after it: by then the server no
  // longer names the conversation that was lost.
  vi.mocked(session.getBootstrap).mockResolvedValue({
    ...core.state.team.bootstrap,
    channels: [aChannel("general")],
    directMessages: [],
  });
  happen(event);
  await vi.advanceTimersByTimeAsync(1000);
  // Leaving may load modules on demand, which the fake clock does not wait for.
  await vi.dynamicImportSettled();
  // `isStandIn` tells that the person did not choose this conversation.
  expect(core.state.view).toMatchObject({
    conversation: { id: "general", kind: "channel", isStandIn: true },
  });
  expect(location.pathname).toBe("/channels/general");
});

test("a page asks once and in its turn when messages of a channel go that may have been unread", async () => {
  const random = vi.spyOn(Math, "random").mockReturnValue(0.5);
  // Neither message has come through this page, so it cannot tell whether they were among the two
  // unread ones and has to ask the server.
  for (const messageId of ["m3", "m4"]) happen({ type: "message.deleted", channelId: "random", messageId });
  await vi.advanceTimersByTimeAsync(5000);
  expect(session.getBootstrap).not.toHaveBeenCalled();
  // The wait depends on chance, which is fixed here: nothing is asked in the first five seconds,
  // and by twenty one request has gone out for both deletions.
  await vi.advanceTimersByTimeAsync(15_000);
  expect(session.getBootstrap).toHaveBeenCalledTimes(1);
  random.mockRestore();
});

// Unlike the deletions in a channel above, these lead to a request within a second. The cases are
// functions because `core` does not exist yet when the table is built.
test.each<[string, () => void]>([
  ["a channel is archived", () => arrive(11, { channelId: "random", systemEvent: "archive" })],
  [
    "the person leaves a channel on another device",
    () => arrive(11, { channelId: "random", systemEvent: "leave", author: me }),
  ],
  [
    "a message of a direct conversation goes that may have been unread",
    () => happen({ type: "message.deleted", channelId: "dm-2", messageId: "m3" }),
  ],
])("asks the server again when %s", async (_, event) => {
  event();
  await vi.advanceTimersByTimeAsync(1000);
  expect(session.getBootstrap).toHaveBeenCalledTimes(1);
});

test("another team is marked for what its people have written, and for no mail", () => {
  const [own] = core.state.team.teams;
  if (own === undefined) throw new Error("A team");
  const organization = { id: "other", name: "", slug: "" };
  core.patch("team", { teams: [own, { ...own, organization, current: false }] });
  const isMarked = (notificationId: string) => {
    const notice = { type: "notification.created", userId: "user", notificationId } as const;
    // Goes past `happen`, whose type leaves out the organization, since this event has to come
    // from the other team.
    dispatchRealtimeEvent(core, RealtimeEvent.parse({ ...envelope, organizationId: "other", ...notice }));
    return core.state.team.teams[1]?.hasUnreadMessages;
  };
  // The mail is sent first: the mark stays once it is set, so the other order would hide a wrong
  // one.
  expect([isMarked("mail:1b4e28ba-2fa1-41d2-883f-0016d3cca427"), isMarked("n1")]).toEqual([false, true]);
});

test("the teams are asked for anew when what has marked another one goes, and for nothing else that goes", async () => {
  const refreshTeamsAndInvitations = vi.fn();
  core.services = { ...core.services, refreshTeamsAndInvitations };
  const elsewhere = { organizationId: "other", channelId: "labs" };
  const ask = async (...sequences: number[]) => {
    for (const sequence of sequences) {
      const message = aMessage(sequence, { ...elsewhere, systemEvent: "deleted", text: "deleted" });
      happen({ type: "message.updated", message });
    }
    await vi.advanceTimersByTimeAsync(20_000);
    // A running total, not the number for this call: 0 after the unknown message 1, then 1 after 2
    // and 3 together.
    return refreshTeamsAndInvitations.mock.calls.length;
  };
  // These two have marked the other team, and the page must remember which they were to know later
  // that their deletion matters.
  for (const sequence of [2, 3]) arrive(sequence, elsewhere);
  expect([await ask(1), await ask(2, 3)]).toEqual([0, 1]);
});

test("a team that has been closed to the person is left, and no other", () => {
  core.props.onTeamLost = vi.fn();
  // The same event about somebody else must not make this person leave the team.
  happen({ type: "user.access.revoked", userId: "colleague" });
  expect(core.props.onTeamLost).not.toHaveBeenCalled();
  happen({ type: "user.access.revoked", userId: "user" });
  expect(core.props.onTeamLost).toHaveBeenCalled();
});
