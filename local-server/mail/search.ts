/*
 * Searches the kept mails of all the person's accounts, leaving out trash and spam. Each mail that
 * has the words becomes a hit of its own, not its thread, and the hits of all accounts are sorted
 * newest first before a page is cut.
 */
import { type MailSearchHit, MailSearchPage, MailSearchRequest } from "../../src/contracts/mail-search";
import { contains, cutPage } from "../core/lists";
import { type Route, route } from "../core/route";
import { keptMails, type LinkedAccount, liesIn, mailboxOf, type StoredMail } from "./mailbox";
import { hasWords } from "./reading";

const pageLength = 20;
const excerptLength = 200;

function cutExcerpt({ text, snippet }: StoredMail, words: string): string {
  // Gives -1 when the words stand only in the subject or the sender, and then the snippet serves.
  const place = text.toLocaleLowerCase().indexOf(words.toLocaleLowerCase());
  if (place === -1) return snippet;
  // Words at 100 start the excerpt at 60 with an ellipsis before it; words at 10 start it at 0
  // without one.
  const start = Math.max(0, place - 40);
  return `${start > 0 ? "…" : ""}${text.slice(start, start + excerptLength)}`;
}

function toHit(account: LinkedAccount, mail: StoredMail, words: string): MailSearchHit {
  return {
    id: mail.id,
    accountId: account.id,
    accountEmail: account.email,
    subject: mail.subject,
    from: mail.from,
    date: mail.date,
    excerpt: cutExcerpt(mail, words),
    attachments: mail.attachments.length > 0,
  };
}

export const searchRoutes: readonly Route[] = [
  route("POST", "/search/mail", async (call) => {
    const { q, author = "", after, cursor } = await call.body(MailSearchRequest);
    const hits = mailboxOf(call.person)
      .accounts.flatMap((account) =>
        keptMails(account)
          .filter((mail) => liesIn(account, mail, "all") && hasWords(mail, q))
          .filter(({ from }) => from.some(({ name, email }) => contains(`${name} ${email}`, author)))
          .filter(({ date }) => after === undefined || new Date(date) > after)
          .map((mail) => toHit(account, mail, q)),
      )
      .toSorted((one, other) => (one.date < other.date ? 1 : -1));
    const { page, nextCursor } = cutPage(hits, { cursor: Number(cursor ?? 0), limit: pageLength });
    return call.answer(MailSearchPage, { results: page, nextCursor });
  }),
];
