/*
 * Pins messages and announces them as notices, in channels and direct conversations alike. Both
 * are lists of marks on the conversation, the latest first, that hold a message's id, a time and a
 * user id. The message itself is looked up when a list is answered, so it appears as it reads now.
 * Changes go through managedConversation, while reading needs only access through placeOf.
 */
import { ChannelAnnouncementList, PinnedMessage, PinnedMessageList } from "../../src/contracts/resources";
import { forbidden } from "../core/errors";
import { type Call, type Route, route } from "../core/route";
import { toReference } from "../people/people";
import { type Conversation, type Mark, managesChannel, placeOf, tellMembers } from "./conversation";
import { messageIn, toMessage } from "./message";

/** The conversation of the request, in which the person may pin and announce. */
function managedConversation(call: Call<"conversationId">): Conversation {
  const { conversation } = placeOf(call);
  // Direct conversations have no managers to ask for, so whoever gets past placeOf may pin there.
  if (conversation.kind === "direct" || managesChannel(conversation, call.user)) return conversation;
  throw forbidden("Only managers of the channel may do this");
}

/**
 * Returns a new list and leaves the given one alone; an id without a mark changes nothing.
 */
function withoutMark(marks: Mark[], messageId: string): Mark[] {
  return marks.filter((mark) => mark.messageId !== messageId);
}

function toPin(call: Call, conversation: Conversation, { messageId, at, userId }: Mark): PinnedMessage {
  // This throws if the message is gone, so deleting a message has to remove its marks as well.
  const message = toMessage(call.company, messageIn(conversation, messageId), call.user);
  return { message, pinnedAt: at, pinnedBy: toReference(call.company, userId) };
}

export const pinRoutes: readonly Route[] = [
  route("GET", "/channels/:conversationId/pins", (call) => {
    const { conversation } = placeOf(call);
    const messages = conversation.pins.map((pin) => toPin(call, conversation, pin));
    return call.answer(PinnedMessageList, { messages });
  }),
  route("PUT", "/channels/:conversationId/pins/:messageId", (call) => {
    const conversation = managedConversation(call);
    // The lookup refuses an unknown message before a mark is made that could not be resolved
    // later.
    const { id: messageId } = messageIn(conversation, call.param("messageId"));
    const pin = { messageId, at: call.company.now(), userId: call.user.id };
    // Pinning again moves the message to the front with a new time and person: with A and B
    // pinned, pinning B gives B, A and no second entry.
    conversation.pins = [pin, ...withoutMark(conversation.pins, messageId)];
    return call.answer(PinnedMessage, toPin(call, conversation, pin));
  }),
  route("DELETE", "/channels/:conversationId/pins/:messageId", (call) => {
    const conversation = managedConversation(call);
    // The message is not looked up here, so removing a pin that does not exist succeeds quietly.
    conversation.pins = withoutMark(conversation.pins, call.param("messageId"));
    return call.done();
  }),
];

function answerNotices(call: Call<"conversationId">): Response {
  const { conversation } = placeOf(call);
  const announcements = conversation.notices.map(({ messageId, at, userId }) => ({
    message: toMessage(call.company, messageIn(conversation, messageId), call.user),
    announcedAt: at,
    announcedBy: toReference(call.company, userId),
  }));
  return call.answer(ChannelAnnouncementList, { announcements });
}

/**
 * Makes the handler for setting or removing a notice, as both differ only in what becomes of the
 * list.
 */
function setNotice(isSet: boolean) {
  return (call: Call<"conversationId" | "messageId">) => {
    const { company, user } = call;
    const conversation = managedConversation(call);
    const { id: messageId } = messageIn(conversation, call.param("messageId"));
    const others = withoutMark(conversation.notices, messageId);
    conversation.notices = isSet ? [{ messageId, at: company.now(), userId: user.id }, ...others] : others;
    // The event does not say which notice changed, so clients have to fetch the list again.
    tellMembers(company, conversation, { type: "channel.announcement.changed" });
    // This runs after the change and reads the conversation anew, so the caller gets the new list.
    return answerNotices(call);
  };
}

export const noticeRoutes: readonly Route[] = [
  route("GET", "/channels/:conversationId/announcement", answerNotices),
  route("PUT", "/channels/:conversationId/announcement/:messageId", setNotice(true)),
  route("DELETE", "/channels/:conversationId/announcement/:messageId", setNotice(false)),
];
