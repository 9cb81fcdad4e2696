/*
 * Writes notifications into a person's list and tells that person's account about them.
 * notifyOfMessage goes through the seats and decides whom a new message concerns, while remind
 * returns to an older message for one person. Both end in addNotification, which stores the entry
 * first and then publishes only its id.
 */
import { randomUUID } from "node:crypto";
import type { MessageNotification } from "../../src/contracts/notifications";
import type { Company, Conversation, StoredMessage, TeamUser } from "./company";
import { displayNameOf } from "./conversations";

function addNotification(
  company: Company,
  conversation: Conversation,
  message: StoredMessage,
  user: TeamUser,
  type: MessageNotification["type"],
  isMention: boolean,
): void {
  const id = randomUUID();
  // The preview is a copy, so a later edit does not change it. An empty text gives way to the
  // first file's name. A reminder is dated now, not by its message.
  company.person(user.accountId).notifications.push({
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
    preview: (message.text || (message.attachments[0]?.fileName ?? "")).slice(0, 180),
    createdAt: type === "reminder" ? company.now() : message.createdAt,
    readAt: null,
    isMention,
  });
  company.publish(
    {
      type: "notification.created",
      organizationId: conversation.teamId,
      userId: user.id,
      notificationId: id,
    },
    [user.accountId],
  );
}

/**
 * Mentions name user ids, but groups hold account ids, hence the two comparisons.
 */
function mentions(company: Company, message: StoredMessage, user: TeamUser): boolean {
  return (
    message.channelMention != null ||
    message.mentions.some((mention) => mention.user.id === user.id) ||
    message.groupMentions.some(({ id }) => company.groups.get(id)?.accountIds.has(user.accountId))
  );
}

/** Notifies everybody whom a new message concerns: by a direct conversation, a mention, or their thread. */
export function notifyOfMessage(company: Company, conversation: Conversation, message: StoredMessage): void {
  // Undefined for a message outside a thread. In a thread only the root's author is notified, not
  // the others who replied.
  const root = conversation.messages.find(({ id }) => id === message.rootMessageId);
  for (const [userId, seat] of conversation.seats) {
    // Muting and the level "none" win over everything below, even a mention by name.
    if (userId === message.author.id || seat.muted || seat.notificationLevel === "none") continue;
    const user = company.user(userId);
    const isMention = mentions(company, message, user);
    const concerns = isMention || conversation.kind === "direct" || root?.author.id === userId;
    if (concerns) addNotification(company, conversation, message, user, "message", isMention);
  }
}

/** Reminds a person of a message when the time has come. */
export function remind(
  company: Company,
  conversation: Conversation,
  message: StoredMessage,
  user: TeamUser,
): void {
  // Removed first, so that the reminder is no longer pending once its notification exists. The
  // seat is not asked, so a muted conversation still reminds.
  company.person(user.accountId).reminders.delete(message.id);
  addNotification(company, conversation, message, user, "reminder", false);
}
