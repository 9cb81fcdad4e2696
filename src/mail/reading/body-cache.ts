import type { MailMessage } from "../../contracts/mail";
import type { MailThreadId } from "../mailbox/mailbox";

const maxEntries = 50;
const maxCharacters = 8_000_000;
const maxAgeMs = 365 * 86_400_000;

const lengthOf = ({ text, html }: MailMessage) => (text?.length ?? 0) + (html?.length ?? 0);

/** The mails that were read lately, with their bodies: opened once more, one shows at once. */
export class MailBodyCache {
  /** The one stored last stands last. */
  private readonly mails = new Map<string, MailMessage>();

  get(id: string): MailMessage | undefined {
    return this.mails.get(id);
  }

  /** Those of a conversation, the oldest first. */
  listThread({ accountId, threadId }: MailThreadId): MailMessage[] {
    return [...this.mails.values()]
      .filter((mail) => mail.accountId === accountId && mail.threadId === threadId)
      .toSorted((one, other) => Date.parse(one.date) - Date.parse(other.date));
  }

  /** Keeps a mail, and lets the oldest go when there are too many; the newest stays however long it is. */
  store(mail: MailMessage): void {
    this.mails.delete(mail.id);
    this.mails.set(mail.id, mail);
    let characters = [...this.mails.values()].reduce((sum, one) => sum + lengthOf(one), 0);
    for (const [id, oldest] of this.mails) {
      if (this.mails.size === 1 || (characters <= maxCharacters && this.mails.size <= maxEntries)) return;
      this.mails.delete(id);
      characters -= lengthOf(oldest);
    }
  }

  remove(id: string): void {
    this.mails.delete(id);
  }

  /** Forgets what the server no longer keeps either. */
  keepOnly(accountIds: ReadonlySet<string>): void {
    const oldest = Date.now() - maxAgeMs;
    for (const { id, accountId, date } of this.mails.values()) {
      if (!accountIds.has(accountId) || Date.parse(date) < oldest) this.mails.delete(id);
    }
  }
}
