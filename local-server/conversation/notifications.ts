/*
 * Keeps a list of notifications for each person and serves it. notifyOfMessage decides whom a new
 * message concerns, and notify stores the entry and tells the person's devices its id. Entries are
 * stored as they were at the time, while listing looks up the message again to show its present
 * text and priority. Entries hang on the person, not on a team's user, so one list spans all of
 * that person's teams.
 */
import { randomUUID } from "node:crypto";
import {
  type MessageNotification,
  Notification,
  NotificationList,
  NotificationListQuery,
} from "../../src/contracts/notifications";
import type { Company, Person, TeamUser } from "../core/company";
import { ownState } from "../core/own-state";
import { type Route, route } from "../core/route";
import { groupsIn } from "../people/groups";
import { type Conversation, conversationsIn, displayNameOf, type StoredMessage } from "./conversation";

/**
 * The additional flag serves the mentionsOnly filter of the list.
 */
type StoredNotification = Notification & { isMention: boolean };

/** The latest last. */
export const notificationsOf = ownState((_: Person): StoredNotification[] => []);

/**
 * A message without text is shown by the name of its first file, or by nothing if it has none.
 */
const previewOf = ({ text, attachments }: StoredMessage) =>
  (text || (attachments[0]?.fileName ?? "")).slice(0, 180);

/** Tells of messages as they are now, and of none that was deleted. */
function listCurrent(company: Company, person: Person): StoredNotification[] {
  return notificationsOf(person).flatMap((notification) => {
    if (notification.type === "mail") return notification;
    // A conversation that no longer exists counts as one without messages, so its notifications
    // drop out of the list.
    const { messages = [] } = conversationsIn(company).get(notification.channelId) ?? {};
    const message = messages.find(({ id }) => id === notification.messageId);
    if (message === undefined || message.systemEvent === "deleted") return [];
    // This is a copy: the stored entry keeps the preview from when it was made.
    return { ...notification, priority: message.priority, preview: previewOf(message) };
  });
}

/** Whoever has read a conversation up to a message has read what told of it. */
export function readNotifications(
  company: Company,
  { id }: Conversation,
  { accountId }: TeamUser,
  sequence: number,
): void {
  for (const notification of notificationsOf(company.person(accountId))) {
    if (notification.type === "mail" || notification.channelId !== id) continue;
    // Reading again does not change the time of the first reading.
    if (notification.messageSequence <= sequence) notification.readAt ??= company.now();
  }
}

/** Notifies a person of a message, on all their devices. */
export function notify(
  company: Company,
  conversation: Conversation,
  message: StoredMessage,
  user: TeamUser,
  type: MessageNotification["type"],
  isMention = false,
): void {
  // The id is made beforehand because the stored entry and the event must carry the same one. A
  // reminder is dated now, since its message may be much older; other notifications take the time
  // of the message.
  const id = randomUUID();
  notificationsOf(company.person(user.accountId)).push({
    id,
    type,
    conversationType: conversation.kind,
    channelId: conversation.id,
    channelDisplayName: displayNameOf(company, conversation, user.id).slice(0, 120),
    messageId: message.id,
    messageSequence: message.sequence,
    rootMessageId: message.rootMessageId ?? null,
    actor: message.author,
    priority: message.priority,
    preview: previewOf(message),
    createdAt: type === "reminder" ? company.now() : message.createdAt,
    readAt: null,
    isMention,
  });
  company.tell(user, { type: "notification.created", notificationId: id });
}

function mentions(company: Company, message: StoredMessage, user: TeamUser): boolean {
  // A mention of the whole channel concerns everybody. People are matched by user id, but members
  // of groups by account id.
  return (
    message.channelMention != null ||
    message.mentions.some((mention) => mention.user.id === user.id) ||
    groupsIn(company).some(
      ({ id, members }) =>
        members.has(user.accountId) && message.groupMentions.some((mention) => mention.id === id),
    )
  );
}

/** Notifies everybody whom a new message concerns: by a direct conversation, a mention, or their thread. */
export function notifyOfMessage(company: Company, conversation: Conversation, message: StoredMessage): void {
  // For a message outside a thread this finds nothing, and the check for the thread's author below
  // fails.
  const root = conversation.messages.find(({ id }) => id === message.rootMessageId);
  for (const [userId, seat] of conversation.seats) {
    // Muting outweighs everything, even a direct mention.
    if (userId === message.author.id || seat.muted || seat.notificationLevel === "none") continue;
    const user = company.user(userId);
    const isMention = mentions(company, message, user);
    // In a thread only the author of its root is notified without a mention, not the others who
    // have replied.
    const concerns = isMention || conversation.kind === "direct" || root?.author.id === userId;
    if (concerns) notify(company, conversation, message, user, "message", isMention);
  }
}

export const notificationRoutes: readonly Route[] = [
  route("GET", "/notifications", (call) => {
    const { limit, mentionsOnly } = call.query(NotificationListQuery);
    const all = listCurrent(call.company, call.person)
      .filter(({ isMention }) => isMention || !mentionsOnly)
      .toReversed();
    // Unread entries are counted before the list is cut: with 80 unread and a limit of 50, the
    // answer holds 50 entries and the count 80.
    const unreadCount = all.filter(({ readAt }) => readAt === null).length;
    return call.answer(NotificationList, { notifications: all.slice(0, limit), unreadCount });
  }),
  route("POST", "/notifications/read-all", (call) => {
    for (const notification of notificationsOf(call.person)) notification.readAt ??= call.company.now();
    return call.done();
  }),
  route("POST", "/notifications/:notificationId/read", (call) => {
    const notification = call.pick(notificationsOf(call.person), "notificationId");
    notification.readAt ??= call.company.now();
    // The answer is the stored entry, with the preview from when it was made, unlike in the list.
    return call.answer(Notification, notification);
  }),
];
