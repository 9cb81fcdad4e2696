import { mailApi } from "../../api/mail";
import type { MailDraft, MailOperation } from "../../contracts/mail";

/** How mails like this one were sent since then, on whichever device; what has failed does not count. */
export async function findSendings(
  { accountId, subject }: MailDraft,
  since: string,
): Promise<readonly MailOperation[]> {
  const { operations } = await mailApi.operations();
  return operations.filter(
    (one) =>
      one.type === "send" &&
      one.status !== "failed" &&
      one.accountId === accountId &&
      one.subject?.trim() === subject.trim() &&
      Date.parse(one.createdAt) >= Date.parse(since),
  );
}
