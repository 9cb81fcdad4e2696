/*
 * Turns a letter of the seed into stored mails. The keys of people become addresses and the folder
 * is found or made; then the mails are created from the oldest to the newest, three hours apart,
 * and pushed to the account in that order. The first mail starts the thread, and the later ones
 * take over its id.
 */
import { filesUnderLabels, type MailAddress } from "../../../src/contracts/mail";
import type { Company } from "../../core/company";
import { readSeedFile } from "../../seed/files";
import { addFolder, type LinkedAccount } from "../mailbox";
import { createAttachment, createMail } from "../new-mail";
import { designs } from "./designs";
import { type Letter, outsiders } from "./letters";

const hour = 3_600_000;

/** Whom a letter names: the owner of the account, somebody from outside, or a colleague. */
function findAddress(company: Company, { owner, email }: LinkedAccount, key: string): MailAddress {
  if (key === "me") return { name: owner.displayName, email };
  const outsider = Object.entries(outsiders).find(([name]) => name === key)?.[1];
  if (outsider) return outsider;
  const colleague = company.personNamed(key);
  return { name: colleague.displayName, email: colleague.email };
}

/** The folders of a path, each made when it is first needed. */
function findFolder(account: LinkedAccount, name: string): string {
  // A folder matches by id or by name, so a second letter with the same `in` reuses the folder
  // that the first one made.
  const isNamed = (one: { id: string; name: string }) => [one.id, one.name].includes(name);
  return (account.folders.find(isNamed) ?? addFolder(account, name)).id;
}

/** Puts a whole conversation into an account; `end` is when its last mail came. */
export function writeLetter(company: Company, account: LinkedAccount, letter: Letter, end: number): void {
  const { mails, subject, cc, files = [], unread = 0, starred = false, design } = letter;
  const hasLabels = filesUnderLabels[account.provider];
  const folder = letter.in === undefined ? undefined : findFolder(account, letter.in);
  const inbox = folder !== undefined && !hasLabels ? folder : "INBOX";
  const writer = findAddress(company, account, letter.from);
  const me = findAddress(company, account, "me");
  let threadId: string | undefined;
  mails.forEach((line, index) => {
    // Splits "me: 확인했습니다." into the key "me" and the text. Without such a start the key is
    // undefined and the letter's writer is the sender. The s flag lets the text run over line
    // breaks; without it a mail of several lines would not match and would end up empty.
    const [, key, text = ""] = /^(?:(\w+): )?(.*)$/s.exec(line) ?? [];
    const from = key === undefined ? writer : findAddress(company, account, key);
    const isOwn = from.email === me.email;
    const isFirst = index === 0;
    const mail = createMail(
      {
        from,
        to: [isOwn ? writer : me],
        cc: cc && cc !== key ? [findAddress(company, account, cc)] : [],
        subject: isFirst || subject === "" ? subject : `Re: ${subject.replace(/^Re: /, "")}`,
        text,
        html: design ? designs[design]({ sender: from.name, subject, text }) : null,
        date: new Date(end - (mails.length - 1 - index) * 3 * hour).toISOString(),
        threadId,
        attachments: isFirst ? files.map((file) => createAttachment(readSeedFile(file), 2)) : [],
      },
      isOwn ? (hasLabels ? "SENT" : "Sent") : inbox,
    );
    // With labels the mail stays in the inbox and gets the folder in addition. Own mails stay
    // under "SENT" alone.
    if (hasLabels && folder !== undefined && !isOwn) mail.folders.push(folder);
    // With three mails and two unread, index 0 is read and 1 and 2 are not. Own mails are read in
    // any case.
    account.mails.push({ ...mail, read: isOwn || index < mails.length - unread, starred });
    threadId = mail.threadId;
  });
}
