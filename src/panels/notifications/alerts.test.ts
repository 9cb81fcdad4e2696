/*
 * Checks who is alerted, how and how often, by running the alert functions on a test core and
 * reading what they leave behind. Server calls, the chime and system notifications are mocks,
 * while the schedule, the alert window and the toast state run for real. Time is fake, so
 * refreshes finish only when a test advances the timers. Each `start` makes a new core, and with
 * it a new memory of what was already told.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { getBootstrap } from "../../api/bootstrap";
import { listMessages } from "../../api/messages";
import { listNotifications } from "../../api/notifications";
import type { Preferences } from "../../contracts/account";
import type { Channel } from "../../contracts/conversations";
import type { Message } from "../../contracts/messages";
import { usualNotificationCount } from "../../contracts/notifications";
import { playNotificationChime } from "../../core/alerts/chime";
import { mailChangedEvent } from "../../core/alerts/mail-changed";
import { showSystemNotification } from "../../core/alerts/system-notifications";
import type { Core } from "../../core/core";
import { aChannel, aMessage, createTestCore, setPreferences } from "../../core/test-core";
import { messageWindowState } from "../message-window/state";
import {
  alertNewMessage,
  alertReminder,
  catchUpOnAlerts,
  catchUpOnReminders,
  receiveNotification,
  renewAlert,
  startCatchingUpOnReminders,
} from "./alerts";
import { notificationState } from "./notification-state";
import { forgetNotifications } from "./notifications";
import { toastState } from "./toasts";

// Vitest hoists these calls above the imports, so `alerts.ts` gets the mocked modules too. Without
// a factory their functions return undefined until a test gives them a result.
vi.mock("../../api/bootstrap");
vi.mock("../../api/messages");
vi.mock("../../api/notifications");
vi.mock("../../core/alerts/chime");
vi.mock("../../core/alerts/system-notifications");

let core: Core;

/**
 * Omitting `preferences` leaves them unknown, whereas `{}` makes them known with nothing changed.
 * The alert functions treat the two cases differently.
 */
function start(channel: Partial<Channel> = {}, preferences?: Partial<Preferences>): void {
  core = createTestCore({
    channels: [aChannel("general"), aChannel("random", channel)],
    userGroupIds: ["g1"],
  });
  if (preferences) setPreferences(core, preferences);
}

/**
 * Sums up the signals in a fixed order, whatever order they came in. It looks at message toasts
 * alone: a reminder's toast does not add "toast".
 */
const alerts = () =>
  [
    vi.mocked(playNotificationChime).mock.calls.length > 0 && "chime",
    toastState.get(core).message && "toast",
    vi.mocked(showSystemNotification).mock.calls.length > 0 && "system",
  ]
    .filter(Boolean)
    .join(" ");

beforeEach(() => {
  // This moment is 12:00 in Seoul and 04:00 in Berlin, which the schedule cases below rely on.
  vi.useFakeTimers({ now: Date.parse("2026-03-02T03:00:00Z") });
});

afterEach(() => {
  // Forgets the recorded calls, from which `alerts` would otherwise report signals of an earlier
  // test.
  vi.clearAllMocks();
  vi.unstubAllGlobals();
  vi.useRealTimers();
});

const all = "chime toast system";
const mention = {
  mentions: [{ user: { id: "user", displayName: "김서연", kind: "human" as const }, mentionName: "서연" }],
};
/**
 * `g1` is the group that `start` gives the person, so this mention counts as theirs.
 */
const groupMention = {
  groupMentions: [{ id: "g1", name: "Design", mentionName: "design", notifiedMemberCount: 3 }],
};
const channelMention = {
  channelMention: { scope: "channel" as const, mentionNames: ["all" as const], targetMemberCount: 9 },
};

// Each row gives the channel's settings, the preferences, the changes to the message and the
// expected signals. A message in view still chimes, because the sound comes before the check of
// what is seen. One from 02:50 is ten minutes old and too late, while 30 seconds ahead of the
// clock is accepted. At 12:00 a schedule of 22:00 to 12:01 is still open, but one of 09:00 to
// 12:00 has closed: its end is excluded.
test.each<[string, Partial<Channel>, Partial<Preferences> | undefined, Partial<Message>, string]>([
  ["before the preferences are known", {}, undefined, {}, all],
  ["in the conversation in view", {}, {}, { channelId: "general" }, "chime"],
  ["in a muted channel", { muted: true }, {}, mention, ""],
  ["in a silent channel", { notificationLevel: "none" }, {}, mention, ""],
  ["without a mention where only those count", { notificationLevel: "mentions" }, {}, {}, ""],
  ["with a mention", { notificationLevel: "mentions" }, {}, mention, all],
  ["with a mention of the person's group", { notificationLevel: "mentions" }, {}, groupMention, all],
  ["with a mention of the channel", { notificationLevel: "mentions" }, {}, channelMention, all],
  ["that comes late", {}, {}, { createdAt: "2026-03-02T02:50:00Z" }, ""],
  ["from a clock that is ahead", {}, {}, { createdAt: "2026-03-02T03:00:30Z" }, all],
  ["with alerts off", {}, { messageNotifications: false }, {}, ""],
  ["with the sound off", {}, { notificationSound: false }, {}, "toast system"],
  ["with system notifications off", {}, { desktopNotifications: false }, {}, "chime toast"],
  ["within the schedule, at noon in Seoul", {}, { notificationScheduleEnabled: true }, {}, all],
  ["outside the schedule", {}, { notificationScheduleEnabled: true, timeZone: "Europe/Berlin" }, {}, ""],
  [
    "within a schedule that passes midnight",
    {},
    {
      notificationScheduleEnabled: true,
      notificationScheduleStart: "22:00",
      notificationScheduleEnd: "12:01",
    },
    {},
    all,
  ],
  [
    "at the end of a schedule",
    {},
    {
      notificationScheduleEnabled: true,
      notificationScheduleStart: "09:00",
      notificationScheduleEnd: "12:00",
    },
    {},
    "",
  ],
  ["with a zone that the browser lacks", {}, { notificationScheduleEnabled: true, timeZone: "X" }, {}, all],
])("alerts to a message %s", (_, channel, preferences, change, expected) => {
  start(channel, preferences);
  // `change` is spread last so that a row can override the channel and the time. By default the
  // message goes to `random`, which is not the conversation in view.
  alertNewMessage(core, aMessage(1, { channelId: "random", createdAt: "2026-03-02T03:00:00Z", ...change }));
  expect(alerts()).toBe(expected);
});

test("names the place, the sender and what was written, unless the person wants no preview", () => {
  start();
  const createdAt = "2026-03-02T03:00:00Z";
  const change = { createdAt, channelId: "random", rootMessageId: "m1", priority: "urgent" } as const;
  alertNewMessage(core, aMessage(7, change));
  expect(showSystemNotification).toHaveBeenLastCalledWith(core, {
    title: "긴급 · #random · 이준호",
    body: "message 7",
    tag: "message-m7",
    target: "/channels/random?message=m7&sequence=7&root=m1",
    organizationId: "team",
  });

  // A direct message that the person had closed.
  alertNewMessage(core, aMessage(8, { createdAt, channelId: "dm-closed" }));
  expect(toastState.get(core).message?.conversationName).toBe("이준호");

  // A new core also drops the toast and the memory of message 8, so the same message can be tried
  // again under other settings.
  start({}, { notificationPreview: false });
  // A conversation of another team is not found here, so the toast falls back to a team name
  // instead of the author, and the system title to the service name.
  alertNewMessage(core, aMessage(8, { createdAt, channelId: "dm-9", organizationId: "elsewhere" }));
  expect(toastState.get(core).message).toMatchObject({
    conversationName: "다른 팀",
    conversationType: "direct",
  });
  expect(showSystemNotification).toHaveBeenLastCalledWith(core, {
    title: "Pellora · 이준호",
    body: "새 메시지가 도착했습니다.",
    tag: "message-m8",
    target: "/dm/dm-9?message=m8&sequence=8",
    organizationId: "elsewhere",
  });
});

test("the small window shows a message as its author has left it, and none that was deleted", () => {
  start();
  // Reads the state anew at each call, since the preview changes between the expectations.
  const shown = () => messageWindowState.get(core).latest?.preview;
  const message = aMessage(7, { createdAt: "2026-03-02T03:00:00Z", channelId: "random" });
  alertNewMessage(core, message);
  expect(shown()).toBe("message 7");
  renewAlert(core, { ...message, text: "edited" });
  expect(shown()).toBe("edited");
  // Forgetting a different id must leave the shown message alone.
  forgetNotifications(core, "another");
  expect(shown()).toBe("edited");
  forgetNotifications(core, message.id);
  expect(shown()).toBeUndefined();
});

/**
 * Also the base for message notifications in later tests. Its unread state and its time, equal to
 * the fake clock, make it eligible to be told.
 */
const reminder = {
  id: "n1",
  type: "reminder" as const,
  conversationType: "channel" as const,
  channelId: "random",
  channelDisplayName: "random",
  messageId: "m5",
  messageSequence: 5,
  rootMessageId: null,
  actor: { id: "colleague", displayName: "이준호", kind: "human" as const },
  priority: "standard" as const,
  preview: "later",
  createdAt: "2026-03-02T03:00:00Z",
  readAt: null,
};

/**
 * The event carries just an id; the entry itself has to come from the refreshed list.
 */
const notificationCreated = (notificationId: string) => ({
  type: "notification.created" as const,
  requestId: "r",
  occurredAt: reminder.createdAt,
  organizationId: "team",
  userId: "user",
  notificationId,
});

test("a reminder comes at any hour, but loudly only once the person's wishes are known", () => {
  start();
  // With preferences unknown a reminder shows its toast but stays quiet, unlike a new message,
  // which gives all its signals in that case.
  alertReminder(core, reminder, "team");
  expect(toastState.get(core).reminder).toBe(reminder);
  expect(alerts()).toBe("");

  start({}, { notificationScheduleEnabled: true, timeZone: "Europe/Berlin" });
  // It is 04:00 in Berlin, outside the schedule, and yet the chime and the system notification
  // come: reminders skip that check.
  alertReminder(core, reminder, "team");
  expect(alerts()).toBe("chime system");
  expect(showSystemNotification).toHaveBeenLastCalledWith(
    core,
    expect.objectContaining({ title: "메시지 알림 · Pellora", body: "later", tag: "reminder-n1" }),
  );
});

test("a reminder that falls due is shown as soon as the bell has it", async () => {
  start();
  // Not awaited, because the refresh settles only after the timers below have been advanced.
  const remind = (notificationId: string) =>
    void receiveNotification(core, notificationCreated(notificationId));
  vi.mocked(listNotifications).mockResolvedValue({ notifications: [reminder], unreadCount: 1 });
  // Two events in quick succession share one request, and the reminder is found although its event
  // came second.
  remind("another");
  remind("n1");
  await vi.advanceTimersByTimeAsync(1000);
  expect([notificationState.get(core).unreadCount, toastState.get(core).reminder]).toEqual([1, reminder]);
  expect(listNotifications).toHaveBeenCalledTimes(1);

  const next = { ...reminder, id: "n2" };
  // The answer takes 500 ms, so that another event can arrive while the request is under way.
  vi.mocked(listNotifications).mockImplementation(async () => {
    await new Promise((resolve) => setTimeout(resolve, 500));
    return { notifications: [next, reminder], unreadCount: 2 };
  });
  remind("n2");
  await vi.advanceTimersByTimeAsync(300);
  // Comes 300 ms after the event for `n2`. By 800 ms the reminder must be shown all the same, not
  // held back by the later event.
  remind("another");
  await vi.advanceTimersByTimeAsync(500);
  expect(toastState.get(core).reminder).toBe(next);
});

test.each([
  ["the person", "focus"],
  ["a look for mails", mailChangedEvent],
])(
  "a reminder that fell due during a sleep is told once, also where %s comes before the connection",
  async (_, event) => {
    start();
    // Stands in for the window's listeners, so that the events reach this test's core alone.
    // `bind` is needed as `addEventListener` must be called on its own target.
    const page = new EventTarget();
    vi.stubGlobal("addEventListener", page.addEventListener.bind(page));
    // Has to follow the stub, as it registers its listeners at once.
    startCatchingUpOnReminders(core);
    // Without this the refresh would count as the first load, whose reminders are left to the bell
    // and not told.
    notificationState.patch(core, { listStatus: "loaded" });
    vi.mocked(listNotifications).mockResolvedValue({ notifications: [reminder], unreadCount: 1 });
    page.dispatchEvent(new Event(event));
    await vi.advanceTimersByTimeAsync(1000);
    expect(toastState.get(core).reminder).toBe(reminder);

    // Clears the toast so that a second telling would be visible, then tries both ways by which
    // the same reminder could come again.
    toastState.patch(core, { reminder: undefined });
    void catchUpOnReminders(core);
    void receiveNotification(core, notificationCreated("n1"));
    await vi.advanceTimersByTimeAsync(1000);
    expect(toastState.get(core).reminder).toBeUndefined();
  },
);

test("the latest message that came without a connection calls the person once, and none that is old", async () => {
  start();
  const createdAt = "2026-03-02T02:59:00Z";
  // Builds a notification whose id and message id are both taken from the sequence: 7 gives `m7`.
  // At 02:59 it is one minute old and still news.
  const missed = (sequence: number, change: Partial<typeof reminder> = {}) => {
    const messageId = `m${sequence}`;
    return { ...reminder, id: messageId, type: "message" as const, messageId, createdAt, ...change };
  };
  // Plays a connection that finds these notifications and returns the tags shown since the last
  // look. `splice(0)` empties the recorded calls, so that nothing is reported twice.
  const connect = async (...notifications: ReturnType<typeof missed>[]) => {
    vi.mocked(listNotifications).mockResolvedValue({ notifications, unreadCount: 1 });
    void catchUpOnAlerts(core);
    await vi.advanceTimersByTimeAsync(1000);
    return vi
      .mocked(showSystemNotification)
      .mock.calls.splice(0)
      .map(([, { tag }]) => tag);
  };
  const change = { channelId: "random", createdAt };
  vi.mocked(listMessages).mockResolvedValue([5, 6, 7, 8].map((at) => aMessage(at, change)));
  // Those from before the page was opened show in its bell.
  expect(await connect(missed(5))).toEqual([]);
  // Arrives live, so its own tag turns up in the next result, and catching up must not tell of it
  // again.
  alertNewMessage(core, aMessage(6, change));
  const old = missed(3, { channelId: "general", createdAt: "2026-03-02T02:00:00Z" });
  // The entries are gone through from old to new: `m3` is an hour old and dropped, `m6` was heard
  // of, and `m8` replaces `m7` as the latest of `random`.
  expect(await connect(missed(8), missed(7), missed(6), old)).toEqual(["message-m6", "message-m8"]);
  // All four ids are now remembered, even those that were not told, so a further connection stays
  // silent.
  expect(await connect(missed(8), missed(7), missed(6), old)).toEqual([]);
});

test("an old reminder that comes back into the list of the newest ones is not told as if it were due", async () => {
  start();
  // Fills the list to its usual size, as only a full list makes the time of its last entry a limit
  // for what counts as new.
  const list = Array.from({ length: usualNotificationCount }, (_, index) => ({
    ...reminder,
    id: `later ${index}`,
    createdAt: "2026-03-02T03:00:05Z",
    readAt: reminder.createdAt,
  }));
  notificationState.patch(core, { listStatus: "loaded", list });
  // One entry goes and the reminder takes its place. It is unread and its id is unknown, so its
  // time alone, 03:00:00 against 03:00:05, keeps it from being told.
  const notifications = [...list.slice(1), reminder];
  vi.mocked(listNotifications).mockResolvedValue({ notifications, unreadCount: 1 });
  void catchUpOnReminders(core);
  await vi.advanceTimersByTimeAsync(1000);
  expect(toastState.get(core).reminder).toBeUndefined();
});

test("a mention of a group that the person has joined since the page was opened alerts them", async () => {
  start({ notificationLevel: "mentions" });
  // What the server answers on a reload: the person is now in `g2` as well, which the core does
  // not know yet.
  vi.mocked(getBootstrap).mockResolvedValue({ ...core.state.team.bootstrap, userGroupIds: ["g1", "g2"] });
  const message = aMessage(5, {
    channelId: "random",
    createdAt: reminder.createdAt,
    groupMentions: [{ id: "g2", name: "Lunch", mentionName: "lunch", notifiedMemberCount: 2 }],
  });
  const notification = { ...reminder, type: "message" as const, messageId: message.id };
  vi.mocked(listNotifications).mockResolvedValue({ notifications: [notification], unreadCount: 1 });
  // The mention of `g2` is not yet the person's, so nothing sounds, but the message is kept in the
  // state for the notification that may follow.
  alertNewMessage(core, message);
  expect(alerts()).toBe("");
  // Its entry points to the kept message, which makes the groups load again and the message go
  // through `alertNewMessage` a second time.
  void receiveNotification(core, notificationCreated("n1"));
  await vi.advanceTimersByTimeAsync(500);
  // Fake timers do not drive the loading of modules, so imports are awaited on their own between
  // the two steps of time.
  await vi.dynamicImportSettled();
  await vi.advanceTimersByTimeAsync(500);
  expect(toastState.get(core).message).toMatchObject({ message });
});
