/*
 * Checks how the lists, the unread count, toasts and system notifications follow readings,
 * deletions and the answers of a mocked server. Each test starts with a new core whose list holds
 * two unread entries, the first of them also among the mentions. Timers are fake, so a shared
 * refresh goes out only when a test moves the clock on, and moving it by 0 ms just lets promises
 * settle.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import * as api from "../../api/notifications";
import type { Attachment } from "../../contracts/attachments";
import type { Message } from "../../contracts/messages";
import type { MessageNotification } from "../../contracts/notifications";
import type { TeamMembership } from "../../contracts/teams";
import type { Core } from "../../core/core";
import { aDirectMessage, aMessage, createTestCore } from "../../core/test-core";
import { notificationState } from "./notification-state";
import {
  foretell,
  forgetNotifications,
  openNotification,
  readAllNotifications,
  readConversationNotifications,
  readReminders,
  refreshNotifications,
  startForgettingReadTeams,
  startForgettingSeen,
  startNotifications,
  updatePreviews,
} from "./notifications";
import { toastState } from "./toasts";

// Replaces the functions of the module by mocks, which give undefined until a test sets an answer.
vi.mock("../../api/notifications");

const server = vi.mocked(api);
const readAt = "2026-03-02T02:00:00Z";
/**
 * Entries made here differ only in their id. A change by message or conversation therefore reaches
 * both, and one by id a single entry.
 */
const aNotification = (id: string): MessageNotification => ({
  id,
  type: "message",
  conversationType: "direct",
  channelId: "dm-1",
  channelDisplayName: "이준호",
  messageId: "m7",
  messageSequence: 7,
  rootMessageId: "m2",
  actor: { id: "colleague", displayName: "이준호", kind: "human" },
  priority: "standard",
  preview: "",
  createdAt: "2026-03-02T01:00:00Z",
  readAt: null,
});
const first = aNotification("n1");
const second = aNotification("n2");
let core: Core;

/**
 * Gives the count first and then the ids of the unread entries in the list, so that one comparison
 * also shows where the two differ.
 */
const unread = () => [
  notificationState.get(core).unreadCount,
  ...notificationState
    .get(core)
    .list.filter((entry) => entry.readAt === null)
    .map(({ id }) => id),
];

beforeEach(() => {
  vi.useFakeTimers();
  core = createTestCore({ directMessages: [aDirectMessage("dm-1")] });
  notificationState.patch(core, { list: [first, second], mentions: [first], unreadCount: 2 });
});

afterEach(() => {
  core.guards.stop();
  vi.useRealTimers();
  vi.resetAllMocks();
  vi.unstubAllGlobals();
});

test("a notification leads to its message and counts as read, unless the server refuses", async () => {
  server.markNotificationRead.mockRejectedValueOnce(new Error("refused"));
  await openNotification(core, first);
  // The target opens before the server is asked, so the address has changed although the request
  // was refused.
  expect(location.pathname + location.search).toBe("/dm/dm-1?message=m7&sequence=7&root=m2");
  expect(unread()).toEqual([2, "n1", "n2"]);

  server.markNotificationRead.mockResolvedValueOnce({ ...first, readAt });
  await openNotification(core, first);
  // The server's entry replaces n1 in both lists, and the count becomes 2 + 1 - 2 = 1.
  expect([unread(), notificationState.get(core).mentions[0]?.readAt]).toEqual([[1, "n2"], readAt]);
  // An entry that is read already returns before any request, which leaves the calls at two.
  await openNotification(core, { ...first, readAt });
  expect(server.markNotificationRead).toHaveBeenCalledTimes(2);

  // Its conversation opens, and all that is read there counts before the answer comes.
  server.markNotificationRead.mockImplementationOnce(async () => {
    readConversationNotifications(core, "dm-1", 7);
    return { ...second, readAt };
  });
  // The reading inside the request marks n2 and makes the count 5 + 0 - 1 = 4. The answer then
  // replaces a read entry by a read one, which must not take off another.
  notificationState.patch(core, { unreadCount: 5 });
  await openNotification(core, second);
  expect(unread()).toEqual([4]);
});

test("a list that was asked for before all were read makes none unread again", async () => {
  let answer = () => {};
  server.listNotifications.mockReturnValueOnce(
    new Promise((resolve) => {
      answer = () => resolve({ notifications: [first, second], unreadCount: 2 });
    }),
  );
  void refreshNotifications(core);
  // Lets the shared refresh send its request, so that the list is under way before all are marked
  // as read.
  await vi.advanceTimersByTimeAsync(250);
  await readAllNotifications(core);
  // This late answer still has both entries unread. The bump in readAllNotifications keeps it from
  // being applied, or the count would be 2 again.
  answer();
  await vi.advanceTimersByTimeAsync(0);
  expect(unread()).toEqual([0]);
});

test("a message that is deleted before the lists know of it does not stay in them", async () => {
  notificationState.patch(core, { list: [], mentions: [], unreadCount: 0 });
  // With the mentions panel open, one refresh loads the mentions as well as the list, hence the
  // two prepared answers below.
  core.patch("view", { panel: { name: "mentions" } });
  server.listNotifications.mockResolvedValue({ notifications: [], unreadCount: 0 });
  for (let list = 0; list < 2; list++) {
    server.listNotifications.mockImplementationOnce(async () => {
      // Nothing is listed yet, but filtering makes new arrays all the same. The loads compare
      // these with the arrays from before their request, and so know to ask once more.
      forgetNotifications(core, "m7");
      return { notifications: [first], unreadCount: 1 };
    });
  }
  void refreshNotifications(core);
  // Leaves time for a second round, whose empty answers replace the outdated ones that were shown
  // in between.
  await vi.advanceTimersByTimeAsync(1000);
  expect([unread(), notificationState.get(core).mentions]).toEqual([[0], []]);
});

test("the bell tells what a message says by now, and goes on naming a file that has been scanned", () => {
  const preview = (change: Partial<Message>) => {
    updatePreviews(core, aMessage(7, change));
    return notificationState.get(core).list.map((entry) => entry.preview);
  };
  // Both entries are about the same message, so both previews change.
  expect(preview({ text: "better" })).toEqual(["better", "better"]);
  const attachments = [{ fileName: "report.pdf" } as Attachment];
  // An empty text makes the preview fall back to the name of the first attachment.
  expect(preview({ text: "", attachments })).toEqual(["report.pdf", "report.pdf"]);
});

test("the bell counts no message that its reader has seen come, though the server has yet to hear of that", async () => {
  const reminder = { ...second, type: "reminder" } as const;
  server.listNotifications.mockResolvedValue({ notifications: [first, reminder], unreadCount: 2 });
  // Sequence 7 is read here, so n1 is marked in the answer and the count becomes 2 - 1 = 1. The
  // reminder has the same sequence, but only entries of type message are compared with the read
  // position.
  core.readPositions.note("dm-1", 7, false);
  void refreshNotifications(core);
  await vi.advanceTimersByTimeAsync(250);
  expect(unread()).toEqual([1, "n2"]);
});

test("only what the bell has told of makes a reading ask for its list again", async () => {
  server.listNotifications.mockResolvedValue({ notifications: [], unreadCount: 0 });
  const requestsAfter = async (conversationId: string, sequence: number) => {
    readConversationNotifications(core, conversationId, sequence);
    await vi.advanceTimersByTimeAsync(250);
    return server.listNotifications.mock.calls.length;
  };
  // Sequence 6 lies before the 7 of both entries, so none changes. The count of 2 matches the two
  // listed, so nothing older needs a recount either.
  expect(await requestsAfter("dm-1", 6)).toBe(0);
  expect(await requestsAfter("general", 900)).toBe(0);
  expect(await requestsAfter("dm-1", 7)).toBe(1);
});

test("a reading has the server count once what is older than the list", async () => {
  server.listNotifications.mockResolvedValue({ notifications: [first, second], unreadCount: 5 });
  // Seven unread against two listed leave five that are older than the list, and only the server
  // can tell where those stand.
  notificationState.patch(core, { unreadCount: 7 });
  // The first reading notes n2, the oldest listed, for this conversation. The second finds the
  // same id there and asks no more, although 5 still exceeds the two listed.
  for (const sequence of [900, 901]) {
    readConversationNotifications(core, "general", sequence);
    await vi.advanceTimersByTimeAsync(250);
  }
  expect(server.listNotifications).toHaveBeenCalledOnce();
  expect(unread()).toEqual([5, "n1", "n2"]);
});

test("a window that nobody is at counts what comes, is read and goes before it may ask the server", () => {
  // On a page in focus foretell does nothing, so the window has to be hidden first.
  Object.assign(document, { visibilityState: "hidden" });
  foretell(core, aMessage(8, { channelId: "dm-1" }));
  foretell(core, aMessage(8, { channelId: "dm-1" }));
  foretell(core, aMessage(9, { channelId: "elsewhere" }));
  // The second telling of m8 finds it listed already. One new unread entry makes the count 2 + 3 -
  // 2 = 3.
  expect(unread()).toEqual([3, "m8", "n1", "n2"]);
  // Reading up to 7 marks n1 and n2 but not m8 with its sequence 8, so the count becomes 3 + 1 - 3
  // = 1.
  readConversationNotifications(core, "dm-1", 7);
  expect(unread()).toEqual([1, "m8"]);
  forgetNotifications(core, "m8");
  expect(unread()).toEqual([0]);
});

test("what told of another team goes once all is read there, and not before the server can know of it", async () => {
  const close = vi.fn();
  const shown = [
    { tag: "message-old", organizationId: "labs", shownAt: 0 },
    { tag: "message-new", organizationId: "labs", shownAt: Date.now() },
    { tag: "message-unread", organizationId: "sales", shownAt: 0 },
    { tag: "reminder-old", organizationId: "labs", shownAt: 0 },
  ].map(({ tag, ...data }) => ({ tag, data, close: () => close(tag) }));
  const registration = { getNotifications: async () => shown };
  vi.stubGlobal("navigator", { serviceWorker: { getRegistration: async () => registration } });
  const stop = startForgettingReadTeams(core);
  const team = (id: string, hasUnreadMessages: boolean) =>
    ({ organization: { id }, hasUnreadMessages }) as TeamMembership;
  core.patch("team", { teams: [team("labs", false), team("sales", true)] });
  await vi.advanceTimersByTimeAsync(0);
  // Three conditions must hold together: the tag is that of a message, it was shown over a minute
  // ago, and its team has nothing unread. Each of the other three entries fails one of them.
  expect(close.mock.calls).toEqual([["message-old"]]);
  stop();
});

test("a reminder that was followed from outside of the bell counts as read, and calls nobody any more", async () => {
  const reminder = { ...first, type: "reminder" } as const;
  notificationState.patch(core, { list: [reminder, second] });
  toastState.patch(core, { reminder });
  const close = vi.fn();
  const shown = ["reminder-n1", "reminder-n2", "message-m7"].map((tag) => ({ tag, close: () => close(tag) }));
  const registration = { getNotifications: async () => shown };
  vi.stubGlobal("navigator", { serviceWorker: { getRegistration: async () => registration } });
  server.markNotificationRead.mockResolvedValue({ ...reminder, readAt });
  const stop = startForgettingSeen(core);
  // This link leads to another message. A reminder is followed only if its own path equals the
  // target exactly, as with the next link.
  readReminders(core, "/dm/dm-1?message=m8&sequence=8");
  expect(server.markNotificationRead).not.toHaveBeenCalled();
  readReminders(core, "/dm/dm-1?message=m7&sequence=7&root=m2");
  await vi.advanceTimersByTimeAsync(0);
  // The new list reaches the watch of startForgettingSeen, which takes the toast away and closes
  // the system's notification.
  expect([unread(), toastState.get(core).reminder]).toEqual([[1, "n2"], undefined]);
  expect(close.mock.calls).toEqual([["reminder-n1"]]);
  await readAllNotifications(core);
  await vi.advanceTimersByTimeAsync(0);
  // Only now is n2 read. As a message it is closed by the tag of its messageId, not of its own id.
  expect(close).toHaveBeenLastCalledWith("message-m7");
  stop();
});

test("nothing shows the words of a deleted message any more", () => {
  notificationState.patch(core, { list: [first] });
  const place = { conversationName: "이준호", target: "/dm/dm-1", organizationId: "team" };
  toastState.patch(core, { message: { ...place, message: aMessage(7), conversationType: "direct" } });
  // The id of another message must leave the toast alone.
  forgetNotifications(core, "another");
  expect(toastState.get(core).message).toBeDefined();
  forgetNotifications(core, "m7");
  expect([toastState.get(core).message, notificationState.get(core).list]).toEqual([undefined, []]);
});

test("mentions load when their panel opens, and a failure takes none from the reader", async () => {
  notificationState.patch(core, { mentions: [] });
  const stop = startNotifications(core);
  const outcome = () => {
    const { mentions, mentionsStatus } = notificationState.get(core);
    return [mentions.length, mentionsStatus];
  };
  const open = async () => {
    // Closing the panel first makes each opening a change from hidden to shown, which is what
    // starts a load.
    core.patch("view", { panel: undefined });
    core.patch("view", { panel: { name: "mentions" } });
    // Taken before the clock moves on, while the request is still unanswered.
    const during = outcome();
    await vi.advanceTimersByTimeAsync(0);
    return [during, outcome()];
  };
  server.listNotifications.mockRejectedValueOnce(new Error("refused"));
  expect(await open()).toEqual([
    [0, "loading"],
    [0, "failed"],
  ]);
  server.listNotifications.mockResolvedValueOnce({ notifications: [first], unreadCount: 1 });
  expect(await open()).toEqual([
    [0, "loading"],
    [1, "loaded"],
  ]);
  // After one success the status stays loaded: noteStatus passes over both the new loading and the
  // failure, and the old mentions remain.
  server.listNotifications.mockRejectedValueOnce(new Error("refused"));
  expect(await open()).toEqual([
    [1, "loaded"],
    [1, "loaded"],
  ]);
  stop();
});
