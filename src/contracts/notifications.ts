import * as z from "zod";
import { Bootstrap } from "./account";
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

export const syncCursorMax = "9223372036854775807";

/** A position in the sync feed. It can exceed what a number holds exactly: compare positions as `BigInt`. */
export const SyncCursor = z
  .string()
  // A malformed cursor ends the check here: the rules below and those of the records read it as a number.
  .regex(/^(?:0|[1-9]\d{0,18})$/, { abort: true })
  .refine((cursor) => BigInt(cursor) <= BigInt(syncCursorMax), "Cursor is outside the supported range");
export type SyncCursor = z.infer<typeof SyncCursor>;

export const SyncEvent = z.strictObject({
  sequence: SyncCursor,
  revision: SyncCursor,
  type: z.enum([
    "platform.announcement.changed",
    "message.created",
    "message.updated",
    "message.deleted",
    "message.reaction.changed",
    "conversation.resync.required",
    "direct.visibility.changed",
    "channel.access.changed",
    "account.context.changed",
    "user.access.revoked",
    "notification.created",
  ]),
  entityType: z.enum(["announcement", "message", "conversation", "channel", "user", "notification"]),
  entityId: IdString,
  occurredAt: DateTime,
});
export type SyncEvent = z.infer<typeof SyncEvent>;

/** Reads the changes after `cursor`, up to `upperCursor` when it is given. */
export const SyncFeedQuery = z
  .strictObject({
    cursor: SyncCursor.default("0"),
    upperCursor: SyncCursor.optional(),
    limit: z.coerce.number().int().min(1).max(200).default(100),
  })
  .refine(
    ({ cursor, upperCursor }) => upperCursor === undefined || BigInt(upperCursor) >= BigInt(cursor),
    "upperCursor must not precede cursor",
  );
export type SyncFeedQuery = z.infer<typeof SyncFeedQuery>;

/** Some changes of a window that ends at `upperCursor`; the next query continues at `nextCursor`. */
export const SyncFeedPage = z
  .strictObject({
    events: z.array(SyncEvent).max(200),
    nextCursor: SyncCursor,
    upperCursor: SyncCursor,
    hasMore: z.boolean(),
    serverTime: DateTime,
    aclEpoch: SyncCursor,
  })
  .superRefine((page, context) => {
    const next = BigInt(page.nextCursor);
    const upper = BigInt(page.upperCursor);
    if (page.hasMore ? next >= upper : next !== upper) {
      context.addIssue({
        code: "custom",
        path: ["nextCursor"],
        message: "Sync cursor does not match the declared window",
      });
    }
    let previous = 0n;
    for (const [index, event] of page.events.entries()) {
      const sequence = BigInt(event.sequence);
      if (sequence <= previous || sequence > next) {
        context.addIssue({
          code: "custom",
          path: ["events", index, "sequence"],
          message: "Sync events must be ordered within the consumed cursor",
        });
      }
      previous = sequence;
    }
  });
export type SyncFeedPage = z.infer<typeof SyncFeedPage>;

/** A whole state and the feed position that it reflects. */
export const SyncFeedStart = z.strictObject({
  cursor: SyncCursor,
  aclEpoch: SyncCursor,
  bootstrap: Bootstrap,
});
export type SyncFeedStart = z.infer<typeof SyncFeedStart>;
