import { listNotifications, markAllNotificationsRead, markNotificationRead } from "../../api/notifications";
import type { Message } from "../../contracts/messages";
import type { Notification, NotificationList } from "../../contracts/notifications";
import { closeSystemNotifications } from "../../core/alerts/system-notifications";
import type { Core, WorkspaceState } from "../../core/core";
import { mentionsMe } from "../../core/messages/mentions-me";
import { getRoutedConversationId } from "../../core/navigation/view";
import { openTarget } from "../../core/team/links";
import { findChannel, findDirectMessage } from "../../core/team/team";
import { getTeamId } from "../../core/team/teams";
import { watch } from "../../core/watch";
import { buildMessageLink, readMessageLinkFromUrl } from "../../lib/message-links";
import { truncateText } from "../../lib/message-text";
import { isPageInFocus } from "../../lib/page-focus";
import { buildConversationPath, buildMailPath, parseRoute } from "../../lib/routes";
import { renewInMessagePip } from "../message-window/message-pip";
import { notificationState } from "./notification-state";
import { toastState } from "./toasts";

/** As many as the server gives: whoever looks through a list after a weekend must find what is unread. */
const mostListed = 100;
const maxPreviewLength = 180;

/** Notes how a load of one of the lists stands, unless the list has been there before: then the old one stays. */
function noteStatus(core: Core, name: "listStatus" | "mentionsStatus", status: "loading" | "failed"): void {
  if (notificationState.get(core)[name] !== "loaded") notificationState.patch(core, { [name]: status });
}

/** Loads the newest notifications and gives them, also where a newer load keeps them off the screen. */
export async function loadNotifications(core: Core): Promise<Notification[]> {
  const guard = core.guards.latest("notifications");
  noteStatus(core, "listStatus", "loading");
  const { list: before } = notificationState.get(core);
  if (areMentionsShown(core.state)) void loadMentions(core);
  try {
    const answer = await listNotifications(isListShown(core.state) ? mostListed : undefined);
    guard.apply(() => {
      // What was written or deleted meanwhile may be missing in the answer, or still be there.
      if (notificationState.get(core).list !== before) void refreshNotifications(core);
      notificationState.patch(core, { ...takeInReadings(core, answer), listStatus: "loaded" });
    });
    return answer.notifications;
  } catch {
    // They are refreshed at every new message and whenever the page gains the focus.
    guard.apply(() => noteStatus(core, "listStatus", "failed"));
    return [];
  }
}

/**
 * The answer with all that the person has read by now. Of a message that they see come, it is written just before the
 * server hears of that. A reminder tells of an old message, and stays unread.
 */
function takeInReadings(
  core: Core,
  { notifications, unreadCount }: NotificationList,
): Pick<ReturnType<typeof notificationState.get>, "list" | "unreadCount"> {
  const isRead = (entry: Notification) =>
    entry.type === "message" &&
    entry.readAt === null &&
    entry.messageSequence <= core.readPositions.get(entry.channelId);
  const readCount = notifications.filter(isRead).length;
  return {
    list: notifications.map((entry) => (isRead(entry) ? markRead(entry) : entry)),
    unreadCount: Math.max(0, unreadCount - readCount),
  };
}

/** Loads the newest notifications in a moment, once for all that happens until then. */
export function refreshNotifications(core: Core): Promise<Notification[]> {
  return notificationState
    .get(core)
    .refresh.soon(async () => (core.guards.workspace().signal.aborted ? [] : loadNotifications(core)));
}

/**
 * Tells of a message that surely concerns the person before the server can be asked: that waits until they come back to this
 * window while another one has the session in its team.
 */
export function foretell(core: Core, message: Message): void {
  const { bootstrap } = core.state.team;
  const { id, channelId, sequence, rootMessageId, author, priority, createdAt } = message;
  const channel = findChannel(bootstrap, channelId);
  const conversation = channel ?? findDirectMessage(bootstrap, channelId);
  const isSilent = channel && (channel.muted || channel.notificationLevel === "none");
  if (!conversation || isSilent || (channel && !mentionsMe(core, message)) || isPageInFocus()) return;
  const entry: Notification = {
    id,
    type: "message",
    conversationType: channel ? "channel" : "direct",
    channelId,
    channelDisplayName: conversation.displayName,
    messageId: id,
    messageSequence: sequence,
    rootMessageId: rootMessageId ?? null,
    actor: author,
    priority,
    preview: buildPreview(message),
    createdAt,
    readAt: null,
  };
  const { list } = notificationState.get(core);
  const isKnown = list.some((known) => known.type === "message" && known.messageId === id);
  if (!isKnown) showLists(core, { list: [entry, ...list] });
}

const areMentionsShown = ({ view }: WorkspaceState) => view.panel?.name === "mentions";
const isListShown = ({ view }: WorkspaceState) => view.panel?.name === "notifications";

/** Loads the latest messages that mention the person. The list that somebody reads stays until the new one is there. */
export async function loadMentions(core: Core): Promise<void> {
  const guard = core.guards.latest("mentions");
  noteStatus(core, "mentionsStatus", "loading");
  const { mentions: before } = notificationState.get(core);
  try {
    const answer = await listNotifications(mostListed, true);
    guard.apply(() => {
      if (notificationState.get(core).mentions !== before) void refreshNotifications(core);
      notificationState.patch(core, {
        mentions: takeInReadings(core, answer).list,
        mentionsStatus: "loaded",
      });
    });
  } catch {
    guard.apply(() => noteStatus(core, "mentionsStatus", "failed"));
  }
}

/** Loads the notifications, or the mentions, as soon as they are shown. */
export function startNotifications(core: Core): () => void {
  const showMentions = (areShown: boolean) => {
    if (areShown) void loadMentions(core);
  };
  showMentions(areMentionsShown(core.state));
  const stops = [
    watch(core, areMentionsShown, showMentions),
    watch(core, isListShown, (isShown) => {
      if (isShown) void loadNotifications(core);
    }),
  ];
  return () => {
    for (const stop of stops) stop();
  };
}

/** The path that shows what a notification is about. */
export function buildNotificationPath(notification: Notification): string {
  if (notification.type === "mail") return buildMailPath(notification);
  const { conversationType, channelId, messageId, messageSequence, rootMessageId } = notification;
  const path = buildConversationPath(conversationType, channelId);
  return buildMessageLink(path, messageId, messageSequence, rootMessageId);
}

/** Opens what a notification is about, which counts as read from then on. */
export async function openNotification(core: Core, notification: Notification): Promise<void> {
  void openTarget(core, buildNotificationPath(notification));
  await readNotification(core, notification);
}

async function readNotification(core: Core, notification: Notification): Promise<void> {
  if (notification.readAt !== null) return;
  try {
    const read = await markNotificationRead(notification.id);
    // A list that is on its way is older than this change.
    core.guards.bump("notifications");
    changeNotifications(core, (entry) => (entry.id === read.id ? read : entry));
    void refreshNotifications(core);
  } catch {
    // It stays unread, and can be opened again.
  }
}

/** Whoever follows a reminder from outside of the bell has seen it all the same. */
export function readReminders(core: Core, target: string): void {
  for (const entry of notificationState.get(core).list) {
    if (entry.type === "reminder" && buildNotificationPath(entry) === target)
      void readNotification(core, entry);
  }
}

/** Names the system's notification of a reminder. */
export const buildReminderTag = ({ id }: Pick<Notification, "id">) => `reminder-${id}`;

/** What the bell shows as read, here or since a look on another device, calls the person no more. */
export function startForgettingSeen(core: Core): () => void {
  return notificationState.watch(
    core,
    ({ list }) => list,
    (list) => {
      const tags = list.flatMap((entry) => {
        if (entry.type === "mail" || entry.readAt === null) return [];
        return entry.type === "reminder" ? buildReminderTag(entry) : buildMessageTag(entry.messageId);
      });
      if (tags.length > 0) void closeSystemNotifications((tag) => tags.includes(tag));
      toastState.patch(core, ({ reminder }) =>
        reminder && tags.includes(buildReminderTag(reminder)) ? { reminder: undefined } : {},
      );
    },
  );
}

/** Marks all notifications as read; a failure is for their panel to show. */
export async function readAllNotifications(core: Core): Promise<void> {
  await markAllNotificationsRead();
  core.guards.bump("notifications");
  changeNotifications(core, markRead);
  notificationState.patch(core, { unreadCount: 0 });
  void refreshNotifications(core);
}

/** Whether something that names a message leads to one of a conversation up to this one. */
function leadsUpTo(target: string, conversationId: string, sequence: number): boolean {
  const { pathname, search } = new URL(target, location.origin);
  const message = readMessageLinkFromUrl(getRoutedConversationId(parseRoute(pathname)), search);
  return message?.channelId === conversationId && message.sequence <= sequence;
}

/** Whatever told of messages that the person has read meanwhile, here or elsewhere, counts as read too, and calls nobody any more. */
export function readConversationNotifications(core: Core, conversationId: string, sequence: number): void {
  toastState.patch(core, ({ message }) =>
    message && leadsUpTo(message.target, conversationId, sequence) ? { message: undefined } : {},
  );
  void closeSystemNotifications(
    (tag, { target }) => tag.startsWith(buildMessageTag("")) && leadsUpTo(target, conversationId, sequence),
  );
  const before = notificationState.get(core);
  changeNotifications(core, (entry) => {
    const isRead =
      entry.type !== "mail" && entry.channelId === conversationId && entry.messageSequence <= sequence;
    return isRead ? markRead(entry) : entry;
  });
  // Each message in an open conversation is read at once, and nothing told of most of them.
  const isTold = notificationState.get(core) !== before;
  if (isTold || mayHaveReadUnlisted(core, conversationId)) void refreshNotifications(core);
}

/**
 * After a holiday more is unread than the list goes back, and only the server can tell how much of that stood in a conversation.
 * It is asked once for each, until the list has moved on.
 */
function mayHaveReadUnlisted(core: Core, conversationId: string): boolean {
  const { list, unreadCount, recounts } = notificationState.get(core);
  const oldest = list.at(-1)?.id;
  const hasUnlisted = unreadCount > list.filter(({ readAt }) => readAt === null).length;
  if (!hasUnlisted || oldest === undefined || recounts.get(conversationId) === oldest) return false;
  recounts.set(conversationId, oldest);
  return true;
}

/** A list of teams that is on its way knows nothing of what has come meanwhile. */
const longestAnswerMs = 60_000;

/** What told of another team's messages calls nobody any more once all is read there, as on a phone while this device slept. */
export function startForgettingReadTeams(core: Core): () => void {
  return watch(
    core,
    ({ team }) => team.teams,
    (teams) => {
      const unread = teams.filter((team) => team.hasUnreadMessages).map(getTeamId);
      const read = teams.map(getTeamId).filter((id) => id !== core.organizationId && !unread.includes(id));
      void closeSystemNotifications((tag, { organizationId, shownAt }) => {
        const isSettled = Date.now() - shownAt > longestAnswerMs;
        return tag.startsWith(buildMessageTag("")) && isSettled && read.includes(organizationId);
      });
    },
  );
}

const buildPreview = ({ text, attachments }: Pick<Message, "text" | "attachments">) =>
  truncateText(text || (attachments[0]?.fileName ?? ""), maxPreviewLength);

/** Shows a message that was changed as it is now. */
export function updatePreviews(core: Core, { id, priority, text, attachments, systemEvent }: Message): void {
  if (systemEvent === "deleted") {
    forgetNotifications(core, id);
    return;
  }
  // A file changes, too, as soon as it has been scanned.
  const preview = buildPreview({ text, attachments });
  changeNotifications(core, (entry) =>
    entry.type !== "mail" && entry.messageId === id ? { ...entry, priority, preview } : entry,
  );
}

/** Names the system's notification of a message. */
export const buildMessageTag = (messageId: string) => `message-${messageId}`;

/** Nobody is told any more of a message that was deleted. */
export function forgetNotifications(core: Core, messageId: string): void {
  toastState.patch(core, ({ message }) => (message?.message.id === messageId ? { message: undefined } : {}));
  renewInMessagePip(core, messageId);
  void closeSystemNotifications((tag) => tag === buildMessageTag(messageId));
  const isLeft = (entry: Notification) => entry.type === "mail" || entry.messageId !== messageId;
  const { list, mentions } = notificationState.get(core);
  // Whatever is on its way may still tell of it, and sees by the new lists that they have changed.
  showLists(core, { list: list.filter(isLeft), mentions: mentions.filter(isLeft) });
  if (![...list, ...mentions].every(isLeft)) void refreshNotifications(core);
}

function markRead(entry: Notification): Notification {
  return entry.readAt === null ? { ...entry, readAt: new Date().toISOString() } : entry;
}

function changeNotifications(core: Core, change: (notification: Notification) => Notification): void {
  const changeList = (entries: Notification[]) => {
    const changed = entries.map(change);
    return changed.some((entry, index) => entry !== entries[index]) ? changed : entries;
  };
  const { list, mentions } = notificationState.get(core);
  showLists(core, { list: changeList(list), mentions: changeList(mentions) });
}

/** Shows what has changed in the lists, and counts what that has made of the unread ones until the server is asked again. */
function showLists(core: Core, lists: { list: Notification[]; mentions?: Notification[] }): void {
  const countUnread = (list: Notification[]) => list.filter(({ readAt }) => readAt === null).length;
  notificationState.patch(core, ({ list, unreadCount }) => ({
    ...lists,
    unreadCount: Math.max(0, unreadCount + countUnread(lists.list) - countUnread(list)),
  }));
}
