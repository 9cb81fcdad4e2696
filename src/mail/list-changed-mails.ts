import type { MailAction, MailMessage } from "../contracts/mail";
import type { Core } from "../core/core";
import { mailState } from "./mail-state";

/** What takes mails to another place in the mailbox, where the person's own answers do not belong. */
const filingActions: readonly MailAction[] = ["archive", "spam", "move"];

/**
 * The mails of a conversation that a change is meant for: the person's own answers stay among the sent ones. `from` is the
 * folder where the person has chosen the conversation.
 */
export function listChangedMails(
  core: Core,
  action: MailAction,
  messages: readonly MailMessage[],
  from: string,
): readonly MailMessage[] {
  if (!filingActions.includes(action)) return messages;
  const { accounts = [] } = mailState.get(core);
  const received = messages.filter(({ accountId, folders }) => {
    const account = accounts.find(({ id }) => id === accountId);
    const kinds = account?.folders.flatMap(({ id, kind }) => (folders.includes(id) ? kind : []));
    // With labels, what people have sent to themselves lies in both.
    return !kinds?.includes("sent") || kinds.includes("inbox");
  });
  // Whoever moves what they have sent means just that.
  const isSentMeant = action === "move" && (from === "sent" || received.length === 0);
  return isSentMeant ? messages : received;
}
