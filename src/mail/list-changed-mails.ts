import type { MailAction, MailMessage } from "../contracts/mail";
import type { Core } from "../core/core";
import { mailState } from "./mail-state";

/** The mails of a conversation that a change is meant for: the person's own answers stay among the sent ones. */
export function listChangedMails(
  core: Core,
  action: MailAction,
  messages: readonly MailMessage[],
): readonly MailMessage[] {
  if (action !== "archive" && action !== "spam") return messages;
  const { accounts = [] } = mailState.get(core);
  return messages.filter(({ accountId, folders }) => {
    const account = accounts.find(({ id }) => id === accountId);
    const kinds = account?.folders.flatMap(({ id, kind }) => (folders.includes(id) ? kind : []));
    // With labels, what people have sent to themselves lies in both.
    return !kinds?.includes("sent") || kinds.includes("inbox");
  });
}
