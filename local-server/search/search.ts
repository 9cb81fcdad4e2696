/*
 * Answers three POST routes: a paged search over messages and conversations, the closing of a
 * cursor, and a search in files. Both searches start in findMessages, which walks the person's
 * conversations, applies the test and the filters, and turns what is left into hits. The file
 * search passes its hits on to findInFiles. The pages share one state, the cursors held per
 * company: one is made while hits remain, and it is used up by the next request or deleted by the
 * close route.
 */
import { randomUUID } from "node:crypto";
import * as z from "zod/mini";
import { text } from "../../src/contracts/fields";
import type { Message } from "../../src/contracts/messages";
import {
  type FileSearchHit,
  FileSearchQuery,
  FileSearchResultList,
  type SearchConversation,
  SearchResultPage,
  WorkspaceSearchQuery,
} from "../../src/contracts/search";
import { linesOf } from "../conversation/attachments";
import { toChannel } from "../conversation/channels";
import {
  type Conversation,
  conversationsWith,
  displayNameOf,
  type StoredMessage,
} from "../conversation/conversation";
import { toMessage } from "../conversation/message";
import type { Company, Person, TeamUser } from "../core/company";
import { Refusal } from "../core/errors";
import { contains } from "../core/lists";
import { ownState } from "../core/own-state";
import { type Route, route } from "../core/route";
import { sayTo } from "../core/say-to";

/** Where the next page of each unfinished search begins; the client is to close those that it drops. */
export const searchCursorsIn = ownState((_: Company) => new Map<string, number>());

type Filters = Pick<
  z.infer<typeof WorkspaceSearchQuery>,
  "conversationId" | "author" | "after" | "before" | "priority" | "hasFiles" | "isPinned"
>;

/**
 * A filter left undefined lets the message through, so hasFiles false is not the same as
 * undefined: it keeps just the messages without attachments. System events never pass, and both
 * time bounds are exclusive. The conversationId is not tested here, because findMessages has
 * already applied it.
 */
function passes(conversation: Conversation, message: StoredMessage, filters: Filters): boolean {
  const { author, after, before, priority, hasFiles, isPinned } = filters;
  const createdAt = new Date(message.createdAt);
  return (
    !message.systemEvent &&
    (author === undefined || contains(message.author.displayName, author)) &&
    (after === undefined || createdAt > after) &&
    (before === undefined || createdAt < before) &&
    (priority === undefined || message.priority === priority) &&
    (hasFiles === undefined || message.attachments.length > 0 === hasFiles) &&
    (isPinned === undefined ||
      conversation.pins.some(({ messageId }) => messageId === message.id) === isPinned)
  );
}

interface Hit {
  conversation: SearchConversation;
  message: Message;
}

/** The person's messages that pass the filters and the test, the latest first. */
function findMessages(
  company: Company,
  user: TeamUser,
  filters: Filters,
  matches: (message: StoredMessage) => boolean,
): Hit[] {
  const { conversationId } = filters;
  // Hits of all conversations are merged before the sort. It compares createdAt as text, which
  // gives the order of time only while the strings share one ISO format.
  return conversationsWith(company, user.id)
    .filter(({ id }) => conversationId === undefined || id === conversationId)
    .flatMap((conversation) => {
      const { id, kind, messages } = conversation;
      const displayName = displayNameOf(company, conversation, user.id).slice(0, 240);
      // The tests run on the stored message, so toMessage is called only for those that pass.
      return messages
        .filter((message) => matches(message) && passes(conversation, message, filters))
        .map((message) => ({
          conversation: { id, kind, displayName },
          message: toMessage(company, message, user),
        }));
    })
    .toSorted((one, other) => (one.message.createdAt < other.message.createdAt ? 1 : -1));
}

function findConversations(
  company: Company,
  user: TeamUser,
  q: string,
  limit: number,
): SearchResultPage["results"] {
  const named = conversationsWith(company, user.id).flatMap((conversation): SearchResultPage["results"] => {
    const displayName = displayNameOf(company, conversation, user.id).slice(0, 240);
    // The shortened name is what gets tested, so words that stand after its 240th character are
    // not found.
    if (!contains(displayName, q)) return [];
    if (conversation.kind === "channel")
      return [{ type: "channel", channel: toChannel(company, conversation, user) }];
    return [{ type: "direct", conversation: { id: conversation.id, kind: "direct", displayName } }];
  });
  return named.slice(0, limit);
}

/** Where in a text something stands; the first line is number 0. */
export function nameLine(reader: Person, line: number): string {
  return sayTo(reader, `${line + 1}행`, `Line ${line + 1}`);
}

/** The files of these messages that have the words in their name or, where they are texts, in a line. */
export function findInFiles(
  company: Company,
  reader: Person,
  hits: readonly Hit[],
  q: string,
): FileSearchHit[] {
  return hits.flatMap((hit) =>
    hit.message.attachments.flatMap((attachment) => {
      const lines = linesOf(company, attachment);
      // Only the first matching line counts, so an attachment yields at most one hit however often
      // the words occur in it.
      const line = lines.findIndex((one) => contains(one, q));
      if (line === -1 && !contains(attachment.fileName, q)) return [];
      // When only the file name matched, line is -1, lines[-1] is undefined, and the excerpt falls
      // back to the file name.
      const excerpt = (lines[line] ?? attachment.fileName).slice(0, 1000);
      const locationLabel = line === -1 ? sayTo(reader, "파일 이름", "File name") : nameLine(reader, line);
      return [{ ...hit, attachment, locationLabel, excerpt }];
    }),
  );
}

export const searchRoutes: readonly Route[] = [
  route("POST", "/search", async (call) => {
    // What remains after taking out the words, limits and cursor is exactly the set of filters for
    // findMessages.
    const { q, entityLimit, messageLimit, cursor, ...filters } = await call.body(WorkspaceSearchQuery);
    const searchCursors = searchCursorsIn(call.company);
    // No cursor means the first page. A cursor that is unknown, used or closed gives undefined and
    // ends in the 410 below.
    const start = cursor === undefined ? 0 : searchCursors.get(cursor);
    if (start === undefined) throw new Refusal(410, "SEARCH_CURSOR_EXPIRED", "The search has ended");
    if (cursor) searchCursors.delete(cursor);

    // The search runs afresh for each page. A cursor stores only an offset into this list, so the
    // client has to send the same words and filters again.
    const hits = findMessages(call.company, call.user, filters, ({ text, attachments }) =>
      [text, ...attachments.map(({ fileName }) => fileName)].some((one) => contains(one, q)),
    );
    // With 45 hits and a messageLimit of 20, the pages end at 20, 40 and 60; the last is not below
    // 45, so its nextCursor is null.
    const end = start + messageLimit;
    const nextCursor = end < hits.length ? randomUUID() : null;
    if (nextCursor) searchCursors.set(nextCursor, end);
    const messages = hits.slice(start, end).map((hit) => ({ type: "message" as const, ...hit }));
    // Conversations come with the first page only and do not count towards messageLimit.
    const entities = start === 0 ? findConversations(call.company, call.user, q, entityLimit) : [];
    return call.answer(SearchResultPage, { results: [...entities, ...messages], nextCursor });
  }),
  route("POST", "/search/cursor/close", async (call) => {
    const { cursor } = await call.body(z.object({ cursor: text(1, 512) }));
    searchCursorsIn(call.company).delete(cursor);
    return call.done();
  }),
  route("POST", "/search/files", async (call) => {
    const { q, limit, ...filters } = await call.body(FileSearchQuery);
    const hits = findMessages(call.company, call.user, filters, ({ attachments }) => attachments.length > 0);
    // All results are gathered before the cut, so that truncated can tell whether more than limit
    // were found.
    const results = findInFiles(call.company, call.person, hits, q);
    return call.answer(FileSearchResultList, {
      results: results.slice(0, limit),
      truncated: results.length > limit,
    });
  }),
];
