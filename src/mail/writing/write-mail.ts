import { mailApi } from "../../api/mail";
import type { MailAccount, MailDraft, MailMessage } from "../../contracts/mail";
import type { Core } from "../../core/core";
import { navigate } from "../../core/navigation/navigate";
import { watch } from "../../core/watch";
import type { KnownText } from "../../language/texts";
import { pause } from "../../lib/pause";
import { buildMailPath } from "../../lib/routes";
import { isPhoneScreen } from "../../lib/screen";
import { readStorageItem, removeStorageItem, writeStorageItem } from "../../lib/storage";
import { findTabStorage } from "../../lib/tab-storage";
import { mailErrorText } from "../mail-error-text";
import { mailState } from "../mail-state";
import { openMailFolder } from "../mailbox/list";
import {
  type MailboxState,
  mailbox,
  refreshMailbox,
  showMailFailure,
  showMailReport,
  uncoverMail,
} from "../mailbox/mailbox";
import { createMailDraft, type MailDraftMode } from "./create-mail-draft";
import type { MailWriting } from "./MailWriting";
import { noteSending, takeMailNoticeBack, tellMissedFiles, tellUnsentMail } from "./sent-mails";
import { continueWriting, listMailWritings } from "./writings";

/** The account that a new mail is sent from: the chosen one if it can send, else the first that can. */
function findSendingAccount(
  accounts: readonly MailAccount[],
  chosenId: string | undefined,
): MailAccount | undefined {
  const ready = accounts.filter(({ status }) => status === "ready");
  return ready.find(({ id }) => id === chosenId) ?? ready[0];
}

const sent: KnownText = "메일을 보냈습니다.";

/** The mail that is being written, unless the person has done with it. */
export const findOpenMail = ({ writing, ending }: MailboxState): MailWriting | undefined =>
  writing === ending ? undefined : writing;

/** The next mail has taken the place of one that the server is still being told of. */
async function letEnd(core: Core, last: MailWriting): Promise<void> {
  await last.saveLeft();
  followFiles(last);
  refreshMailbox(core);
}

function showWriting(core: Core, writing: MailWriting): void {
  const { writing: last } = mailbox.get(core);
  if (last !== undefined && last !== writing) void letEnd(core, last);
  mailbox.patch(core, { writing, ending: undefined, isWritingFolded: false });
  // Below this mail it would be told of this one.
  if (mailbox.get(core).report === core.t(sent)) showMailReport(core, undefined);
}

export function writeNewMail(core: Core): void {
  const { choice } = mailbox.get(core);
  const account = findSendingAccount(mailState.get(core).accounts ?? [], choice.accountId);
  if (findOpenMail(mailbox.get(core)) !== undefined || !account) return;
  showWriting(core, continueWriting(core.accountKey, createMailDraft(account.id)));
  uncoverMail(core);
}

/** Begins an answer to the mail, or a mail that passes it on; false while another mail is being written. */
export function answerMail(core: Core, message: MailMessage, mode: MailDraftMode, text?: string): boolean {
  if (findOpenMail(mailbox.get(core)) !== undefined) {
    showMailReport(core, core.t("작성 중인 메일을 저장 후 닫고 다시 선택해 주세요."));
    return false;
  }
  const account = mailState.get(core).accounts?.find(({ id }) => id === message.accountId);
  const draft = createMailDraft(message.accountId, mode, message, account?.email);
  const writing = continueWriting(core.accountKey, draft);
  // Like typed text, it is kept from now on.
  if (text !== undefined) writing.change({ text });
  const isOpen = mailbox.get(core).messages?.some(({ id }) => id === message.id);
  if (!isOpen) navigate(core, buildMailPath({ messageId: message.id }));
  showWriting(core, writing);
  return true;
}

/** Goes on with a mail of the drafts; an answer opens with the mail that it answers. */
export function openDraft(core: Core, draft: MailDraft): void {
  const current = findOpenMail(mailbox.get(core));
  if (current !== undefined) {
    if (current.state.draft.id === draft.id) showWriting(core, current);
    else showMailReport(core, core.t("작성 중인 메일을 먼저 저장 후 닫아 주세요."));
    return;
  }
  const writing = continueWriting(core.accountKey, draft);
  writing.resume();
  if (draft.sourceId !== null) navigate(core, buildMailPath({ messageId: draft.sourceId }));
  showWriting(core, writing);
}

/**
 * Goes on with the draft that the address names, now and whenever it names one, unless the person has opened something else by
 * the time it comes. Returns the end.
 */
export function followDraftAddress(core: Core): () => void {
  const end = () => core.guards.bump("draft address");
  const follow = (query: string) => {
    if (query === "") return;
    end();
    const draftId = new URLSearchParams(query).get("draft");
    if (!draftId) return;
    const guard = core.guards.latest("draft address");
    navigate(core, buildMailPath(), { replace: true });
    findDraft(core, draftId).then(
      (draft) => guard.apply(() => (draft ? openDraft(core, draft) : openMailFolder(core, "outbox"))),
      (failure) => guard.apply(() => showMailFailure(core, failure, () => follow(query))),
    );
  };
  follow(core.state.view.query);
  const stop = watch(core, ({ view }) => view.query, follow);
  return () => {
    stop();
    end();
  };
}

async function findDraft(core: Core, draftId: string): Promise<MailDraft | undefined> {
  const known = listMailWritings(core.accountKey).find(({ state }) => state.draft.id === draftId);
  if (known) return known.state.draft;
  const { drafts } = await mailApi.drafts();
  return drafts.find(({ id }) => id === draftId);
}

/** Goes on with what was left open. On phones it leaves the room to the mails until somebody wants to write on. */
function resumeWriting(core: Core, writing: MailWriting): void {
  mailbox.patch(core, { writing, ending: undefined, isWritingFolded: isPhoneScreen() });
}

/** Whether somebody has gone away from a mail that they had begun, without closing it. */
const wasLeftOpen = ({ isUnsaved, state: { saved, typed, end } }: MailWriting) =>
  end === undefined && (isUnsaved || saved.revision > 0 || typed.to + typed.cc !== "");

/** Opens the mail that somebody was writing when they left the mailbox, and saves what has not reached the server. */
export function restoreUnsavedMail(core: Core): void {
  const { accounts = [] } = mailState.get(core);
  for (const writing of listMailWritings(core.accountKey)) {
    const { hasUnsavedWords } = writing;
    const { draft } = writing.state;
    const isLinked = accounts.some(({ id }) => id === draft.accountId);
    if (!isLinked || mailbox.get(core).writing === writing) continue;
    if (hasUnsavedWords) void writing.saveLeft();
    if (draft.sourceId !== null || !wasLeftOpen(writing) || mailbox.get(core).writing !== undefined) continue;
    resumeWriting(core, writing);
    if (hasUnsavedWords) showMailReport(core, core.t("저장하지 못한 작성 내용을 복원했습니다."));
  }
}

/** An answer that was left with its conversation is there again when that is opened. */
export function returnToAnswer(core: Core): void {
  const { writing, messages = [] } = mailbox.get(core);
  if (writing !== undefined) return;
  const left = listMailWritings(core.accountKey).find(
    (one) => wasLeftOpen(one) && messages.some(({ id }) => id === one.state.draft.sourceId),
  );
  if (left) resumeWriting(core, left);
}

const buildOpenMailKey = ({ accountKey }: Core) => `pellora:open-mail:${accountKey}`;

/** Notes which mail is being written in this tab. */
export function noteOpenMail(core: Core, draftId: string): void {
  writeStorageItem(findTabStorage(), buildOpenMailKey(core), draftId);
}

/**
 * Goes on with the mail that was being written here when the page went: phones drop one while somebody looks at another app.
 * Returns the end.
 */
export function reopenMail(core: Core): () => void {
  const guard = core.guards.latest("open mail");
  const draftId = readStorageItem(findTabStorage(), buildOpenMailKey(core));
  const reopen = (draft: MailDraft | undefined) => {
    if (draft === undefined) return;
    continueWriting(core.accountKey, draft);
    restoreUnsavedMail(core);
    returnToAnswer(core);
  };
  // Without an answer it still lies among the drafts.
  if (draftId !== undefined) {
    findDraft(core, draftId).then(
      (draft) => guard.apply(() => reopen(draft)),
      () => {},
    );
  }
  return () => core.guards.bump("open mail");
}

/** Closes a mail. Whoever writes the next one by then hears of it if something went wrong. */
export async function closeMail(core: Core, writing: MailWriting): Promise<void> {
  mailbox.patch(core, { ending: writing });
  await writing.close();
  const { failure } = writing.state;
  if (failure === undefined) return;
  if (mailbox.get(core).writing === writing) mailbox.patch(core, { ending: undefined });
  else core.notify({ text: mailErrorText(failure, core.language) });
}

/** As long as one takes to notice a failure. */
const noticeMs = 3000;

/** Sends a mail. Whoever has gone on by then hears of it if that fails, now or later at the mail server. */
export async function sendMail(core: Core, writing: MailWriting): Promise<void> {
  const endSending = noteSending(core.accountKey, writing.state.draft);
  // What was said of the mail before it would stand beside a failure of this one.
  showMailReport(core, undefined);
  mailbox.patch(core, { ending: writing });
  const operationId = await writing.send();
  const { draft, failure } = writing.state;
  if (failure === undefined) {
    endSending(operationId, draft);
    return;
  }
  if (mailbox.get(core).writing === writing) mailbox.patch(core, { ending: undefined });
  // On phones it may have been folded away for other mails.
  const isShown = () => mailbox.get(core).writing === writing && !mailbox.get(core).isWritingFolded;
  if (isShown()) await pause(noticeMs);
  if (!isShown() && writing.state.end === undefined) {
    tellUnsentMail(core.accountKey, draft, mailErrorText(failure, core.language));
  }
  // A page that goes makes its requests fail, too, and takes the word of it along.
  setTimeout(endSending, noticeMs, undefined, draft);
}

const queued: KnownText = "전송 대기함에 등록했습니다. 전송 상태를 확인할 수 있습니다.";

/** Has the report of a mail that was sent say what has become of it. Returns the end. */
export function followSendingReport(core: Core): () => void {
  return mailState.watch(
    core,
    ({ lastSending }) => lastSending,
    (sending) => {
      const { report, writing } = mailbox.get(core);
      if (report !== core.t(queued) && report !== core.t(sent)) return;
      // Below the next mail it would be told of that one.
      showMailReport(core, sending?.isSent && !writing ? core.t(sent) : undefined);
      refreshMailbox(core);
    },
  );
}

const reports: Readonly<Record<NonNullable<MailWriting["state"]["end"]>, KnownText | undefined>> = {
  closed: undefined,
  deleted: undefined,
  sent: queued,
  "sent elsewhere": "이 메일은 다른 기기에서 이미 보냈습니다.",
};

/** Takes the composer away when its mail has ended, and says what has become of it. */
export function leaveComposer(core: Core, writing: MailWriting): void {
  const { end } = writing.state;
  mailbox.patch(core, { writing: undefined, ending: undefined });
  removeStorageItem(findTabStorage(), buildOpenMailKey(core));
  followFiles(writing);
  if (writing.hasUnsavedWords) tellKept(core, writing);
  // Whatever was said while it was written, as that it has to be closed first, is over.
  else if (end) showMailReport(core, reports[end] && core.t(reports[end]));
  // It has kept its place from the answer that was left with the open conversation.
  returnToAnswer(core);
  refreshMailbox(core);
}

/** Tells whoever has closed a mail, maybe before its files were there, if one of them could not be attached. */
function followFiles(writing: MailWriting): void {
  if (writing.state.end) takeMailNoticeBack(writing.state.draft);
  const look = () => {
    const isClosed = writing.state.end === "closed";
    if (isClosed && writing.files.areOnTheirWay) return;
    stop();
    if (isClosed && writing.files.noteMissed()) tellMissedFiles(writing.accountKey, writing.state.draft);
  };
  const stop = writing.store.subscribe(look);
  look();
}

/** Says that a mail waits in the browser, for as long as it does. */
function tellKept(core: Core, writing: MailWriting): void {
  const report = core.t("서버에 저장하지 못한 메일을 이 브라우저에 보관했습니다.");
  showMailReport(core, report);
  const stop = writing.store.subscribe(() => {
    if (writing.hasUnsavedWords) return;
    stop();
    if (mailbox.get(core).report === report) showMailReport(core, undefined);
  });
}
