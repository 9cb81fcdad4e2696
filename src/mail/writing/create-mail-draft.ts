import { serverNow } from "../../api/server-clock";
import {
  type MailAddress,
  type MailDraft,
  type MailMessage,
  MailRecipient,
  maxMailRecipients,
  maxMailSubjectLength,
} from "../../contracts/mail";
import { truncateText } from "../../lib/message-text";
import { createUuidV4 } from "../../lib/uuid";

export type MailDraftMode = MailDraft["mode"];

/** What an answer or a forwarded copy takes over from the mail that it is made of. */
type MailSource = Pick<MailMessage, "id" | "subject" | "from" | "to" | "cc" | "replyTo">;

/** Those of the addresses that can be written to, each once and without those to leave out. */
function pickRecipients(addresses: readonly MailAddress[], leftOut: readonly string[]): MailRecipient[] {
  const seen = new Set(leftOut.map((email) => email.toLowerCase()));
  return addresses.flatMap(({ name, email }) => {
    // Whoever has a name that no mail of ours could bear is reached without it.
    const data = [name, ""].map((one) => MailRecipient.safeParse({ name: one, email }).data).find(Boolean);
    const key = data?.email.toLowerCase();
    if (data === undefined || key === undefined || seen.has(key)) return [];
    seen.add(key);
    return data;
  });
}

/** Whoever answers a mail of their own goes on writing to those who got it. */
function findAnswered({ from, to, replyTo }: MailSource, ownEmail: string): MailRecipient[] {
  const senders = replyTo.length > 0 ? replyTo : from;
  const isOwn =
    senders.length > 0 && senders.every(({ email }) => email.toLowerCase() === ownEmail.toLowerCase());
  return pickRecipients(isOwn ? to : senders, [ownEmail]);
}

/** Strangers write subjects that no mail of ours could bear: too long, or of several lines. */
function buildSubject(mode: MailDraftMode, sourceSubject: string): string {
  const subject = sourceSubject.replace(/[\r\n\0]+/g, " ");
  const isAnswered = mode !== "forward" && /^re:/i.test(subject);
  const start = mode === "forward" ? "Fwd: " : "Re: ";
  return truncateText(isAnswered ? subject : start + subject, maxMailSubjectLength);
}

/** A mail to begin with, addressed to whom it answers. `ownEmail` is that of the account that it is sent from. */
export function createMailDraft(
  accountId: string,
  mode: MailDraftMode = "new",
  source?: MailSource,
  ownEmail = "",
): MailDraft {
  const isAnswer = mode === "reply" || mode === "reply-all";
  const to = isAnswer && source ? findAnswered(source, ownEmail) : [];
  const others = mode === "reply-all" && source ? [...source.to, ...source.cc] : [];
  const cc = pickRecipients(others, [ownEmail, ...to.map(({ email }) => email)]);
  return {
    id: createUuidV4(),
    accountId,
    revision: 0,
    mode,
    sourceId: source?.id ?? null,
    // Whom one list has no room for stands in the other.
    to: [...to, ...cc.slice(maxMailRecipients)],
    cc: cc.slice(0, maxMailRecipients),
    subject: source ? buildSubject(mode, source.subject) : "",
    text: "",
    attachmentIds: [],
    updatedAt: new Date(serverNow()).toISOString(),
  };
}
