import {
  CustomEmojiList,
  Message,
  SendMessageRequest,
  Thread,
  ThreadQuery,
} from "../../src/contracts/messages";
import { NotificationList } from "../../src/contracts/notifications";
import { MarkReadRequest, MessagePage, MessagePageQuery, ReadReceiptList } from "../../src/contracts/reading";
import { type Call, type Route, route } from "../http/route";
import { conversationFor } from "../state/conversations";
import { messageIn, pageOf, sendMessage, toMessage } from "../state/messages";
import { markRead } from "../state/reading";

type ConversationCall = Call<"conversationId">;

function readPage(call: ConversationCall): Response {
  const { user } = call.session;
  const { conversation } = conversationFor(call.company, call.param("conversationId"), user);
  const page = pageOf(conversation, call.query(MessagePageQuery));
  const last = page.at(-1)?.sequence ?? conversation.lastSequence;
  return call.answer(MessagePage, {
    messages: page.map((message) => toMessage(call.company, message, user)),
    afterSequence: last < conversation.lastSequence ? last : null,
  });
}

async function send(call: ConversationCall): Promise<Response> {
  const { user } = call.session;
  const { conversation } = conversationFor(call.company, call.param("conversationId"), user);
  const request = await call.body(SendMessageRequest);
  return call.answer(
    Message,
    toMessage(call.company, sendMessage(call.company, conversation, user, request), user),
  );
}

export const messageRoutes: Route[] = [
  route("GET", "/channels/:conversationId/messages", readPage),
  route("GET", "/direct-messages/:conversationId/messages", readPage),
  route("POST", "/channels/:conversationId/messages", send),
  route("POST", "/direct-messages/:conversationId/messages", send),
  route("GET", "/conversations/:conversationId/threads/:rootId", (call) => {
    const { user } = call.session;
    const { conversation } = conversationFor(call.company, call.param("conversationId"), user);
    const root = messageIn(conversation, call.param("rootId"));
    const { afterSequence = 0, limit } = call.query(ThreadQuery);
    const rest = conversation.messages.filter(
      ({ rootMessageId, sequence }) => rootMessageId === root.id && sequence > afterSequence,
    );
    const replies = rest.slice(0, limit);
    return call.answer(Thread, {
      root: toMessage(call.company, root, user),
      replies: replies.map((reply) => toMessage(call.company, reply, user)),
      nextAfterSequence: rest.length > limit ? (replies.at(-1)?.sequence ?? null) : null,
    });
  }),
  route("POST", "/conversations/:conversationId/read", async (call) => {
    const { conversation, seat } = conversationFor(
      call.company,
      call.param("conversationId"),
      call.session.user,
    );
    const { sequence } = await call.body(MarkReadRequest);
    markRead(call.company, conversation, seat, call.session.user, sequence);
    return call.done();
  }),
  route("GET", "/conversations/:conversationId/read-receipts", (call) =>
    call.answer(ReadReceiptList, { enabled: false, receipts: [] }),
  ),
  route("GET", "/custom-emojis", (call) => call.answer(CustomEmojiList, { emojis: [] })),
  route("GET", "/notifications", (call) =>
    call.answer(NotificationList, { notifications: [], unreadCount: 0 }),
  ),
];
