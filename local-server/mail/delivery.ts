/*
 * Carries mails between the accounts of the company. Sending a draft puts a copy into the sender's
 * sent folder, delivers the mail to linked accounts and then lets scripted colleagues answer
 * later. The message id ties the copies together: each account has its own mails, so the thread is
 * looked up by that id in each of them.
 */
import { randomUUID } from "node:crypto";
import type { MailDraft } from "../../src/contracts/mail";
import type { Company } from "../core/company";
import { isScripted } from "../core/presence";
import { receiveMail } from "./arrival";
import {
  folderOfKind,
  type LinkedAccount,
  mailboxOf,
  type StoredAttachment,
  type StoredMail,
} from "./mailbox";
import { createMail, type NewMail } from "./new-mail";

/** The thread in which an account already has a mail that went to several people. */
function findThread({ mails }: LinkedAccount, messageId: string | undefined): string | undefined {
  return messageId && mails.find((mail) => mail.messageId === messageId)?.threadId;
}

/** Brings a mail to everybody in the company who has linked one of its addresses. */
export function deliver(company: Company, mail: NewMail, answersTo?: string): void {
  // Both sides are compared in lower case. The loop goes over accounts, not addresses, so an
  // account named in both "to" and "cc" gets the mail once.
  const addresses = [...mail.to, ...(mail.cc ?? [])].map(({ email }) => email.toLowerCase());
  for (const person of company.people.values()) {
    for (const account of mailboxOf(person).accounts) {
      if (!addresses.includes(account.email.toLowerCase())) continue;
      const threadId = findThread(account, answersTo);
      const inbox = folderOfKind(account, "inbox")?.id ?? "INBOX";
      // Each account gets a mail created for it, with the thread found in that account, and the
      // arrival decides whether it is stored or held.
      receiveMail(company, account, createMail({ ...mail, threadId }, inbox));
    }
  }
}

function quote({ from, date, subject, text }: StoredMail): string {
  const sender = from.map(({ name, email }) => `${name} <${email}>`).join(", ");
  return `\n\n---------- 전달된 메일 ----------\n보낸 사람: ${sender}\n날짜: ${date}\n제목: ${subject}\n\n${text}`;
}

/** Sends what a draft holds, as the mail server does when its turn has come. */
export function sendDraft(
  company: Company,
  account: LinkedAccount,
  draft: MailDraft,
  uploads: readonly StoredAttachment[],
): void {
  // A new mail has no source, and neither has a draft whose source is no longer in the account.
  // Both are sent without a thread.
  const source = account.mails.find(({ id }) => id === draft.sourceId);
  const forwarded = draft.mode === "forward" ? source : undefined;
  const mail: NewMail = {
    from: { name: account.owner.displayName, email: account.email },
    to: draft.to,
    cc: draft.cc,
    subject: draft.subject,
    text: draft.text + (forwarded ? quote(forwarded) : ""),
    date: company.now(),
    attachments: [...uploads, ...(forwarded?.attachments ?? [])],
    messageId: `<${randomUUID()}@mail.example>`,
  };
  // A forwarded mail does not join the thread of its source, while an answer stays in it.
  const threadId = forwarded ? undefined : source?.threadId;
  const sent = folderOfKind(account, "sent")?.id ?? "Sent";
  // The sender's own copy is marked as read, so it does not raise the unread count.
  account.mails.push({ ...createMail({ ...mail, threadId }, sent), read: true });
  // The recipients get the message id of the source, not the sender's thread id, to find the
  // thread in their own accounts.
  deliver(company, mail, forwarded ? undefined : source?.messageId);
  letColleaguesAnswer(company, mail);
}

/** Has colleagues who read their mail elsewhere answer after a while. */
function letColleaguesAnswer(company: Company, mail: NewMail): void {
  for (const { email } of mail.to) {
    const colleague = [...company.people.values()].find((person) => person.email === email);
    // Only scripted colleagues without any linked account answer. Those in "cc" do not, as the
    // loop goes over "to" alone.
    if (!colleague || !isScripted(company, colleague) || mailboxOf(colleague).accounts.length > 0) continue;
    // The wait runs in the background, so sending does not take 8 seconds longer.
    company.inBackground(async () => {
      await company.pause(8000);
      // An existing prefix is replaced, not doubled: "Plan" and "RE: Plan" both become "Re: Plan".
      const answer = {
        from: { name: colleague.displayName, email },
        to: [mail.from],
        subject: mail.subject.replace(/^(re: )?/i, "Re: "),
        text: `네, 잘 받았습니다. 확인하고 회신드리겠습니다.\n\n${colleague.displayName} 드림`,
        date: company.now(),
      };
      // The id of the sent mail leads the answer into the thread of the sender's copy. It goes
      // straight to deliver and not through sendDraft, so it sets off no further answers.
      deliver(company, answer, mail.messageId);
    });
  }
}
