import type { MailAccount, MailMessage } from "../../contracts/mail";
import type { Core } from "../../core/core";
import { mailState } from "../mail-state";
import { mailbox, refreshMailbox, showMailReport, uncoverMail } from "../mailbox/mailbox";
import { continueWriting } from "./continue-writing";
import { createMailDraft, type MailDraftMode } from "./create-mail-draft";
import { takeKeptMail } from "./kept-mails";
import { findUnsavedMailDraft } from "./writings";

/** The account that a new mail is sent from: the chosen one if it can send, else the first that can. */
function findSendingAccount(
  accounts: readonly MailAccount[],
  chosenId: string | undefined,
): MailAccount | undefined {
  const ready = accounts.filter(({ status }) => status === "ready");
  return ready.find(({ id }) => id === chosenId) ?? ready[0];
}

export function writeNewMail(core: Core): void {
  const { draft, choice } = mailbox.get(core);
  const account = findSendingAccount(mailState.get(core).accounts ?? [], choice.accountId);
  if (draft !== undefined || !account) return;
  mailbox.patch(core, { draft: createMailDraft(account.id) });
  uncoverMail(core);
}

/** Begins an answer to the mail, or a mail that passes it on; false while another mail is being written. */
export function answerMail(core: Core, message: MailMessage, mode: MailDraftMode, text?: string): boolean {
  if (mailbox.get(core).draft !== undefined) {
    showMailReport(core, core.t("작성 중인 메일을 저장 후 닫고 다시 선택해 주세요."));
    return false;
  }
  const account = mailState.get(core).accounts?.find(({ id }) => id === message.accountId);
  const draft = createMailDraft(message.accountId, mode, message, account?.email);
  // Like typed text, it is kept from now on.
  if (text !== undefined) continueWriting(draft).change({ text });
  mailbox.patch(core, { draft });
  return true;
}

/** Opens what has not reached the server, as when the mailbox was left too soon. */
export function restoreUnsavedMail(core: Core): void {
  if (mailbox.get(core).draft !== undefined) return;
  const accounts = mailState.get(core).accounts ?? [];
  // What went with an earlier page has yet to be saved, too.
  const kept = takeKeptMail(accounts);
  if (kept !== undefined) continueWriting(kept).change({});
  const draft = findUnsavedMailDraft(accounts);
  if (draft === undefined) return;
  mailbox.patch(core, { draft });
  showMailReport(core, core.t("저장하지 못한 작성 내용을 복원했습니다."));
}

export function leaveComposer(core: Core, wasSent: boolean): void {
  mailbox.patch(core, { draft: undefined });
  if (wasSent) {
    showMailReport(core, core.t("전송 대기함에 등록했습니다. 전송 상태를 확인할 수 있습니다."));
  }
  refreshMailbox(core);
}
