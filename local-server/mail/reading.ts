/*
 * Answers what people read in their mailbox: thread lists, conversations, bodies, attachments and
 * new events. Threads are not stored; each request groups the kept mails by `threadOf` and
 * summarises or filters the groups. Bodies and attachments count their waits down as they are
 * asked for, so these GET requests change state.
 */
import * as z from "zod/mini";
import {
  MailEventList,
  MailLocation,
  MailMessage,
  MailThreadMessages,
  MailThreadPage,
  MailThreadQuery,
  type MailThreadSummary,
} from "../../src/contracts/mail";
import { found } from "../core/errors";
import { contains, distinctBy } from "../core/lists";
import { type Call, type Route, route } from "../core/route";
import {
  accountWith,
  keptMails,
  type LinkedAccount,
  liesIn,
  mailboxOf,
  mailOf,
  type StoredMail,
  threadOf,
} from "./mailbox";

const pageLength = 50;

/**
 * Leaves out the text and HTML, which only the route for a single message adds, and the bytes and
 * waits, which stay on the server. The thread id is worked out anew, since a mail in the trash has
 * another.
 */
function toMessage(account: LinkedAccount, mail: StoredMail): MailMessage {
  const { waits: _, text: _text, html: _html, attachments, ...rest } = mail;
  return {
    ...rest,
    accountId: account.id,
    threadId: threadOf(account, mail),
    attachments: attachments.map(({ id, name, type, size, inline }) => ({ id, name, type, size, inline })),
  };
}

function toSummary(account: LinkedAccount, id: string, mails: readonly StoredMail[]): MailThreadSummary {
  // Relies on the mails being sorted oldest first and on there being at least one: the last gives
  // date and snippet, the first the subject.
  const latest = found(mails.at(-1), "Thread");
  return {
    id,
    accountId: account.id,
    subject: mails[0]?.subject ?? "",
    from: distinctBy(
      mails.flatMap(({ from }) => from),
      ({ email }) => email,
    ).slice(-3),
    date: latest.date,
    snippet: latest.snippet,
    unread: mails.filter(({ read }) => !read).length,
    count: mails.length,
    starred: mails.some(({ starred }) => starred),
    attachments: mails.some(({ attachments }) => attachments.some(({ inline }) => !inline)),
    folders: [...new Set(mails.flatMap(({ folders }) => folders))],
  };
}

/** A thread's place in a list, and where the next page goes on: whatever comes before it meanwhile moves nothing. */
const placeOf = ({ date, accountId, id }: MailThreadSummary) => `${date} ${accountId} ${id}`;

/** The mails that the server keeps of an account by thread, each thread's oldest first. */
function threadsIn(account: LinkedAccount): Map<string, StoredMail[]> {
  // Comparing the dates as text gives their order in time only while all are written in the same
  // ISO form.
  const sorted = keptMails(account).toSorted((one, other) => (one.date < other.date ? -1 : 1));
  const threads = new Map<string, StoredMail[]>();
  for (const mail of sorted) {
    const id = threadOf(account, mail);
    const thread = threads.get(id);
    if (thread) thread.push(mail);
    else threads.set(id, [mail]);
  }
  return threads;
}

export function hasWords({ subject, from, text }: StoredMail, words: string): boolean {
  const senders = from.map(({ name, email }) => `${name} ${email}`);
  // The words must stand together within one field. A name and its address count as one field, the
  // subject and the text as one each.
  return [subject, text, ...senders].some((one) => contains(one, words));
}

function listThreads(account: LinkedAccount, { folder, q, unread }: z.output<typeof MailThreadQuery>) {
  // A thread passes when any of its mails lies in the folder and any of them has the words; these
  // may be two different mails. The summary then covers the whole thread, and unread is judged by
  // it.
  return [...threadsIn(account)]
    .filter(([, mails]) => mails.some((mail) => liesIn(account, mail, folder)))
    .filter(([, mails]) => q === "" || mails.some((mail) => hasWords(mail, q)))
    .map(([id, mails]) => toSummary(account, id, mails))
    .filter((thread) => unread !== "true" || thread.unread > 0);
}

/** Answers that something is not there yet; asking has the server fetch it. */
function notYet(call: Call): Response {
  return call.http.json({}, 202);
}

export const readingRoutes: readonly Route[] = [
  route("GET", "/mail/threads", (call) => {
    const query = call.query(MailThreadQuery);
    const { accounts } = mailboxOf(call.person);
    const threads = accounts
      .filter(({ id }) => query.accountId === undefined || id === query.accountId)
      .flatMap((account) => listThreads(account, query))
      .filter((thread) => !query.cursor || placeOf(thread) < query.cursor)
      .toSorted((one, other) => (placeOf(one) < placeOf(other) ? 1 : -1));
    const page = threads.slice(0, pageLength);
    // 120 threads make pages of 50, 50 and 20, and the last has no cursor. Exactly 50 threads also
    // end with null, so no empty page follows.
    const last = threads.length > pageLength ? page.at(-1) : undefined;
    return call.answer(MailThreadPage, { threads: page, cursor: last ? placeOf(last) : null });
  }),
  route("GET", "/mail/thread", (call) => {
    const { accountId, threadId } = call.query(MailLocation);
    const account = accountWith(call.person, accountId);
    const mails = found(threadsIn(account).get(threadId), "Mail conversation");
    return call.answer(MailThreadMessages, { messages: mails.map((mail) => toMessage(account, mail)) });
  }),
  route("GET", "/mail/messages/:messageId", (call) => {
    const { account, mail } = mailOf(call);
    // With two waits the first two requests get 202 and the third gets the body.
    if (mail.waits > 0) {
      mail.waits--;
      return notYet(call);
    }
    const { text, html } = mail;
    return call.answer(MailMessage, { ...toMessage(account, mail), text, html });
  }),
  route("POST", "/mail/messages/:messageId/retry", (call) => {
    // One wait makes the next request for the body answer 202 and the one after it succeed, as if
    // it were fetched again.
    mailOf(call).mail.waits = 1;
    return call.done();
  }),
  route("GET", "/mail/messages/:messageId/location", (call) => {
    const { account, mail } = mailOf(call);
    return call.answer(MailLocation, { accountId: account.id, threadId: threadOf(account, mail) });
  }),
  route("GET", "/mail/messages/:messageId/attachments/:attachmentId", (call) => {
    const attachment = call.pick(mailOf(call).mail.attachments, "attachmentId");
    if (attachment.waits > 0) {
      attachment.waits--;
      return notYet(call);
    }
    const { prepare } = call.query(z.object({ prepare: z.optional(z.literal("1")) }));
    // With `prepare` the client learns that the file is ready without receiving its bytes. The
    // waits come first, so both kinds of request count them down.
    if (prepare) return call.done();
    const { name: fileName, type: contentType, bytes } = attachment;
    return call.file({ fileName, contentType, bytes }, "attachment");
  }),
  route("GET", "/mail/events", (call) => {
    const { after } = call.query(z.object({ after: z.optional(z.coerce.number()) }));
    const { events } = mailboxOf(call.person);
    // The cursor is a position in the list, so events may only be added at its end. With 3 events,
    // after 2 gives the third; without `after` all are given.
    return call.answer(MailEventList, { cursor: events.length, events: events.slice(after ?? 0) });
  }),
];
