import { mailApi } from "../../api/mail";
import type { MailActionRequest, MailMessage } from "../../contracts/mail";
import type { Core } from "../../core/core";
import { startPolling } from "../../lib/polling";
import { returnToMailList } from "../mailbox/address";
import { keepUnchanged } from "../mailbox/keep-unchanged";
import {
  clearMailFailure,
  mailbox,
  refreshMailbox,
  runMailRequest,
  showMailFailure,
  showMailReport,
} from "../mailbox/mailbox";
import { requestMailAction } from "../request-action";
import { waitForMailOperations } from "../wait-for-operations";

const intervalMs = 8000;

/** Keeps the open conversation fresh, also while nobody sees the page. Returns its end. */
export function followMailThread(core: Core): () => void {
  const load = async (signal: AbortSignal) => {
    const { openThread } = mailbox.get(core);
    if (openThread === undefined) return;
    const { messages } = await mailApi.thread(openThread.accountId, openThread.threadId, signal);
    if (signal.aborted) return;
    mailbox.patch(core, (state) => ({
      messages: keepUnchanged(state.messages, messages, ({ id }) => id),
    }));
    clearMailFailure(core, "thread");
  };
  const onFailure = (failure: unknown) => showMailFailure(core, failure, "thread");
  return startPolling(load, { intervalMs, runsHidden: true, onFailure }).stop;
}

/** The mails of the open conversation that nobody has read. */
function listUnread({ messages = [] }: ReturnType<typeof mailbox.get>): string[] {
  return messages.filter(({ read }) => !read).map(({ id }) => id);
}

/**
 * Marks as read what is open, whenever other mails of it are unread than before: a mail server that refuses is not
 * asked again and again. Returns its end.
 */
export function markOpenMailRead(core: Core): () => void {
  const underWay = new Set<string>();
  const mark = async () => {
    const { openThread } = mailbox.get(core);
    const messageIds = listUnread(mailbox.get(core)).filter((id) => !underWay.has(id));
    if (openThread === undefined || messageIds.length === 0) return;
    for (const id of messageIds) underWay.add(id);
    try {
      const operations = new Set<string>();
      const request = { accountId: openThread.accountId, action: "read", messageIds } as const;
      await requestMailAction(request, (id) => operations.add(id));
      await waitForMailOperations(operations);
      if (operations.size > 0) {
        const text = "읽음 처리가 아직 진행 중입니다. 전송 대기함에서 처리 상태를 확인할 수 있습니다.";
        showMailReport(core, core.t(text));
      }
    } catch (failure) {
      showMailFailure(core, failure, "thread");
    }
    for (const id of messageIds) underWay.delete(id);
    refreshMailbox(core);
  };
  void mark();
  return mailbox.watch(core, (state) => listUnread(state).join(), mark);
}

/** Asks for a change, and shows what has come of it as soon as the mail server has made it. */
async function followChange(core: Core, request: MailActionRequest): Promise<void> {
  const operations = new Set<string>();
  await runMailRequest(core, () => requestMailAction(request, (id) => operations.add(id)));
  try {
    await waitForMailOperations(operations);
  } catch (failure) {
    showMailReport(core, undefined);
    showMailFailure(core, failure);
  }
  refreshMailbox(core);
}

/** Changes every mail of the open conversation. What takes it out of the list leads back there. */
export function changeMailThread(
  core: Core,
  change: Pick<MailActionRequest, "action" | "folder" | "labels">,
): void {
  const { openThread, messages = [] } = mailbox.get(core);
  if (openThread === undefined || messages.length === 0) return;
  const messageIds = messages.map(({ id }) => id);
  void followChange(core, { ...change, accountId: openThread.accountId, messageIds });
  mailbox.patch(core, { isClassifying: false });
  if (["unread", "trash", "archive", "move", "spam"].includes(change.action)) returnToMailList(core);
}

export function trashMail(core: Core, { accountId, id }: MailMessage): void {
  void followChange(core, { accountId, messageIds: [id], action: "trash" });
  returnToMailList(core);
}
