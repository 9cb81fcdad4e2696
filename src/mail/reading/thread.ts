import { mailApi } from "../../api/mail";
import { isGone, isUnanswered } from "../../api/unanswered";
import type { MailAccount, MailAction, MailActionRequest, MailMessage } from "../../contracts/mail";
import type { Core } from "../../core/core";
import type { KnownText } from "../../language/texts";
import { startPolling } from "../../lib/polling";
import { listChangedMails } from "../list-changed-mails";
import { mailErrorText } from "../mail-error-text";
import { returnToMailList } from "../mailbox/address";
import { followMailOperations } from "../mailbox/follow-operations";
import { keepUnchanged } from "../mailbox/keep-unchanged";
import {
  clearMailFailure,
  confirmMailRequest,
  leaveMailFailure,
  type MailboxState,
  mailbox,
  refreshMailbox,
  showLoadFailure,
  showMailReport,
  tellUnmadeChange,
} from "../mailbox/mailbox";
import { requestMailAction } from "../request-action";
import {
  type ChangedThread,
  leavingActions,
  showThreadChange,
  showThreadReading,
} from "../threads/change-threads";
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
      firstIds: state.firstIds ?? new Set(messages.map(({ id }) => id)),
    }));
    clearMailFailure(core, "thread");
  };
  const onFailure = (failure: unknown) => {
    if (isUnanswered(failure)) showMailsReadBefore(core);
    showLoadFailure(core, isGone(failure) ? new Error(gone) : failure, "thread");
  };
  return startPolling(load, { intervalMs, runsHidden: true, onFailure }).stop;
}

/** Without a connection, what was read before can be read again. */
function showMailsReadBefore(core: Core): void {
  const { openThread, messages, bodies } = mailbox.get(core);
  if (openThread === undefined || messages !== undefined) return;
  // Nobody marks them once more: another device may have them kept as unread since.
  const known = bodies.listThread(openThread).map((mail) => ({ ...mail, read: true }));
  if (known.length > 0) mailbox.patch(core, { messages: known });
}

/** Notes that the person has had the words of this mail before their eyes. */
export function noteSeenMail(core: Core, id: string): void {
  mailbox.patch(core, ({ seenIds }) => (seenIds.has(id) ? {} : { seenIds: new Set([...seenIds, id]) }));
}

/** Whether the person knows of a mail in the open conversation: one that has come since may stand out of sight. */
const isKnown = ({ firstIds, seenIds }: MailboxState, id: string) =>
  seenIds.has(id) || (firstIds?.has(id) ?? false);

/** The mails of the open conversation that the person means when they change it. */
const listKnown = (state: MailboxState): MailMessage[] =>
  (state.messages ?? []).filter(({ id, read }) => read || isKnown(state, id));

/** The newest mail that the person knows of: the one that they answer. */
export function findAnsweredMail(state: MailboxState): MailMessage | undefined {
  return state.messages?.findLast(({ id }) => isKnown(state, id));
}

/** What else comes in sight within this time is marked in the same request. */
const gatherMs = 500;

/**
 * Marks what the person sees as read, each mail once: one that they mark as unread again, here or on another device,
 * stays so, and a mail server that refuses is not asked again and again. Returns its end.
 */
export function markSeenMailRead(core: Core, accountId: string): () => void {
  const { openThread } = mailbox.get(core);
  const settled = new Set<string>();
  let messageIds: string[] = [];
  let unread = 0;
  let subject: string | undefined;
  let timer: ReturnType<typeof setTimeout> | undefined;
  const mark = () => {
    clearTimeout(timer);
    timer = undefined;
    if (messageIds.length > 0) {
      const ended = markRead(core, { accountId, action: "read", messageIds }, subject);
      if (openThread) void showThreadReading(core, { accountId, id: openThread.threadId }, { unread, ended });
    }
    messageIds = [];
  };
  const look = () => {
    const { messages, seenIds } = mailbox.get(core);
    if (!messages) return;
    subject = messages[0]?.subject;
    messageIds = messageIds.filter((id) => seenIds.has(id));
    for (const { id, read } of messages) {
      if (settled.has(id) || !(read || seenIds.has(id))) continue;
      settled.add(id);
      if (!read) messageIds.push(id);
    }
    unread = messages.filter(({ id }) => !settled.has(id)).length;
    if (messageIds.length > 0) timer ??= setTimeout(mark, gatherMs);
  };
  look();
  const ends = [
    mailbox.watch(core, ({ messages }) => messages, look),
    mailbox.watch(core, ({ seenIds }) => seenIds, look),
  ];
  return () => {
    for (const end of ends) end();
    mark();
  };
}

const findOpenSubject = ({ messages }: MailboxState) => messages?.[0]?.subject;

/** Says that a change was not made, and which conversation that is about: the person may be at the next one by then. */
function tellUnchanged(core: Core, subject: string | undefined, failure: unknown, retry: () => void): void {
  const text = mailErrorText(failure, core.language);
  tellUnmadeChange(core, subject ? `${subject} · ${text}` : text, retry);
}

/** Returns whether nothing has failed. */
async function markRead(
  core: Core,
  request: MailActionRequest,
  subject: string | undefined,
): Promise<boolean> {
  try {
    const operations = new Set<string>();
    await requestMailAction(request, (id) => operations.add(id));
    await waitForMailOperations(operations);
    if (operations.size > 0) {
      const text = "읽음 처리가 아직 진행 중입니다. 전송 대기함에서 처리 상태를 확인할 수 있습니다.";
      showMailReport(core, core.t(text));
    }
    return true;
  } catch (failure) {
    tellUnchanged(core, subject, failure, () => void markRead(core, request, subject));
    return false;
  } finally {
    refreshMailbox(core);
  }
}

/**
 * Asks for changes, and shows what has come of them as soon as the mail server has made them. Until then the list shows what
 * becomes of the conversation, if its mails are `changed` all together.
 */
async function followChange(
  core: Core,
  subject: string | undefined,
  listRequests: () => MailActionRequest[] | Promise<MailActionRequest[]>,
  changed?: { thread: ChangedThread; action: MailAction },
): Promise<void> {
  const retry = () => void followChange(core, subject, listRequests, changed);
  const ended = requestChange(core, listRequests, (failure) => tellUnchanged(core, subject, failure, retry));
  if (changed) await showThreadChange(core, [changed.thread], changed.action, ended);
}

async function requestChange(
  core: Core,
  listRequests: () => MailActionRequest[] | Promise<MailActionRequest[]>,
  tellFailure: (failure: unknown) => void,
): Promise<boolean> {
  const operations = new Set<string>();
  leaveMailFailure(core);
  try {
    for (const request of await listRequests()) {
      await requestMailAction(request, (id) => operations.add(id));
    }
  } catch (failure) {
    showMailReport(core, undefined);
    tellFailure(failure);
    refreshMailbox(core);
    return false;
  }
  confirmMailRequest(core, operations.size > 0 ? undefined : "이미 요청한 상태입니다.");
  return operations.size === 0 || followMailOperations(core, operations, tellFailure);
}

/**
 * Changes every mail of the open conversation, but none that has come unseen meanwhile. What takes it out of the list leads
 * back there.
 */
export function changeMailThread(core: Core, change: Pick<MailActionRequest, "action" | "folder">): void {
  const state = mailbox.get(core);
  const { openThread, messages = [] } = state;
  if (openThread === undefined || messages.length === 0) return;
  const meant = listChangedMails(core, change.action, listKnown(state), state.choice.folder);
  const messageIds = meant.map(({ id }) => id);
  // Nothing of what has been seen just now is marked as read after that.
  if (change.action === "unread") mailbox.patch(core, { seenIds: new Set() });
  const { accountId, threadId: id } = openThread;
  const requests = messageIds.length > 0 ? [{ ...change, accountId, messageIds }] : [];
  void followChange(core, findOpenSubject(state), () => requests, {
    thread: { accountId, id, count: messages.length },
    action: change.action,
  });
  mailbox.patch(core, { isClassifying: false });
  if (change.action === "unread" || leavingActions.includes(change.action)) returnToMailList(core);
}

/**
 * Puts labels on all mails of the open conversation, and takes others off, but not on those that have come unseen meanwhile.
 * Whatever else they bear by then stays, also what another device has put there.
 */
export function changeMailLabels(
  core: Core,
  account: MailAccount,
  changes: ReadonlyMap<string, boolean>,
): void {
  const state = mailbox.get(core);
  const { openThread } = state;
  if (openThread === undefined) return;
  const known = new Set(listKnown(state).map(({ id }) => id));
  void followChange(core, findOpenSubject(state), async () => {
    const { messages } = await mailApi.thread(openThread.accountId, openThread.threadId);
    const meant = messages.filter(({ id }) => known.has(id));
    return listLabelRequests(account, meant, changes);
  });
  mailbox.patch(core, { isClassifying: false });
}

export function trashMail(core: Core, { accountId, id, threadId, subject }: MailMessage): void {
  const action = "trash";
  const isOnly = mailbox.get(core).messages?.length === 1;
  void followChange(
    core,
    subject,
    () => [{ accountId, messageIds: [id], action }],
    isOnly ? { thread: { accountId, id: threadId, count: 1 }, action } : undefined,
  );
  returnToMailList(core);
}
