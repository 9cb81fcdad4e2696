/*
 * Answers what has been shared in a conversation: its files, its links and how many there are of
 * both and of pins. Both lists are built anew from the messages on each request, the newest
 * message first, and then cut into pages. The counts measure the same lists before cutting, so a
 * change to what counts as a file or a link reaches the pages and the numbers together.
 */
import * as z from "zod/mini";
import type { Attachment } from "../../src/contracts/attachments";
import { ChannelFilePage, ChannelLinkPage, ChannelResourceCounts } from "../../src/contracts/resources";
import { cutPage, PageQuery } from "../core/lists";
import { type Route, route } from "../core/route";
import { type Conversation, placeOf } from "./conversation";

const limit = 20;
/**
 * Stops at brackets too, so the address in a Markdown link ends before its closing parenthesis.
 * The global flag makes match return all the addresses instead of the first one with its details.
 */
const links = /https?:\/\/[^\s<>()]+/g;

type FileKind = "all" | "file" | "media";

/** The messages' files, the latest first. */
function sharedFilesIn(conversation: Conversation, wanted: FileKind) {
  // Media means images alone: "image/png" gives true === true for "media", while "video/mp4" gives
  // false and lands under "file".
  const isWanted = ({ contentType }: Attachment) =>
    wanted === "all" || contentType.startsWith("image/") === (wanted === "media");
  return conversation.messages
    .toReversed()
    .flatMap(({ id: messageId, author, createdAt, attachments }) =>
      attachments.filter(isWanted).map((attachment) => ({ attachment, messageId, author, createdAt })),
    );
}

function linksIn(conversation: Conversation) {
  return conversation.messages.toReversed().flatMap(({ id: messageId, author, createdAt, text }) => {
    // A text without addresses gives null, which makes an empty set. Repeated addresses collapse
    // into one, and the cap of 20 is per message, after the unparsable ones are gone.
    const urls = [...new Set(text.match(links))].filter((url) => URL.canParse(url)).slice(0, 20);
    // One entry per message, not per address: a message with three links adds 1 to the page and to
    // the link count.
    return urls.length > 0 ? [{ urls, messageId, author, createdAt }] : [];
  });
}

export const resourceRoutes: readonly Route[] = [
  route("GET", "/channels/:conversationId/files", (call) => {
    const { kind, cursor } = call.query(z.extend(PageQuery, { kind: z.enum(["all", "file", "media"]) }));
    const { page, nextCursor } = cutPage(sharedFilesIn(placeOf(call).conversation, kind), { cursor, limit });
    return call.answer(ChannelFilePage, { files: page, nextCursor });
  }),
  route("GET", "/channels/:conversationId/links", (call) => {
    const { cursor } = call.query(PageQuery);
    const { page, nextCursor } = cutPage(linksIn(placeOf(call).conversation), { cursor, limit });
    return call.answer(ChannelLinkPage, { links: page, nextCursor });
  }),
  route("GET", "/channels/:conversationId/resource-counts", (call) => {
    const { conversation } = placeOf(call);
    return call.answer(ChannelResourceCounts, {
      pinnedMessages: conversation.pins.length,
      media: sharedFilesIn(conversation, "media").length,
      files: sharedFilesIn(conversation, "file").length,
      links: linksIn(conversation).length,
    });
  }),
];
