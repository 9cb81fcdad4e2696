import { mailApi } from "../../api/mail";
import type { MailDraft, MailOperation } from "../../contracts/mail";

/** Which drafts this page has sent, by their operations. */
const sentDrafts = new Map<string, string>();

export function noteSentDraft(operationId: string, draftId: string): void {
  sentDrafts.set(operationId, draftId);
}

/** How mails like this one were sent since then, on whichever device; what has failed does not count. */
export async function findSendings(
  { id: draftId, accountId, subject }: MailDraft,
  since: string,
): Promise<readonly MailOperation[]> {
  const { operations } = await mailApi.operations();
  return operations.filter(
    (one) =>
      one.type === "send" &&
      one.status !== "failed" &&
      one.accountId === accountId &&
      // Two answers in one conversation have the same subject.
      (sentDrafts.get(one.id) ?? draftId) === draftId &&
      one.subject?.trim() === subject.trim() &&
      Date.parse(one.createdAt) >= Date.parse(since),
  );
}
