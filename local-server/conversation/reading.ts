/*
 * Tracks how far each person has read and derives from it who has read a message. A seat holds the
 * present position, readSequence, and a log of earlier advances, reads. markRead changes both,
 * while marking as unread sets only the position back. Receipts come from the log, so they survive
 * that.
 */
import {
  MarkReadRequest,
  MarkUnreadRequest,
  MessageReadReceipt,
  type ReadReceipt,
  ReadReceiptList,
  type ReadReceiptReader,
  UnreadMarkResult,
} from "../../src/contracts/reading";
import { teamAndUserSettings } from "../console/policies";
import type { Company, TeamUser } from "../core/company";
import { type Route, route } from "../core/route";
import { nameOf } from "../people/people";
import {
  accountsOf,
  type Conversation,
  placeOf,
  type Seat,
  type StoredMessage,
  tellMembers,
} from "./conversation";
import { messageIn, messageOf } from "./message";
import { readNotifications } from "./notifications";

/**
 * Limits the names in a receipt, not its count.
 */
const namedReaders = 20;

/** Direct conversations always have receipts, channels if the company wants them there. */
function hasReceipts(company: Company, { kind }: Conversation): boolean {
  return kind === "direct" || teamAndUserSettings.of(company).channelReadReceiptsEnabled;
}

/** Moves a person's read position forward and tells the others, and the person's other devices. */
export function markRead(
  company: Company,
  conversation: Conversation,
  user: TeamUser,
  sequence: number,
): void {
  const seat = conversation.seats.get(user.id);
  // A position past the end is brought back to the last message: 99 in a conversation at 12
  // becomes 12. Otherwise messages still to come would count as read.
  const position = Math.min(sequence, conversation.lastSequence);
  // The position moves only forward here, so a late or repeated request adds nothing to the log
  // and sends no event.
  if (!seat || position <= seat.readSequence) return;
  const now = company.now();
  seat.readSequence = position;
  seat.reads.push({ sequence: position, at: now });
  readNotifications(company, conversation, user, position);
  const { id: userId, accountId } = user;
  const read = { userId, accountId, sequence: position };
  // The person's own account is left out here, as its devices get the separate synced event below.
  const others = accountsOf(company, conversation).filter((one) => one !== accountId);
  tellMembers(company, conversation, { type: "conversation.read.changed", ...read }, others);
  tellMembers(company, conversation, { type: "conversation.read.synced", ...read }, [accountId]);
}

function readerOf(company: Company, message: StoredMessage, userId: string, seat: Seat): ReadReceiptReader[] {
  if (userId === message.author.id) return [];
  // The log is in order of time, so the first entry that reaches the message tells when it was
  // read. With 5 logged at 10:00 and 9 at 10:20, message 7 was read at 10:20.
  const read = seat.reads.find(({ sequence }) => sequence >= message.sequence);
  return read ? [{ userId, displayName: nameOf(company, userId), readAt: read.at }] : [];
}

/** Who has read a message, the first reader first. */
function readersOf(
  company: Company,
  conversation: Conversation,
  message: StoredMessage,
): ReadReceiptReader[] {
  if (!hasReceipts(company, conversation)) return [];
  return [...conversation.seats]
    .flatMap(([userId, seat]) => readerOf(company, message, userId, seat))
    .toSorted((one, other) => (one.readAt < other.readAt ? -1 : 1));
}

/** The receipts of a person's own latest messages that somebody has read. */
function receiptsOf(company: Company, conversation: Conversation, user: TeamUser): ReadReceipt[] {
  return conversation.messages
    .filter(({ author, systemEvent }) => author.id === user.id && !systemEvent)
    .slice(-100)
    .flatMap((message) => {
      const readers = readersOf(company, conversation, message);
      const readAt = readers.at(-1)?.readAt;
      // A message that nobody has read yet gets no receipt in this list, whereas receiptOf answers
      // with a count of 0.
      if (readAt === undefined) return [];
      return [
        { messageId: message.id, count: readers.length, readers: readers.slice(0, namedReaders), readAt },
      ];
    });
}

function receiptOf(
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

export const readingRoutes: readonly Route[] = [
  route("POST", "/conversations/:conversationId/read", async (call) => {
    const { conversation } = placeOf(call);
    markRead(call.company, conversation, call.user, (await call.body(MarkReadRequest)).sequence);
    return call.done();
  }),
  route("POST", "/conversations/:conversationId/unread", async (call) => {
    const { conversation, seat } = placeOf(call);
    const { messageId } = await call.body(MarkUnreadRequest);
    // To make message 8 unread, the position becomes 7. The log stays as it is, so what others see
    // in their receipts does not change.
    seat.readSequence = messageIn(conversation, messageId).sequence - 1;
    return call.answer(UnreadMarkResult, { lastReadSequence: seat.readSequence });
  }),
  route("GET", "/conversations/:conversationId/read-receipts", (call) => {
    const { conversation } = placeOf(call);
    // Where receipts are switched off, enabled is false and readersOf finds nobody, so the list
    // comes out empty.
    const enabled = hasReceipts(call.company, conversation);
    const receipts = receiptsOf(call.company, conversation, call.user);
    return call.answer(ReadReceiptList, { enabled, receipts });
  }),
  route("GET", "/conversations/:conversationId/messages/:messageId/read-receipts", (call) => {
    const { conversation, message } = messageOf(call);
    const enabled = hasReceipts(call.company, conversation);
    const receipt = receiptOf(call.company, conversation, message);
    return call.answer(MessageReadReceipt, { enabled, ...receipt });
  }),
];
