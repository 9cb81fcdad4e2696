/*
 * Keeps how far each person has read a conversation and derives read receipts from it. markRead
 * moves the position in the seat and adds an entry to its reads; the receipts search those entries
 * for the first that reaches a message. Positions only move forward in markRead, so its entries
 * are in rising order, and one entry covers all messages up to it.
 */
import type { MessageReadReceipt, ReadReceipt, ReadReceiptReader } from "../../src/contracts/reading";
import type { Company, Conversation, Seat, StoredMessage, TeamUser } from "./company";
import { accountsOf } from "./conversations";
import { nameOf } from "./people";

/**
 * Limits only the names: with 35 readers a receipt has a count of 35 and a list of the first 20.
 */
const namedReaders = 20;

/** Moves a person's read position forward and tells the others, and the person's other devices. */
export function markRead(
  company: Company,
  conversation: Conversation,
  user: TeamUser,
  sequence: number,
): void {
  const seat = conversation.seats.get(user.id);
  // A position beyond the end would mark future messages as read, so 50 becomes 42 when 42 is the
  // last sequence.
  const position = Math.min(sequence, conversation.lastSequence);
  // Late or repeated requests end here, without an event or a second entry in reads.
  if (!seat || position <= seat.readSequence) return;
  const now = company.now();
  seat.readSequence = position;
  seat.reads.push({ sequence: position, at: now });
  for (const notification of company.person(user.accountId).notifications) {
    if (notification.channelId === conversation.id && notification.messageSequence <= position) {
      // Keeps the earlier time if the notification was already read.
      notification.readAt ??= now;
    }
  }
  const read = {
    organizationId: conversation.teamId,
    channelId: conversation.id,
    userId: user.id,
    accountId: user.accountId,
    sequence: position,
  };
  // The reader's own account is left out here, because it gets the synced event below instead.
  company.publish(
    { type: "conversation.read.changed", ...read },
    accountsOf(company, conversation).filter((accountId) => accountId !== user.accountId),
  );
  company.publish({ type: "conversation.read.synced", ...read }, [user.accountId]);
}

function readerOf(company: Company, message: StoredMessage, userId: string, seat: Seat): ReadReceiptReader[] {
  if (userId === message.author.id) return [];
  // With entries at 5, 9 and 14, a message with sequence 7 was read at the time of the entry for
  // 9.
  const read = seat.reads.find(({ sequence }) => sequence >= message.sequence);
  return read ? [{ userId, displayName: nameOf(company, userId), readAt: read.at }] : [];
}

/** Who has read a message, the first reader first. */
function readersOf(
  company: Company,
  conversation: Conversation,
  message: StoredMessage,
): ReadReceiptReader[] {
  return [...conversation.seats]
    .flatMap(([userId, seat]) => readerOf(company, message, userId, seat))
    .toSorted((one, other) => (one.readAt < other.readAt ? -1 : 1));
}

/** The receipts of a person's own latest messages that somebody has read. */
export function receiptsOf(company: Company, conversation: Conversation, user: TeamUser): ReadReceipt[] {
  // The cut to 100 comes before unread messages are dropped, so fewer receipts may come out.
  return conversation.messages
    .filter(({ author, systemEvent }) => author.id === user.id && !systemEvent)
    .slice(-100)
    .flatMap((message) => {
      const readers = readersOf(company, conversation, message);
      // Readers are sorted by time, so the last one gives the latest reading; undefined means that
      // nobody has read the message.
      const readAt = readers.at(-1)?.readAt;
      if (readAt === undefined) return [];
      return [
        { messageId: message.id, count: readers.length, readers: readers.slice(0, namedReaders), readAt },
      ];
    });
}

/**
 * Unlike receiptsOf, this answers for an unread message too, with a count of 0 and null for
 * readAt.
 */
export function receiptOf(
  company: Company,
  conversation: Conversation,
  message: StoredMessage,
): Omit<MessageReadReceipt, "enabled"> {
  const readers = readersOf(company, conversation, message);
  return {
    messageId: message.id,
    count: readers.length,
    readers: readers.slice(0, namedReaders),
    readAt: readers.at(-1)?.readAt ?? null,
    // Of messages from before this server started only the readers' later positions are known.
    exact: message.createdAt > company.startedAt,
  };
}
