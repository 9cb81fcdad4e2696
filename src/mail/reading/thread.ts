import { mailApi } from "../../api/mail";
import { isGone } from "../../api/unanswered";
import type { MailAccount, MailActionRequest, MailMessage } from "../../contracts/mail";
import type { Core } from "../../core/core";
import type { KnownText } from "../../language/texts";
import { startPolling } from "../../lib/polling";
import { listChangedMails } from "../list-changed-mails";
import { returnToMailList } from "../mailbox/address";
import { keepUnchanged } from "../mailbox/keep-unchanged";
import {
  clearMailFailure,
  confirmMailRequest,
  type MailboxState,
  mailbox,
  refreshMailbox,
  showLoadFailure,
  showMailFailure,
  showMailReport,
} from "../mailbox/mailbox";
import { requestMailAction } from "../request-action";
import { waitForMailOperations } from "../wait-for-operations";
import { listLabelRequests } from "./list-label-requests";

const intervalMs = 8000;
const gone: KnownText = "이 대화는 다른 편지함으로 옮겼거나 삭제했습니다.";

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
  const onFailure = (failure: unknown) =>
    showLoadFailure(core, isGone(failure) ? new Error(gone) : failure, "thread");
  return startPolling(load, { intervalMs, runsHidden: true, onFailure }).stop;
}

/** Notes that the person has had these mails of the open conversation before their eyes. */
export function noteSeenMails(core: Core, ids: readonly string[]): void {
  mailbox.patch(core, ({ seenIds }) =>
    ids.every((id) => seenIds.has(id)) ? {} : { seenIds: new Set([...seenIds, ...ids]) },
  );
}

/** The newest mail that the person has seen: the one that they answer. */
export function findAnsweredMail({ messages, seenIds }: MailboxState): MailMessage | undefined {
  return messages?.findLast(({ id }) => seenIds.has(id));
}

/** The mails of the open conversation that count as read from now on. */
function listUnread({ messages = [], seenIds }: MailboxState): string[] {
  return messages.filter(({ id, read }) => !read && seenIds.has(id)).map(({ id }) => id);
}

/**
 * Marks what the person sees as read, each mail once: one that they mark as unread again, here or on another device,
 * stays so, and a mail server that refuses is not asked again and again. Returns its end.
 */
export function markSeenMailRead(core: Core): () => void {
  const marked = new Set<string>();
  const mark = async () => {
    const { openThread } = mailbox.get(core);
    const messageIds = listUnread(mailbox.get(core)).filter((id) => !marked.has(id));
    if (openThread === undefined || messageIds.length === 0) return;
    for (const id of messageIds) marked.add(id);
    await markRead(core, { accountId: openThread.accountId, action: "read", messageIds });
  };
  void mark();
  return mailbox.watch(core, (state) => listUnread(state).join(), mark);
}

async function markRead(core: Core, request: MailActionRequest): Promise<void> {
  try {
    const operations = new Set<string>();
    await requestMailAction(request, (id) => operations.add(id));
    await waitForMailOperations(operations);
    if (operations.size > 0) {
      const text = "읽음 처리가 아직 진행 중입니다. 전송 대기함에서 처리 상태를 확인할 수 있습니다.";
      showMailReport(core, core.t(text));
    }
  } catch (failure) {
    showMailFailure(core, failure, () => void markRead(core, request));
  }
  refreshMailbox(core);
}

/** Asks for changes, and shows what has come of them as soon as the mail server has made them. */
async function followChange(
  core: Core,
  listRequests: () => MailActionRequest[] | Promise<MailActionRequest[]>,
): Promise<void> {
  const operations = new Set<string>();
  clearMailFailure(core);
  try {
    for (const request of await listRequests()) {
      await requestMailAction(request, (id) => operations.add(id));
    }
    confirmMailRequest(core, operations.size > 0 ? undefined : "이미 요청한 상태입니다.");
    if (operations.size === 0) return;
    const { report } = mailbox.get(core);
    await waitForMailOperations(operations);
    if (operations.size === 0 && mailbox.get(core).report === report) showMailReport(core, undefined);
  } catch (failure) {
    showMailReport(core, undefined);
    showMailFailure(core, failure, () => void followChange(core, listRequests));
  }
  refreshMailbox(core);
}

/** Changes every mail of the open conversation. What takes it out of the list leads back there. */
export function changeMailThread(core: Core, change: Pick<MailActionRequest, "action" | "folder">): void {
  const { openThread, messages = [] } = mailbox.get(core);
  if (openThread === undefined || messages.length === 0) return;
  const messageIds = listChangedMails(core, change.action, messages).map(({ id }) => id);
  const request = { ...change, accountId: openThread.accountId, messageIds };
  void followChange(core, () => (messageIds.length > 0 ? [request] : []));
  mailbox.patch(core, { isClassifying: false });
  if (["unread", "trash", "archive", "move", "spam"].includes(change.action)) returnToMailList(core);
}

/**
 * Puts labels on all mails of the open conversation, and takes others off. Whatever else they bear by then stays, also
 * what another device has put there.
 */
export function changeMailLabels(
  core: Core,
  account: MailAccount,
  changes: ReadonlyMap<string, boolean>,
): void {
  const { openThread } = mailbox.get(core);
  if (openThread === undefined) return;
  void followChange(core, async () => {
    const { messages } = await mailApi.thread(openThread.accountId, openThread.threadId);
    return listLabelRequests(account, messages, changes);
  });
  mailbox.patch(core, { isClassifying: false });
}

export function trashMail(core: Core, { accountId, id }: MailMessage): void {
  void followChange(core, () => [{ accountId, messageIds: [id], action: "trash" }]);
  returnToMailList(core);
}
