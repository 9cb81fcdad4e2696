import type { MailAccountList } from "../contracts/mail";
import type { Core } from "../core/core";
import { FeatureState } from "../core/feature-state";

interface MailState extends Omit<MailAccountList, "accounts"> {
  /** Absent until the server has told of them. */
  accounts: MailAccountList["accounts"] | undefined;
  /** The latest arrival that the page knows of; null before its first look. */
  arrivalCursor: number | null;
  /** What has become of the last mail that was sent here. */
  lastSending: { readonly isSent: boolean } | undefined;
}

// People have the same mail in all of their teams, so this outlives the change from one to another.
const known = new Map<string, MailState>();

/** What the page knows of the person's mail, whether or not the mailbox is open. */
export const mailState = new FeatureState<MailState>(
  ({ accountKey }) =>
    known.get(accountKey) ?? {
      accounts: undefined,
      googleAvailable: false,
      unread: 0,
      arrivalCursor: null,
      lastSending: undefined,
    },
);

export function noteMail(core: Core, change: Partial<MailState>): void {
  mailState.patch(core, change);
  known.set(core.accountKey, mailState.get(core));
}

export function forgetMail({ accountKey }: Core): void {
  known.delete(accountKey);
}
