/*
 * Serves what a conversation gathers besides its messages: pins, announcements, shared files and
 * links, and attachments. Handlers under a conversation path resolve it with conversationFor on
 * behalf of the requesting person. Pins and notices are stored on the conversation as marks that
 * hold a message id, and the message is looked up again for each answer. The file and link lists
 * are not stored but worked out from the messages on each request. An upload is added to the
 * company's files and handed to the scan, and a download depends on the status which that scan
 * leaves.
 */
import * as z from "zod";
import { Attachment } from "../../src/contracts/attachments";
import {
  ChannelAnnouncementList,
  ChannelFilePage,
  ChannelLinkPage,
  ChannelResourceCounts,
  PinnedMessage,
  PinnedMessageList,
} from "../../src/contracts/resources";
import { forbidden, found, Refusal } from "../errors";
import { type Call, type Route, route } from "../http/route";
import type { Conversation, Mark, StoredFile } from "../state/company";
import { accountsOf, conversationFor, managesChannel } from "../state/conversations";
import { addFile, scanFile } from "../state/files";
import { messageIn, toMessage } from "../state/messages";
import { toReference } from "../state/people";

const pageSize = 20;
const maxBytes = 50 * 1024 * 1024;
/**
 * A match ends at white space, an angle bracket or a parenthesis, so a link written in parentheses
 * loses the closing one. A full stop right behind a link stays part of it. The g flag makes match
 * return the matches as a plain list.
 */
const links = /https?:\/\/[^\s<>()]+/g;

type ConversationCall = Call<"conversationId">;

function conversationOf(call: ConversationCall): Conversation {
  return conversationFor(call.company, call.param("conversationId"), call.user).conversation;
}

/** The conversation of the request, in which the person may pin and announce. */
function managedConversation(call: ConversationCall): Conversation {
  const conversation = conversationOf(call);
  // In a direct conversation nobody needs to be a manager; in other kinds managesChannel decides.
  if (conversation.kind === "direct" || managesChannel(conversation, call.user)) return conversation;
  throw forbidden("Only managers of the channel may do this");
}

/**
 * Builds a new list and leaves the given one as it was, so callers must assign the result. An id
 * without a mark gives an equal list, which makes removal repeatable.
 */
function withoutMark(marks: Mark[], messageId: string): Mark[] {
  return marks.filter((mark) => mark.messageId !== messageId);
}

/**
 * Two people are involved: the message is rendered for the one who asks, while pinnedBy comes from
 * the user id kept in the mark.
 */
function toPin(call: Call, conversation: Conversation, { messageId, at, userId }: Mark): PinnedMessage {
  const message = toMessage(call.company, messageIn(conversation, messageId), call.user);
  return { message, pinnedAt: at, pinnedBy: toReference(call.company, userId) };
}

const pinRoutes: Route[] = [
  route("GET", "/channels/:conversationId/pins", (call) => {
    const conversation = conversationOf(call);
    const messages = conversation.pins.map((pin) => toPin(call, conversation, pin));
    return call.answer(PinnedMessageList, { messages });
  }),
  route("PUT", "/channels/:conversationId/pins/:messageId", (call) => {
    const conversation = managedConversation(call);
    const { id: messageId } = messageIn(conversation, call.param("messageId"));
    const pin = { messageId, at: call.company.now(), userId: call.user.id };
    // Dropping the old mark first keeps one pin per message. With pins [A, B], pinning B again
    // gives [B, A], with B carrying the new time and person.
    conversation.pins = [pin, ...withoutMark(conversation.pins, messageId)];
    return call.answer(PinnedMessage, toPin(call, conversation, pin));
  }),
  route("DELETE", "/channels/:conversationId/pins/:messageId", (call) => {
    const conversation = managedConversation(call);
    conversation.pins = withoutMark(conversation.pins, call.param("messageId"));
    return call.done();
  }),
];

/**
 * Reads the stored notices afresh, so setNotice must change them before it answers through here.
 */
function answerNotices(call: ConversationCall): Response {
  const conversation = conversationOf(call);
  const announcements = conversation.notices.map(({ messageId, at, userId }) => ({
    message: toMessage(call.company, messageIn(conversation, messageId), call.user),
    announcedAt: at,
    announcedBy: toReference(call.company, userId),
  }));
  return call.answer(ChannelAnnouncementList, { announcements });
}

/**
 * Makes the handlers of both PUT and DELETE; isSet is fixed when the route table is built, not per
 * request.
 */
function setNotice(isSet: boolean) {
  return (call: Call<"conversationId" | "messageId">) => {
    const { company, user } = call;
    const conversation = managedConversation(call);
    const { id: messageId } = messageIn(conversation, call.param("messageId"));
    const others = withoutMark(conversation.notices, messageId);
    conversation.notices = isSet ? [{ messageId, at: company.now(), userId: user.id }, ...others] : others;
    const where = { organizationId: conversation.teamId, channelId: conversation.id };
    // Published after the list is replaced, so a client that reloads on this event reads the new
    // state.
    company.publish({ type: "channel.announcement.changed", ...where }, accountsOf(company, conversation));
    return answerNotices(call);
  };
}

const noticeRoutes: Route[] = [
  route("GET", "/channels/:conversationId/announcement", answerNotices),
  route("PUT", "/channels/:conversationId/announcement/:messageId", setNotice(true)),
  route("DELETE", "/channels/:conversationId/announcement/:messageId", setNotice(false)),
];

type FileKind = "all" | "file" | "media";

/** The messages' files, the latest first. */
function filesIn(conversation: Conversation, wanted: FileKind) {
  // Compares two truths: is it an image, and are images wanted. For image/png, "media" gives true
  // === true and keeps it; "file" gives true === false and drops it. A video therefore counts as
  // "file".
  const isWanted = ({ contentType }: Attachment) =>
    wanted === "all" || contentType.startsWith("image/") === (wanted === "media");
  // toReversed copies, so the stored order of the messages stays untouched. Attachments within one
  // message keep their order.
  return conversation.messages
    .toReversed()
    .flatMap(({ id: messageId, author, createdAt, attachments }) =>
      attachments.filter(isWanted).map((attachment) => ({ attachment, messageId, author, createdAt })),
    );
}

function linksIn(conversation: Conversation) {
  return conversation.messages.toReversed().flatMap(({ id: messageId, author, createdAt, text }) => {
    // Text without links makes match return null, which becomes an empty set. Repeats and
    // unparsable links go before the cut, so they do not use up the 20 places of a message.
    const urls = [...new Set(text.match(links))].filter((url) => URL.canParse(url)).slice(0, 20);
    // An entry stands for a message, not for a link; a message with three links is one entry, in
    // the pages and in the counts.
    return urls.length > 0 ? [{ urls, messageId, author, createdAt }] : [];
  });
}

/** One page of a list and the cursor of the next, which is simply where that one begins. */
function cutPage<T>(items: T[], start: number): { page: T[]; nextCursor: string | null } {
  // With 45 items, start 0 gives items 0 to 19 and cursor "20"; start 40 gives the last five and
  // null. Exactly 20 items also give null, as 20 < 20 fails. A start past the end gives an empty
  // page.
  const end = start + pageSize;
  return { page: items.slice(start, end), nextCursor: end < items.length ? String(end) : null };
}

/**
 * Query values arrive as text, hence the coercion. A missing cursor means the first page; negative
 * numbers and fractions are refused.
 */
const Cursor = z.coerce.number().int().min(0).default(0);

const sharedRoutes: Route[] = [
  route("GET", "/channels/:conversationId/files", (call) => {
    const { kind, cursor } = call.query(z.object({ kind: z.enum(["all", "file", "media"]), cursor: Cursor }));
    const { page, nextCursor } = cutPage(filesIn(conversationOf(call), kind), cursor);
    return call.answer(ChannelFilePage, { files: page, nextCursor });
  }),
  route("GET", "/channels/:conversationId/links", (call) => {
    const { cursor } = call.query(z.object({ cursor: Cursor }));
    const { page, nextCursor } = cutPage(linksIn(conversationOf(call)), cursor);
    return call.answer(ChannelLinkPage, { links: page, nextCursor });
  }),
  route("GET", "/channels/:conversationId/resource-counts", (call) => {
    const conversation = conversationOf(call);
    // Counts with the same functions as the list routes, so a number cannot drift from its list.
    return call.answer(ChannelResourceCounts, {
      pinnedMessages: conversation.pins.length,
      media: filesIn(conversation, "media").length,
      files: filesIn(conversation, "file").length,
      links: linksIn(conversation).length,
    });
  }),
];

async function upload(call: ConversationCall): Promise<Response> {
  const conversation = conversationOf(call);
  const { req } = call.http;
  const bytes = new Uint8Array(await req.arrayBuffer());
  // The limit itself is allowed: 52,428,800 bytes pass and one more is refused.
  if (bytes.byteLength > maxBytes) throw new Refusal(413, "FILE_TOO_LARGE", "The file is too large");
  if (bytes.byteLength === 0) throw new Refusal(400, "FILE_EMPTY", "The file is empty");
  const file = addFile(call.company, conversation, {
    fileName: decodeURIComponent(req.header("x-file-name") ?? ""),
    contentType: req.header("x-file-content-type") ?? "",
    bytes,
    userId: call.user.id,
  });
  scanFile(call.company, file);
  return call.answer(Attachment, file.attachment);
}

/** A file that the person may see: an own one, or one of a conversation that they are in. */
export function fileOf(call: Call<"attachmentId">): StoredFile {
  const file = found(call.company.files.get(call.param("attachmentId")), "Attachment");
  // Called for its access check alone; the conversation it returns is not used.
  conversationFor(call.company, file.conversationId, call.user);
  return file;
}

const attachmentRoutes: Route[] = [
  route("POST", "/channels/:conversationId/attachments", upload),
  route("POST", "/direct-messages/:conversationId/attachments", upload),
  route("GET", "/attachments/:attachmentId", (call) => {
    const { attachment, bytes } = fileOf(call);
    const { securityScanStatus, contentType, fileName } = attachment;
    // A file in any other state, such as one whose scan is not finished, gets a 409 instead of its
    // bytes.
    if (securityScanStatus !== "clean" && securityScanStatus !== "not_required") {
      throw new Refusal(409, "ATTACHMENT_NOT_SAFE", "The file has not passed its scan");
    }
    const { preview } = call.query(z.object({ preview: z.literal("1").optional() }));
    // With preview=1, types outside this pattern are sent as text/plain, so that the browser shows
    // them: application/json becomes text, application/pdf keeps its type. Without preview the
    // stored type is used.
    const showsItself = /^(image|video|audio)\/|pdf|html/.test(contentType);
    return call.file(bytes, preview && !showsItself ? "text/plain" : contentType, {
      "content-disposition": `inline; filename*=UTF-8''${encodeURIComponent(fileName)}`,
    });
  }),
  route("DELETE", "/attachments/:attachmentId", (call) => {
    const file = fileOf(call);
    if (file.userId !== call.user.id) throw forbidden("The file belongs to somebody else");
    // A file that a message refers to must stay, or the message would point at nothing.
    if (file.messageId) throw new Refusal(409, "ATTACHMENT_IN_USE", "The file belongs to a message");
    call.company.files.delete(file.attachment.id);
    return call.done();
  }),
];

export const resourceRoutes: Route[] = [...pinRoutes, ...noticeRoutes, ...sharedRoutes, ...attachmentRoutes];
