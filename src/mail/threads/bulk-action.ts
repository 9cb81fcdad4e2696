/*
 * Applies one action to whole conversations and tells the outcome through the shared mailbox
 * state. The mails of each thread are fetched first and sorted by account, then requested account
 * by account, and last comes the wait for the resulting operations. One set of operation ids and
 * one count run through these steps, and the closing report is made from them. A failure is shown
 * and answered with false rather than thrown.
 */
import { mailApi } from "../../api/mail";
import type { MailAction, MailActionRequest, MailMessage, MailThreadSummary } from "../../contracts/mail";
import type { Core } from "../../core/core";
import { countOf } from "../../language/count-of";
import { mailErrorText } from "../mail-error-text";
import { clearMailFailure, mailbox, refreshMailbox, showMailReport } from "../mailbox/mailbox";
import { requestMailAction } from "../request-action";
import { waitForMailOperations } from "../wait-for-operations";

/** Whether a mail is as the action would make it. */
function isDone(action: MailAction, { read, starred }: MailMessage): boolean {
  if (action === "read") return read;
  if (action === "unread") return !read;
  if (action === "star") return starred;
  // Moving, deleting and labelling end here with false, so their mails are not skipped as done.
  return action === "unstar" && !starred;
}

/** The mails to change, by account. */
async function collectMails(
  core: Core,
  threads: readonly MailThreadSummary[],
  action: MailAction,
): Promise<Map<string, Set<string>>> {
  const wanted = new Map<string, Set<string>>();
  for (const { accountId, id } of threads) {
    const { messages } = await mailApi.thread(accountId, id);
    // One stray mail stops the whole action, and since reading ends before the first request,
    // nothing has been changed by then.
    if (messages.some((mail) => mail.accountId !== accountId || mail.threadId !== id)) {
      throw new Error(core.t("메일 계정 정보를 확인할 수 없습니다. 목록을 새로고침해 주세요."));
    }
    for (const mail of messages) {
      if (isDone(action, mail)) continue;
      const ids = wanted.get(accountId) ?? new Set();
      // Set.add returns the set itself, so a mail met twice is asked for once.
      wanted.set(accountId, ids.add(mail.id));
    }
  }
  return wanted;
}

/**
 * Changes every mail of these threads and waits until the mail servers have done it. `target` is the folder to move
 * them to, or the label to add. Says above the mailbox how it goes, and returns whether it succeeded.
 */
export async function applyBulkMailAction(
  core: Core,
  threads: readonly MailThreadSummary[],
  action: MailAction,
  target?: string,
): Promise<boolean> {
  const { t } = core;
  clearMailFailure(core);
  showMailReport(core, undefined);
  const operations = new Set<string>();
  let requested = 0;
  let isWaiting = false;
  try {
    for (const [accountId, ids] of await collectMails(core, threads, action)) {
      const request: MailActionRequest = {
        accountId,
        action,
        messageIds: [...ids],
        ...(action === "move" && { folder: target }),
        ...(action === "add-labels" && target !== undefined && { labels: [target] }),
      };
      // Adds up while the requests go out, so the count holds even if a later one fails: 200 taken
      // on and then an error leaves 200.
      await requestMailAction(request, (operationId, count) => {
        operations.add(operationId);
        requested += count;
      });
    }
    if (operations.size > 0) {
      isWaiting = true;
      const working = `${requested}통을 메일 서버에 반영하고 있습니다…`;
      showMailReport(core, t(working, `Changing ${countOf(requested, "mail")} on the mail server…`));
      await waitForMailOperations(operations);
    }
    // The wait has to take finished ids out of the set; whatever is left counts as still under
    // way, and the result is true all the same.
    showMailReport(core, describeEnd(core, requested, operations.size > 0));
    return true;
  } catch (failure) {
    const text = mailErrorText(failure, core.language);
    const part = isWaiting
      ? t(
          `${requested}통은 요청을 등록했습니다. 메일 서버 처리 결과: `,
          `${countOf(requested, "mail")} taken on. The mail server says: `,
        )
      : t(
          `${requested}통은 요청을 등록했습니다. 나머지 작업: `,
          `${countOf(requested, "mail")} taken on. As for the rest: `,
        );
    showMailReport(core, undefined);
    // The count is put before the error only if something was taken on.
    mailbox.patch(core, { error: requested > 0 ? part + text : text, errorSource: undefined });
    return false;
  } finally {
    // Runs after success and failure alike, as part of the change may have reached the server.
    refreshMailbox(core);
  }
}

function describeEnd({ t }: Core, requested: number, isUnfinished: boolean): string {
  if (isUnfinished) {
    return t(
      `${requested}통의 작업이 아직 처리 중입니다. 전송 대기함에서 처리 상태를 확인할 수 있습니다.`,
      `The change of ${countOf(requested, "mail")} is still under way. The outbox shows how far it is.`,
    );
  }
  return requested > 0
    ? t(
        `${requested}통의 작업을 메일 서버에 반영했습니다.`,
        `The mail server has changed ${countOf(requested, "mail")}.`,
      )
    : t("이미 요청한 상태입니다.");
}
