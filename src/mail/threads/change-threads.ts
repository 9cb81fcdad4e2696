import { mailApi } from "../../api/mail";
import { isGone } from "../../api/unanswered";
import type { MailAction, MailActionRequest, MailMessage, MailThreadSummary } from "../../contracts/mail";
import type { Core } from "../../core/core";
import { FeatureState } from "../../core/feature-state";
import { countOf } from "../../language/count-of";
import { listChangedMails } from "../list-changed-mails";
import { mailErrorText } from "../mail-error-text";
import { threadKey } from "../mailbox/list";
import {
  leaveMailFailure,
  mailbox,
  refreshMailbox,
  showMailReport,
  tellUnmadeChange,
} from "../mailbox/mailbox";
import { requestMailAction } from "../request-action";
import { waitForMailOperations } from "../wait-for-operations";

/** A change that the mail server has yet to make. */
interface ThreadChange {
  /** What the thread will be like. */
  readonly expected: Partial<Pick<MailThreadSummary, "starred" | "unread">>;
  /** The folder that it is on its way out of: where it goes, it is there as any other. */
  readonly leaves: string | undefined;
  readonly ended: Promise<boolean>;
}

/** What somebody has read of a thread, which the mail server has yet to hear. */
interface ThreadReading {
  /** So many of its mails stay unread. */
  readonly unread: number;
  readonly ended: Promise<boolean>;
}

interface ThreadChanges {
  byThread: ReadonlyMap<string, ThreadChange>;
  readings: ReadonlyMap<string, ThreadReading>;
}

/** What is under way, by thread: the list shows it at once, and stays in use meanwhile. */
export const threadChanges = new FeatureState<ThreadChanges>(() => ({
  byThread: new Map(),
  readings: new Map(),
}));

/** What takes a conversation out of the folder in which it is listed. */
export const leavingActions: readonly MailAction[] = [
  "archive",
  "trash",
  "restore",
  "spam",
  "not-spam",
  "move",
];

/** What leaves one of these is listed there no longer; elsewhere that depends on the mail server. */
const emptiedFolders: ReadonlySet<string> = new Set(["inbox", "spam", "trash"]);

/** A conversation with as many mails as it has. */
export type ChangedThread = Pick<MailThreadSummary, "accountId" | "id" | "count">;

function describeExpected(action: MailAction, { count }: ChangedThread): ThreadChange["expected"] {
  if (action === "star" || action === "unstar") return { starred: action === "star" };
  if (action === "read" || action === "unread") return { unread: action === "read" ? 0 : count };
  return {};
}

/** Has the list show what becomes of these threads from now until the change has ended. Returns whether it succeeded. */
export async function showThreadChange(
  core: Core,
  threads: readonly ChangedThread[],
  action: MailAction,
  ended: Promise<boolean>,
): Promise<boolean> {
  const leaves = leavingActions.includes(action) ? mailbox.get(core).choice.folder : undefined;
  const { byThread } = threadChanges.get(core);
  const changes = new Map(
    threads.map((thread) => {
      const key = threadKey(thread);
      // What was asked for before and is still under way shows, too.
      const expected = { ...byThread.get(key)?.expected, ...describeExpected(action, thread) };
      return [key, { expected, leaves, ended }];
    }),
  );
  threadChanges.patch(core, { byThread: new Map([...byThread, ...changes]) });

  const hasSucceeded = await ended;
  // The next look at the list brings it, too, but takes a moment.
  const take = (thread: MailThreadSummary, folder: string) => {
    const change = changes.get(threadKey(thread));
    if (change?.leaves === folder && emptiedFolders.has(folder)) return [];
    return change ? { ...thread, ...change.expected } : thread;
  };
  if (hasSucceeded) {
    mailbox.patch(core, ({ threads, choice }) => ({
      threads: threads?.flatMap((thread) => take(thread, choice.folder)),
    }));
  }
  threadChanges.patch(core, (state) => ({
    byThread: new Map([...state.byThread].filter(([key, change]) => changes.get(key) !== change)),
  }));
  return hasSucceeded;
}

/** Has the list show a thread as somebody has just read it, until the mail server has heard of that. */
export async function showThreadReading(
  core: Core,
  thread: Pick<MailThreadSummary, "accountId" | "id">,
  reading: ThreadReading,
): Promise<void> {
  const key = threadKey(thread);
  threadChanges.patch(core, ({ readings }) => ({ readings: new Map(readings).set(key, reading) }));
  const hasSucceeded = await reading.ended;
  // More of it has been read since.
  if (threadChanges.get(core).readings.get(key) !== reading) return;
  const { unread } = reading;
  if (hasSucceeded) {
    mailbox.patch(core, ({ threads }) => ({
      threads: threads?.map((one) => (threadKey(one) === key ? { ...one, unread } : one)),
    }));
  }
  threadChanges.patch(core, ({ readings }) => ({
    readings: new Map([...readings].filter(([, one]) => one !== reading)),
  }));
}

/**
 * Changes every mail of these threads, after what is under way for them already. `target` is the folder to move them to,
 * or the label to add. Says above the mailbox how it goes, and returns whether it succeeded.
 */
export function changeThreads(
  core: Core,
  threads: readonly MailThreadSummary[],
  action: MailAction,
  target?: string,
  from = mailbox.get(core).choice.folder,
): Promise<boolean> {
  // Not when its turn comes: what went before it may have failed only then.
  leaveMailFailure(core);
  showMailReport(core, undefined);
  const { byThread, readings } = threadChanges.get(core);
  const earlier = threads
    .map(threadKey)
    .flatMap((key) => [byThread.get(key)?.ended, readings.get(key)?.ended]);
  const ended = Promise.all(earlier).then(() => requestChange(core, threads, action, target, from));
  return showThreadChange(core, threads, action, ended);
}

/** Whether a mail is as the action would make it. */
function isDone(action: MailAction, { read, starred }: MailMessage): boolean {
  if (action === "read") return read;
  if (action === "unread") return !read;
  if (action === "star") return starred;
  return action === "unstar" && !starred;
}

/** The mails that the list knew of: what has come since was not meant, and nobody has seen it yet. */
function listKnownMails({ count, date }: MailThreadSummary, messages: readonly MailMessage[]): MailMessage[] {
  return messages.filter((mail, place) => place < count || !(Date.parse(mail.date) > Date.parse(date)));
}

/** A thread's mails; none where it has been moved or deleted on another device. */
async function readThread(accountId: string, id: string): Promise<readonly MailMessage[]> {
  try {
    return (await mailApi.thread(accountId, id)).messages;
  } catch (failure) {
    if (isGone(failure)) return [];
    throw failure;
  }
}

/** As many threads as are read at once. */
const readAtOnce = 6;

/** The mails to change, by account. */
async function collectMails(
  core: Core,
  threads: readonly MailThreadSummary[],
  action: MailAction,
  from: string,
): Promise<Map<string, Set<string>>> {
  const wanted = new Map<string, Set<string>>();
  for (let start = 0; start < threads.length; start += readAtOnce) {
    const read = threads.slice(start, start + readAtOnce).map(async (thread) => {
      const { accountId, id } = thread;
      const messages = await readThread(accountId, id);
      if (messages.some((mail) => mail.accountId !== accountId || mail.threadId !== id)) {
        throw new Error(core.t("메일 계정 정보를 확인할 수 없습니다. 목록을 새로고침해 주세요."));
      }
      return listChangedMails(core, action, listKnownMails(thread, messages), from);
    });
    for (const mail of (await Promise.all(read)).flat()) {
      if (isDone(action, mail)) continue;
      const ids = wanted.get(mail.accountId) ?? new Set();
      wanted.set(mail.accountId, ids.add(mail.id));
    }
  }
  return wanted;
}

async function requestChange(
  core: Core,
  threads: readonly MailThreadSummary[],
  action: MailAction,
  target: string | undefined,
  from: string,
): Promise<boolean> {
  const { t } = core;
  const operations = new Set<string>();
  let requested = 0;
  let isWaiting = false;
  try {
    for (const [accountId, ids] of await collectMails(core, threads, action, from)) {
      const request: MailActionRequest = {
        accountId,
        action,
        messageIds: [...ids],
        ...(action === "move" && { folder: target }),
        ...(action === "add-labels" && target !== undefined && { labels: [target] }),
      };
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
    tellUnmadeChange(
      core,
      requested > 0 ? part + text : text,
      () => void changeThreads(core, threads, action, target, from),
    );
    return false;
  } finally {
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
