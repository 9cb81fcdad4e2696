import { listAdminSmtpLogs } from "../../api/console/smtp";
import { clockToleranceMs, serverNow } from "../../api/server-clock";
import { doOnce } from "../../api/unanswered";
import type { SmtpLogEntry } from "../../contracts/console/smtp";

/** Has the server send a mail. Where the answer is lost, its own log tells whether that has gone out. */
export async function sendMailOnce(
  mail: Pick<SmtpLogEntry, "kind" | "recipient">,
  send: () => Promise<unknown>,
): Promise<void> {
  const askedAt = serverNow() - clockToleranceMs;
  const isIt = ({ kind, recipient, status, attemptedAt }: SmtpLogEntry) =>
    kind === mail.kind &&
    recipient === mail.recipient &&
    status === "sent" &&
    Date.parse(attemptedAt) >= askedAt;
  await doOnce(send, async () => (await listAdminSmtpLogs()).logs.find(isIt));
}
