/*
 * Serves conversations as their members use them: writing and threads, mentions, reading
 * positions, notifications, reminders, saved messages and reactions, along with the company's
 * custom emojis. Handlers that work inside a conversation resolve it for the calling user first,
 * then hand the stored objects to the state functions. Stored messages are turned into answers by
 * toMessage, which takes the caller because the result is made for one viewer. Reading positions
 * sit on the user's seat in the conversation, while notifications, reminders and saved ids sit on
 * the person.
 */
import { randomUUID } from "node:crypto";
import {
  MentionCandidateList,
  MentionCandidateQuery,
  MentionValidation,
  ValidateMentionsRequest,
} from "../../src/contracts/mentions";
import {
  EditMessageRequest,
  Message,
  MessageList,
  MessagePage,
  MessagePageQuery,
  MessageReminder,
  SavedMessageQuery,
  SavedState,
  SendMessageRequest,
  Thread,
  ThreadQuery,
  UpdateMessageReminderRequest,
} from "../../src/contracts/messages";
import { Notification, NotificationList, NotificationListQuery } from "../../src/contracts/notifications";
import {
  CustomEmoji,
  CustomEmojiList,
  CustomEmojiName,
  CustomEmojiQuery,
  ReactionResult,
  ReactionUserList,
  ReactionUserQuery,
  SetMessageReactionRequest,
} from "../../src/contracts/reactions";
import {
  MarkReadRequest,
  MarkUnreadRequest,
  MessageReadReceipt,
  ReadReceiptList,
  UnreadMarkResult,
} from "../../src/contracts/reading";
import { forbidden, found, Refusal } from "../errors";
import { type Call, type Route, route } from "../http/route";
import type { StoredEmoji } from "../state/company";
import { conversationFor } from "../state/conversations";
import { findMentions, suggestMentions } from "../state/mentions";
import {
  deleteMessage,
  editMessage,
  messageIn,
  pageOf,
  react,
  sendMessage,
  toMessage,
  toReaction,
} from "../state/messages";
import { remind } from "../state/notifications";
import { isTeamAdmin, toReference } from "../state/people";
import { markRead, receiptOf, receiptsOf } from "../state/reading";

type ConversationCall = Call<"conversationId">;
/**
 * Also accepted where a ConversationCall is wanted, which is how messageOf can pass its call on to
 * conversationOf.
 */
type MessageCall = Call<"conversationId" | "messageId">;

function conversationOf(call: ConversationCall) {
  return conversationFor(call.company, call.param("conversationId"), call.user);
}

/**
 * The conversation is resolved for the user before the message is looked up in it, so a message id
 * is never used without its conversation.
 */
function messageOf(call: MessageCall) {
  const { conversation } = conversationOf(call);
  return { conversation, message: messageIn(conversation, call.param("messageId")) };
}

function readPage(call: ConversationCall): Response {
  const { conversation } = conversationOf(call);
  const page = pageOf(conversation, call.query(MessagePageQuery));
  // An empty page counts as having reached the end, which makes afterSequence null. With
  // lastSequence 55, a page ending at 40 answers 40, to be sent for the next page, and one ending
  // at 55 answers null.
  const last = page.at(-1)?.sequence ?? conversation.lastSequence;
  return call.answer(MessagePage, {
    messages: page.map((message) => toMessage(call.company, message, call.user)),
    afterSequence: last < conversation.lastSequence ? last : null,
  });
}

async function send(call: ConversationCall): Promise<Response> {
  const { conversation } = conversationOf(call);
  const message = sendMessage(call.company, conversation, call.user, await call.body(SendMessageRequest));
  return call.answer(Message, toMessage(call.company, message, call.user));
}

const writingRoutes: Route[] = [
  route("GET", "/channels/:conversationId/messages", readPage),
  route("GET", "/direct-messages/:conversationId/messages", readPage),
  route("POST", "/channels/:conversationId/messages", send),
  route("POST", "/direct-messages/:conversationId/messages", send),
  route("PATCH", "/channels/:conversationId/messages/:messageId", async (call) => {
    const { conversation, message } = messageOf(call);
    // The result of the edit is not used. The answer is built from the same message object, so
    // editMessage has to change it in place.
    editMessage(call.company, conversation, message, call.user, await call.body(EditMessageRequest));
    return call.answer(Message, toMessage(call.company, message, call.user));
  }),
  route("DELETE", "/channels/:conversationId/messages/:messageId", (call) => {
    const { conversation, message } = messageOf(call);
    // The deletion may leave a marker message to show instead. Without one the answer is null,
    // which is why the schema is nullable.
    const marker = deleteMessage(call.company, conversation, message, call.user);
    return call.answer(Message.nullable(), marker && toMessage(call.company, marker, call.user));
  }),
  route("GET", "/conversations/:conversationId/threads/:rootId", (call) => {
    const { conversation } = conversationOf(call);
    const root = messageIn(conversation, call.param("rootId"));
    const { afterSequence = 0, limit } = call.query(ThreadQuery);
    // Holds all the replies still to come, not just one page, so that its length can tell whether
    // more remain. With limit 2 and replies at 5, 8 and 9, the first answer has 5 and 8 with
    // nextAfterSequence 8, and the next has 9 with null. This relies on the messages being stored
    // in rising sequence.
    const rest = conversation.messages.filter(
      ({ rootMessageId, sequence }) => rootMessageId === root.id && sequence > afterSequence,
    );
    const replies = rest.slice(0, limit);
    return call.answer(Thread, {
      root: toMessage(call.company, root, call.user),
      replies: replies.map((reply) => toMessage(call.company, reply, call.user)),
      nextAfterSequence: rest.length > limit ? (replies.at(-1)?.sequence ?? null) : null,
    });
  }),
  route("GET", "/conversations/:conversationId/mention-candidates", (call) => {
    const { conversation } = conversationOf(call);
    const { q, limit } = call.query(MentionCandidateQuery);
    const candidates = suggestMentions(call.company, conversation, call.user, q).slice(0, limit);
    return call.answer(MentionCandidateList, { candidates });
  }),
  route("POST", "/conversations/:conversationId/mentions/validate", async (call) => {
    const { conversation } = conversationOf(call);
    const { text } = await call.body(ValidateMentionsRequest);
    return call.answer(MentionValidation, findMentions(call.company, conversation, call.user, text));
  }),
];

const readingRoutes: Route[] = [
  route("POST", "/conversations/:conversationId/read", async (call) => {
    const { conversation } = conversationOf(call);
    markRead(call.company, conversation, call.user, (await call.body(MarkReadRequest)).sequence);
    return call.done();
  }),
  route("POST", "/conversations/:conversationId/unread", async (call) => {
    const { conversation, seat } = conversationOf(call);
    const { messageId } = await call.body(MarkUnreadRequest);
    // The position goes just before the chosen message, so that message counts as unread along
    // with those after it: marking sequence 12 stores 11.
    seat.readSequence = messageIn(conversation, messageId).sequence - 1;
    return call.answer(UnreadMarkResult, { lastReadSequence: seat.readSequence });
  }),
  route("GET", "/conversations/:conversationId/read-receipts", (call) => {
    const { conversation } = conversationOf(call);
    const receipts = receiptsOf(call.company, conversation, call.user);
    return call.answer(ReadReceiptList, { enabled: true, receipts });
  }),
  route("GET", "/conversations/:conversationId/messages/:messageId/read-receipts", (call) => {
    const { conversation, message } = messageOf(call);
    const receipt = receiptOf(call.company, conversation, message);
    return call.answer(MessageReadReceipt, { enabled: true, ...receipt });
  }),
  route("GET", "/notifications", (call) => {
    const { limit, mentionsOnly } = call.query(NotificationListQuery);
    // Without mentionsOnly everything passes. The reversal works on a copy, so the person's own
    // list keeps its order.
    const all = call.person.notifications.filter(({ isMention }) => isMention || !mentionsOnly).toReversed();
    // Counted after the mention filter but before the limit: 30 unread entries with limit 20
    // answer 20 notifications and an unreadCount of 30.
    const unreadCount = all.filter(({ readAt }) => readAt === null).length;
    return call.answer(NotificationList, { notifications: all.slice(0, limit), unreadCount });
  }),
  route("POST", "/notifications/read-all", (call) => {
    // Only entries still unread get a time, so the moment of first reading survives later calls.
    for (const notification of call.person.notifications) notification.readAt ??= call.company.now();
    return call.done();
  }),
  route("POST", "/notifications/:notificationId/read", (call) => {
    const id = call.param("notificationId");
    const notification = found(
      call.person.notifications.find((one) => one.id === id),
      "Notification",
    );
    notification.readAt ??= call.company.now();
    return call.answer(Notification, notification);
  }),
];

const keepingRoutes: Route[] = [
  route("PUT", "/conversations/:conversationId/messages/:messageId/reminder", async (call) => {
    const { conversation, message } = messageOf(call);
    const { company, person, user } = call;
    const { remindAt } = await call.body(UpdateMessageReminderRequest);
    const place = { channelId: conversation.id, messageId: message.id };
    const reminder = { id: randomUUID(), ...place, remindAt, createdAt: company.now() };
    // Keyed by message, so a person has at most one reminder for each message and a new one
    // replaces the old.
    person.reminders.set(message.id, reminder);
    company.later(Date.parse(remindAt) - Date.now(), () => {
      // Timers are not cancelled when a reminder is replaced or deleted, so each one checks that
      // its own reminder is still the stored one. Moving a reminder from 9:00 to 10:00 makes the
      // 9:00 timer find a different object and do nothing. Comparing ids of messages would not be
      // enough, as both reminders share the message.
      if (person.reminders.get(message.id) === reminder) remind(company, conversation, message, user);
    });
    return call.answer(MessageReminder, reminder);
  }),
  route("DELETE", "/conversations/:conversationId/messages/:messageId/reminder", (call) => {
    // Removing the entry is sufficient, because the pending timer then finds nothing that matches.
    // Deleting a reminder that does not exist changes nothing.
    call.person.reminders.delete(call.param("messageId"));
    return call.done();
  }),
  route("PUT", "/conversations/:conversationId/messages/:messageId/saved", async (call) => {
    const { message } = messageOf(call);
    const { saved } = await call.body(SavedState);
    const { savedMessageIds } = call.person;
    // A set keeps the old position of a value added again, so the id is removed first to move it
    // to the end. With a and b saved, saving a again gives b, a, and the saved list then shows a
    // first.
    savedMessageIds.delete(message.id);
    if (saved) savedMessageIds.add(message.id);
    return call.answer(SavedState, { saved });
  }),
  route("GET", "/messages/saved", (call) => {
    const { limit } = call.query(SavedMessageQuery);
    const ids = [...call.person.savedMessageIds].toReversed();
    // Only conversations where the user has a seat are searched. Messages saved elsewhere drop out
    // of the list, though their ids stay saved.
    const own = [...call.company.conversations.values()].filter(({ seats }) => seats.has(call.user.id));
    const messages = own.flatMap((conversation) =>
      conversation.messages.filter(({ id }) => ids.includes(id)),
    );
    // The messages arrive grouped by conversation, so they are put back into the order of ids,
    // latest saved first. This has to come before the limit, or the cut would keep the wrong ones.
    messages.sort((one, other) => ids.indexOf(one.id) - ids.indexOf(other.id));
    return call.answer(MessageList, {
      messages: messages.slice(0, limit).map((message) => toMessage(call.company, message, call.user)),
    });
  }),
];

function toCustomEmoji(call: Call, emoji: StoredEmoji): CustomEmoji {
  const { id, name, createdAt, creatorId } = emoji;
  // Worked out for the caller, so the same emoji can be deletable for one user and not for
  // another. The delete route relies on this same value, which keeps the rule in one place.
  const canDelete = creatorId === call.user.id || isTeamAdmin(call.user);
  return { id, name, createdAt, creator: toReference(call.company, creatorId), canDelete };
}

const emojiRoutes: Route[] = [
  route("PUT", "/conversations/:conversationId/messages/:messageId/reaction", async (call) => {
    const { conversation, message } = messageOf(call);
    const { emoji, active } = await call.body(SetMessageReactionRequest);
    react(call.company, conversation, message, call.user, emoji, active);
    // Answers with the state of this one emoji after the change, not with all reactions to the
    // message.
    return call.answer(ReactionResult, { reaction: toReaction(call.company, message, emoji, call.user) });
  }),
  route("GET", "/conversations/:conversationId/messages/:messageId/reaction-users", (call) => {
    const { message } = messageOf(call);
    // An emoji nobody has used on the message gives an empty list and a total of 0 instead of an
    // error.
    const userIds = [...(message.reactors.get(call.query(ReactionUserQuery).emoji) ?? [])];
    // At most 20 people are named, while the total counts everybody: 35 reactors answer 20 users
    // and a total of 35.
    const users = userIds.slice(0, 20).map((id) => toReference(call.company, id));
    return call.answer(ReactionUserList, { users, total: userIds.length });
  }),
  route("GET", "/custom-emojis", (call) => {
    const { q, limit } = call.query(CustomEmojiQuery);
    // The text may stand anywhere in the name, and upper and lower case count as different.
    const matching = [...call.company.customEmojis.values()].filter(({ name }) => name.includes(q));
    return call.answer(CustomEmojiList, {
      emojis: matching.slice(0, limit).map((emoji) => toCustomEmoji(call, emoji)),
    });
  }),
  route("POST", "/custom-emojis", async (call) => {
    // The name travels in a header because the request body is the bare image bytes.
    const name = CustomEmojiName.safeParse(call.http.req.header("x-emoji-name"));
    if (!name.success) throw new Refusal(400, "CUSTOM_EMOJI_NAME_INVALID", "The emoji needs another name");
    // Here now is called without its company, so it must not depend on this.
    const { customEmojis, now } = call.company;
    if ([...customEmojis.values()].some((emoji) => emoji.name === name.data)) {
      throw new Refusal(409, "CUSTOM_EMOJI_NAME_EXISTS", "The emoji name is taken");
    }
    const emoji: StoredEmoji = {
      id: randomUUID(),
      name: name.data,
      creatorId: call.user.id,
      createdAt: now(),
      contentType: call.http.req.header("x-file-content-type") ?? "",
      bytes: new Uint8Array(await call.http.req.arrayBuffer()),
    };
    // Stored only once the whole body has been read, so an upload that breaks off leaves no emoji
    // behind.
    customEmojis.set(emoji.id, emoji);
    return call.answer(CustomEmoji, toCustomEmoji(call, emoji));
  }),
  route("DELETE", "/custom-emojis/:emojiId", (call) => {
    const emoji = found(call.company.customEmojis.get(call.param("emojiId")), "Emoji");
    if (!toCustomEmoji(call, emoji).canDelete) throw forbidden("Only its creator may delete the emoji");
    call.company.customEmojis.delete(emoji.id);
    return call.done();
  }),
  route("GET", "/custom-emojis/:emojiId/image", (call) => {
    const { bytes, contentType } = found(call.company.customEmojis.get(call.param("emojiId")), "Emoji");
    return call.file(bytes, contentType);
  }),
];

/**
 * A group of routes defined above is exported only by being spread into this list.
 */
export const messageRoutes: Route[] = [...writingRoutes, ...readingRoutes, ...keepingRoutes, ...emojiRoutes];
