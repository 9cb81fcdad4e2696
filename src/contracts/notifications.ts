import * as z from "zod";
import { DateTime, IdString } from "./fields";
import { MessageAuthor, MessagePriority } from "./messages";

export const NotificationType = z.enum(["message", "reminder", "mail"]);
export type NotificationType = z.infer<typeof NotificationType>;

export const ConversationType = z.enum(["channel", "direct"]);
export type ConversationType = z.infer<typeof ConversationType>;

/** A message that concerns the person, or a reminder that the person set on one. */
export const MessageNotification = z.object({
  id: IdString,
  type: NotificationType.extract(["message", "reminder"]),
  conversationType: ConversationType,
  channelId: IdString,
  channelDisplayName: z.string().trim().min(1).max(120),
  messageId: IdString,
  messageSequence: z.int().min(1),
  rootMessageId: IdString.nullable(),
  actor: MessageAuthor,
  priority: MessagePriority.default("standard"),
  preview: z.string().max(180),
  createdAt: DateTime,
  readAt: DateTime.nullable(),
});
export type MessageNotification = z.infer<typeof MessageNotification>;

/** A new mail in one of the person's mail accounts. */
export const MailNotification = z.object({
  id: z.string().regex(/^mail:[0-9a-f]{8}(?:-[0-9a-f]{4}){3}-[0-9a-f]{12}$/),
  type: NotificationType.extract(["mail"]),
  accountId: z.uuid(),
  accountEmail: z.string().max(320),
  messageId: z.uuid(),
  sender: z.string().max(320),
  preview: z.string().max(180),
  createdAt: DateTime,
  readAt: DateTime.nullable(),
});
export type MailNotification = z.infer<typeof MailNotification>;

export const Notification = z.discriminatedUnion("type", [MessageNotification, MailNotification]);
export type Notification = z.infer<typeof Notification>;

/** `unreadCount` counts all unread notifications, not only the listed ones. */
export const NotificationList = z.object({
  notifications: z.array(Notification),
  unreadCount: z.int().min(0),
});
export type NotificationList = z.infer<typeof NotificationList>;

export const MessageNotificationList = NotificationList.extend({
  notifications: z.array(MessageNotification),
});
export type MessageNotificationList = z.infer<typeof MessageNotificationList>;

export const NotificationListQuery = z.object({
  limit: z.coerce.number().int().min(1).max(100).default(50),
  mentionsOnly: z
    .enum(["true", "false"])
    .default("false")
    .transform((text) => text === "true"),
});
export type NotificationListQuery = z.infer<typeof NotificationListQuery>;
