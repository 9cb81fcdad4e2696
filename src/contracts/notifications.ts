import * as z from "zod/mini";
import { ConversationType } from "./conversations";
import {
  Count,
  checked,
  DateTime,
  IdString,
  oneOf,
  PositiveInteger,
  queryInteger,
  shownName,
  text,
  trimmedText,
} from "./fields";
import { MessageAuthor, MessagePriority } from "./messages";

export const NotificationType = oneOf(["message", "reminder", "mail"]);
export type NotificationType = z.infer<typeof NotificationType>;

/** A message that concerns the person, or a reminder that the person set on one. */
export const MessageNotification = z.object({
  id: IdString,
  type: oneOf(["message", "reminder"]),
  conversationType: ConversationType,
  channelId: IdString,
  channelDisplayName: shownName(trimmedText(1, 120)),
  messageId: IdString,
  messageSequence: PositiveInteger,
  rootMessageId: z.nullable(IdString),
  actor: MessageAuthor,
  priority: z._default(MessagePriority, "standard"),
  preview: text(0, 180),
  createdAt: DateTime,
  readAt: z.nullable(DateTime),
});
export type MessageNotification = z.infer<typeof MessageNotification>;

/** A new mail in one of the person's mail accounts. */
export const MailNotification = z.object({
  id: checked(z.string(), z.regex(/^mail:[0-9a-f]{8}(?:-[0-9a-f]{4}){3}-[0-9a-f]{12}$/)),
  type: z.literal("mail"),
  accountId: z.uuid(),
  accountEmail: text(0, 320),
  messageId: z.uuid(),
  sender: text(0, 320),
  preview: text(0, 180),
  createdAt: DateTime,
  readAt: z.nullable(DateTime),
});
export type MailNotification = z.infer<typeof MailNotification>;

export const Notification = z.discriminatedUnion("type", [MessageNotification, MailNotification]);
export type Notification = z.infer<typeof Notification>;

/** `unreadCount` counts all unread notifications, not only the listed ones. */
export const NotificationList = z.object({
  notifications: z.array(Notification),
  unreadCount: Count,
});
export type NotificationList = z.infer<typeof NotificationList>;

export const MessageNotificationList = z.extend(NotificationList, {
  notifications: z.array(MessageNotification),
});
export type MessageNotificationList = z.infer<typeof MessageNotificationList>;

/** As many as a list of the newest ones has unless more are asked for. */
export const usualNotificationCount = 50;

export const NotificationListQuery = z.object({
  limit: z._default(queryInteger(1, 100), usualNotificationCount),
  mentionsOnly: z.pipe(
    z._default(oneOf(["true", "false"]), "false"),
    z.transform((text) => text === "true"),
  ),
});
export type NotificationListQuery = z.infer<typeof NotificationListQuery>;
