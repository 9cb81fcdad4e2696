/*
 * Serves the reading, sending, editing and deleting of messages, and the reading of threads. A
 * sent message passes through sendMessage, which checks rights, mentions and attachments before
 * anything is stored, then through postMessage, which stores it, moves the author's read position,
 * publishes it and notifies people. Events noted by recordEvent enter at postMessage and so skip
 * those checks. Edits and deletions share checkMayChange. Paging works on sequences, which rise
 * along the list but may have gaps where messages were removed.
 */
import * as z from "zod/mini";
import type { UserMention } from "../../src/contracts/mentions";
import {
  EditMessageRequest,
  Message,
  type MessageAuthor,
  MessagePage,
  MessagePageQuery,
  SendMessageRequest,
  type SystemEventKind,
  Thread,
  ThreadQuery,
} from "../../src/contracts/messages";
import { messagePolicy } from "../console/policies";
import type { Company, TeamUser } from "../core/company";
import { forbidden, found, Refusal } from "../core/errors";
import { type Call, type Route, route } from "../core/route";
import { toAuthor } from "../people/people";
import { publishes } from "../teams/onboarding";
import { filesIn } from "./attachments";
import {
  accountsOf,
  type Conversation,
  managesChannel,
  permitsIn,
  placeOf,
  type StoredMessage,
  tellMembers,
} from "./conversation";
import { findMentions } from "./mentions";
import { addMessage, announceUpdate, type MessageDraft, messageIn, messageOf, toMessage } from "./message";
import { notifyOfMessage, readNotifications } from "./notifications";

/** The newest messages, or those after, before or around a position. */
function pageOf(conversation: Conversation, query: MessagePageQuery): StoredMessage[] {
  const { messages } = conversation;
  const { afterSequence, beforeSequence, aroundSequence, limit } = query;
  // Gives the index of the first message at or past a sequence, which need not exist itself. If
  // none reaches it, the result is the list's length, so a slice from there is empty.
  const firstFrom = (sequence: number) => {
    const index = messages.findIndex((message) => message.sequence >= sequence);
    return index === -1 ? messages.length : index;
  };
  if (afterSequence !== undefined) {
    // The named message is left out: after 7, the page starts at 8, or at the next one that still
    // exists.
    const start = firstFrom(afterSequence + 1);
    return messages.slice(start, start + limit);
  }
  if (aroundSequence !== undefined) {
    // With messages 1 to 200, a limit of 50 around 100 starts at index 99 - 25 = 74: 25 older
    // messages, the message itself and 24 newer ones. Near the start of the list the page is
    // moved, not shortened.
    const start = Math.max(0, firstFrom(aroundSequence) - Math.floor(limit / 2));
    return messages.slice(start, start + limit);
  }
  const end = beforeSequence === undefined ? messages.length : firstFrom(beforeSequence);
  // Without the lower bound of 0, a negative start would count from the end of the list and give
  // the wrong messages.
  return messages.slice(Math.max(0, end - limit), end);
}

/** Refuses whatever would stand in a conversation where this person may only read. */
export function checkMayPost(company: Company, conversation: Conversation, author: TeamUser): void {
  if (!permitsIn(company, conversation, author, "message.create")) {
    throw forbidden("메시지를 작성할 권한이 없습니다.", "You may not write messages.");
  }
  // Archiving and posting rules concern channels; in a direct conversation the permission above is
  // enough.
  if (conversation.kind === "direct") return;
  if (conversation.archivedAt) {
    throw new Refusal(
      409,
      "CHANNEL_ARCHIVED",
      "보관된 채널에는 글을 쓸 수 없습니다.",
      "Nobody may write in an archived channel.",
    );
  }
  // In an onboarding team the channel's posting policy and its managers are not consulted;
  // publishes alone decides.
  const isOnboarding = company.team(conversation.teamId).kind === "onboarding";
  const mayPost = isOnboarding
    ? publishes(company, author)
    : conversation.postingPolicy === "everyone" || managesChannel(conversation, author);
  if (!mayPost) {
    throw new Refusal(
      403,
      "POSTING_RESTRICTED",
      "이 채널에는 관리자만 글을 쓸 수 있습니다.",
      "Only managers may post in this channel.",
    );
  }
}

/** Posts a message, tells everybody in the conversation and notifies those whom it concerns. */
export function postMessage(
  company: Company,
  conversation: Conversation,
  author: MessageAuthor,
  draft: MessageDraft,
): StoredMessage {
  // The message is stored first, since the read positions and the events below need its sequence.
  const message = addMessage(company, conversation, author, draft);
  for (const [userId, seat] of conversation.seats) {
    if (userId === author.id) {
      // Whoever writes has read up to the own message. If message 10 is posted and the author
      // stood at 9, nothing was unread and the notifications need no pass; if the author stood at
      // 6, those up to 10 are marked read.
      const hasReadAll = seat.readSequence >= message.sequence - 1;
      seat.readSequence = message.sequence;
      if (!hasReadAll) readNotifications(company, conversation, company.user(userId), message.sequence);
    }
    // A new message brings back a conversation that somebody had hidden. That person hears of the
    // reopening before the message itself is published.
    if (!seat.hidden) continue;
    seat.hidden = false;
    const visibility = { channelId: conversation.id, action: "reopened" } as const;
    company.tell(company.user(userId), { type: "direct.visibility.changed", ...visibility });
  }
  company.publish(
    { type: "message.created", message: toMessage(company, message) },
    accountsOf(company, conversation),
  );
  // Noted events take a sequence and are published like other messages, but notify nobody.
  if (!message.systemEvent) notifyOfMessage(company, conversation, message);
  return message;
}

/** Notes in the conversation what has happened to it; `invite` and `remove` carry the other person's name. */
export function recordEvent(
  company: Company,
  conversation: Conversation,
  userId: string,
  systemEvent: SystemEventKind,
  text: string = systemEvent,
): void {
  postMessage(company, conversation, toAuthor(company, userId), { systemEvent, text });
}

function mentionsIn(
  company: Company,
  conversation: Conversation,
  writer: TeamUser,
  { text, allowNonMemberMentions }: { text: string; allowNonMemberMentions: boolean },
): Pick<StoredMessage, "mentions" | "groupMentions" | "channelMention"> {
  // The local found holds the three kinds of mentions and hides the imported helper of the same
  // name within this function.
  const { nonMembers, ...found } = findMentions(company, conversation, writer, text);
  // The refusal lets the client ask the writer and send again with allowNonMemberMentions set.
  // Even then, people without a seat are taken out of the mentions below.
  if (nonMembers.length > 0 && !allowNonMemberMentions) {
    throw new Refusal(409, "NON_MEMBER_MENTION", "People outside the conversation are mentioned");
  }
  const isMember = ({ user }: UserMention) => conversation.seats.has(user.id);
  return { ...found, mentions: found.mentions.filter(isMember) };
}

/** Sends what a person wrote; a repeated request finds the message that it made before. */
export function sendMessage(
  company: Company,
  conversation: Conversation,
  author: TeamUser,
  request: SendMessageRequest,
): StoredMessage {
  // This comes before all checks, so that a retry gets its message back even if the channel has
  // been archived in between. The author is compared too, because the id is chosen by the client
  // and two people could send the same one.
  const known = conversation.messages.find(
    (message) => message.clientMessageId === request.clientMessageId && message.author.id === author.id,
  );
  if (known) return known;
  checkMayPost(company, conversation, author);
  // What remains in written goes into the message as it is, clientMessageId included; that is how
  // a later retry finds it. The fields named here steer the sending and are not stored under these
  // names.
  const { attachmentIds, replyToMessageId, allowNonMemberMentions, confirmChannelMention, ...written } =
    request;
  const { text } = written;
  const mentions = mentionsIn(company, conversation, author, { text, allowNonMemberMentions });
  if (mentions.channelMention && !confirmChannelMention) {
    throw new Refusal(409, "CHANNEL_MENTION_UNCONFIRMED", "Mentioning everybody needs a confirmation");
  }
  // A file must come from this author, be meant for this conversation and belong to no message
  // yet. All files are checked before the message is posted, so one refused file leaves the others
  // free for another try.
  const files = attachmentIds.map((id) => {
    const file = found(filesIn(company).get(id), "Attachment");
    if (file.userId !== author.id || file.conversationId !== conversation.id || file.messageId) {
      throw new Refusal(409, "ATTACHMENT_NOT_AVAILABLE", "The attachment belongs to another message");
    }
    return file;
  });
  const parent = replyToMessageId && messageIn(conversation, replyToMessageId);
  // Threads are one level deep: if B answers A and C answers B, then C has B as its parent but A
  // as its root.
  const message = postMessage(company, conversation, toAuthor(company, author.id), {
    ...mentions,
    ...written,
    attachments: files.map(({ attachment }) => attachment),
    ...(parent && { parentMessageId: parent.id, rootMessageId: parent.rootMessageId ?? parent.id }),
  });
  // The files are claimed only now, because the message has no id before it is posted.
  for (const file of files) file.messageId = message.id;
  return message;
}

/**
 * Returns if the change is allowed and throws otherwise. There are two ways through: the right
 * over others' messages in a channel, or the own message within the time limit.
 */
function checkMayChange(
  company: Company,
  conversation: Conversation,
  message: StoredMessage,
  user: TeamUser,
  change: "edit" | "delete",
): void {
  const mayChange = (whose: "own" | "others") =>
    permitsIn(company, conversation, user, `message.${change}_${whose}`);
  // Whoever may change others' messages in a channel is bound by no time limit, not even for their
  // own. In direct conversations this way is closed, so there only the author can change a
  // message.
  if (conversation.kind === "channel" && mayChange("others")) return;
  const limitSeconds = messagePolicy.of(company.team(conversation.teamId))[`${change}TimeLimitSeconds`];
  const age = (Date.now() - Date.parse(message.createdAt)) / 1000;
  // A limit of -1 means no limit. With 300, a message 300 seconds old can still be changed, one of
  // 301 seconds cannot.
  const inTime = limitSeconds === -1 || age <= limitSeconds;
  if (message.author.id === user.id && inTime && mayChange("own")) return;
  throw new Refusal(404, "MESSAGE_NOT_FOUND", "The message cannot be changed any more");
}

export function editMessage(
  company: Company,
  conversation: Conversation,
  message: StoredMessage,
  editor: TeamUser,
  request: EditMessageRequest,
): void {
  checkMayChange(company, conversation, message, editor, "edit");
  // The mentions are worked out before anything is assigned, so a refusal leaves the message as it
  // was. The new mentions replace the old ones, and nobody is notified of them.
  Object.assign(message, mentionsIn(company, conversation, editor, request), {
    text: request.text,
    priority: request.priority ?? message.priority,
    editedAt: company.now(),
  });
  announceUpdate(company, conversation, message);
}

/** Removes a reply or a direct message for good; any other message leaves a marker in its place. */
export function deleteMessage(
  company: Company,
  conversation: Conversation,
  message: StoredMessage,
  user: TeamUser,
): StoredMessage | null {
  checkMayChange(company, conversation, message, user, "delete");
  // A message with replies has to stay, because its replies find their thread through it.
  if (message.replyCount > 0) throw new Refusal(409, "MESSAGE_HAS_REPLIES", "The message has replies");
  // Pins and notices look up their message with messageIn, which throws if it is gone. A mark left
  // behind would make the whole list fail.
  conversation.pins = conversation.pins.filter(({ messageId }) => messageId !== message.id);
  conversation.notices = conversation.notices.filter(({ messageId }) => messageId !== message.id);
  const { rootMessageId } = message;
  // The marker keeps its id and sequence, and clients learn of it as an update. Quotes and
  // notifications recognise it by systemEvent and leave it out.
  if (conversation.kind === "channel" && !rootMessageId) {
    message.systemEvent = "deleted";
    message.text = "deleted";
    message.attachments = [];
    message.editedAt = null;
    announceUpdate(company, conversation, message);
    return message;
  }
  // The message must leave the list before the search below, or it could be found as the thread's
  // last reply. lastSequence stays, so its number is not given out again.
  conversation.messages = conversation.messages.filter((one) => one !== message);
  const root = rootMessageId ? messageIn(conversation, rootMessageId) : undefined;
  if (root) {
    // If replies 4 and 6 exist and 6 is deleted, lastReplyAt goes back to the time of 4; without
    // any reply left it becomes null.
    root.replyCount--;
    root.lastReplyAt =
      conversation.messages.findLast((one) => one.rootMessageId === root.id)?.createdAt ?? null;
  }
  tellMembers(company, conversation, {
    type: "message.deleted",
    messageId: message.id,
    rootMessageId: rootMessageId ?? null,
    ...(root && { replyCount: root.replyCount, lastReplyAt: root.lastReplyAt }),
  });
  return null;
}

function readPage(call: Call<"conversationId">): Response {
  const { conversation } = placeOf(call);
  const page = pageOf(conversation, call.query(MessagePageQuery));
  // A page that ends at 40 while the conversation is at 55 returns 40, from which the client reads
  // on. An empty page counts as the end and returns null.
  const last = page.at(-1)?.sequence ?? conversation.lastSequence;
  return call.answer(MessagePage, {
    messages: page.map((message) => toMessage(call.company, message, call.user)),
    afterSequence: last < conversation.lastSequence ? last : null,
  });
}

async function send(call: Call<"conversationId">): Promise<Response> {
  const { conversation } = placeOf(call);
  const message = sendMessage(call.company, conversation, call.user, await call.body(SendMessageRequest));
  return call.answer(Message, toMessage(call.company, message, call.user));
}

export const messageRoutes: readonly Route[] = [
  route("GET", "/channels/:conversationId/messages", readPage),
  route("GET", "/direct-messages/:conversationId/messages", readPage),
  route("POST", "/channels/:conversationId/messages", send),
  route("POST", "/direct-messages/:conversationId/messages", send),
  route("PATCH", "/channels/:conversationId/messages/:messageId", async (call) => {
    const { conversation, message } = messageOf(call);
    editMessage(call.company, conversation, message, call.user, await call.body(EditMessageRequest));
    return call.answer(Message, toMessage(call.company, message, call.user));
  }),
  route("DELETE", "/channels/:conversationId/messages/:messageId", (call) => {
    const { conversation, message } = messageOf(call);
    // Null tells the client that the message is gone; otherwise it gets the marker to show in its
    // place.
    const marker = deleteMessage(call.company, conversation, message, call.user);
    return call.answer(z.nullable(Message), marker && toMessage(call.company, marker, call.user));
  }),
  route("GET", "/conversations/:conversationId/threads/:rootId", (call) => {
    const { conversation } = placeOf(call);
    const root = messageIn(conversation, call.param("rootId"));
    const { afterSequence = 0, limit } = call.query(ThreadQuery);
    // All later replies are gathered before the cut, to see whether more remain. With replies 5, 7
    // and 9 and a limit of 2, the answer holds 5 and 7 and names 7 as the position to go on from.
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
];
