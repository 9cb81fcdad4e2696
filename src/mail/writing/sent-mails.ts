import * as z from "zod/mini";
import { mailApi } from "../../api/mail";
import type { MailDraft, MailOperation } from "../../contracts/mail";
import type { Core } from "../../core/core";
import type { Notice } from "../../core/feedback";
import { navigate } from "../../core/navigation/navigate";
import type { KnownText } from "../../language/texts";
import { translateMessage } from "../../language/translate";
import { parseJson } from "../../lib/parse-json";
import { type Polling, startPolling } from "../../lib/polling";
import { buildMailDraftPath } from "../../lib/routes";
import { readStorageItem, removeStorageItem, writeStorageItem } from "../../lib/storage";
import { noteMail } from "../mail-state";
import { findSendings, noteSentDraft } from "./find-sendings";
import { AnyDraft, isOtherTabAtWork, mailTab } from "./kept-mails";
import { continueWriting, listMailWritings } from "./writings";

// A mail that was sent has yet to leave the mail server. Until then its words are kept here, whatever becomes of the page.

const SentMail = z.object({
  /** Absent until the server has taken the mail on. */
  operationId: z.optional(z.string()),
  draft: AnyDraft,
  sentAt: z.number(),
  tab: z.optional(z.string()),
});
type SentMail = z.infer<typeof SentMail>;

const intervalMs = 3000;
/** What the server no longer tells of by then has ended without a word. */
const longestMs = 24 * 3_600_000;
/** Another tab may have files to send along, which takes its time. */
const otherTabMs = 600_000;
const interrupted: KnownText = "보내는 중에 페이지가 닫혔습니다.";
const unexplained: KnownText = "메일 서버에 반영하지 못했습니다. 다시 시도해 주세요.";
/** Whoever just tries again may send it twice. */
const uncertain: KnownText = "다시 보내기 전에 보낸 편지함을 확인해 주세요.";

const buildKey = (accountKey: string) => `pellora:sent-mails:${accountKey}`;

const readSentMails = (accountKey: string): SentMail[] =>
  z.array(SentMail).safeParse(parseJson(readStorageItem("persistent", buildKey(accountKey)))).data ?? [];

function writeSentMails(accountKey: string, mails: readonly SentMail[]): void {
  const key = buildKey(accountKey);
  if (mails.length === 0) removeStorageItem("persistent", key);
  else writeStorageItem("persistent", key, JSON.stringify(mails));
}

interface Follower {
  look: () => void;
  tellUnsent: (draft: MailDraft, reason: string) => void;
  tellMissedFiles: (draft: MailDraft) => void;
  takeBack: (draft: MailDraft) => void;
}

/** The open team, in whichever the mail was written. */
let follower: Follower | undefined;

/** What went wrong on the way from one team to another, by the person whom it is for. */
let untold: { accountKey: string; tell: (to: Follower) => void }[] = [];

function tellNowOrLater(accountKey: string, tell: (to: Follower) => void): void {
  if (follower) tell(follower);
  else untold.push({ accountKey, tell });
}

function forgetSentMail(accountKey: string, { draft, sentAt }: SentMail): void {
  const isOther = (one: SentMail) => one.draft.id !== draft.id || one.sentAt !== sentAt;
  writeSentMails(accountKey, readSentMails(accountKey).filter(isOther));
}

/** When this page began to send what the server has yet to take on. */
const underWay = new Set<number>();

/**
 * Notes that a mail is about to be sent: if the page goes meanwhile, the next one tells whether it was. The returned
 * function takes the operation that sends it, or none as soon as its writer knows that there is none.
 */
export function noteSending(
  accountKey: string,
  draft: MailDraft,
): (operationId: string | undefined, sent: MailDraft) => void {
  const sending: SentMail = { draft, sentAt: Date.now(), tab: mailTab };
  underWay.add(sending.sentAt);
  writeSentMails(accountKey, [...readSentMails(accountKey), sending]);
  return (operationId, sent) => {
    underWay.delete(sending.sentAt);
    forgetSentMail(accountKey, sending);
    if (operationId === undefined) return;
    noteSentDraft(operationId, sent.id);
    writeSentMails(accountKey, [...readSentMails(accountKey), { ...sending, operationId, draft: sent }]);
    follower?.look();
  };
}

/** Tells the person, wherever they are, that a mail was not sent, and leads them to it. */
export function tellUnsentMail(accountKey: string, draft: MailDraft, reason: string): void {
  tellNowOrLater(accountKey, (to) => to.tellUnsent(draft, reason));
}

/** Tells the person, wherever they are, that a draft lacks files that they have attached, and leads them to it. */
export function tellMissedFiles(accountKey: string, draft: MailDraft): void {
  tellNowOrLater(accountKey, (to) => to.tellMissedFiles(draft));
}

/** Takes back what was told of a mail: whoever is done with that has seen to it. */
export function takeMailNoticeBack(draft: MailDraft): void {
  follower?.takeBack(draft);
}

/** Learns what becomes of the person's mails while the team is open; returns the end. */
export function followSentMails(core: Core): () => void {
  const { accountKey } = core;
  let polling: Polling | undefined;

  const nameOf = ({ subject }: MailDraft) => subject || core.t("(제목 없음)");
  const notices = new Map<string, Notice>();
  const takeBack = ({ id }: MailDraft) => {
    const notice = notices.get(id);
    if (notice) core.dismissNotice(notice);
    notices.delete(id);
  };
  const tell = (draft: MailDraft, text: string) => {
    takeBack(draft);
    const open = () => navigate(core, buildMailDraftPath(draft.id));
    const notice: Notice = { text, about: draft.id, action: { label: "메일 열기", run: open } };
    notices.set(draft.id, notice);
    core.notify(notice);
  };

  const tellMissed = (draft: MailDraft) => {
    const name = nameOf(draft);
    tell(
      draft,
      core.t(
        `‘${name}’ 초안에 첨부하지 못한 파일이 있습니다.`,
        `A file could not be attached to your draft “${name}”.`,
      ),
    );
  };

  const tellUnsent = (draft: MailDraft, reason: string, isUncertain = false) => {
    const name = nameOf(draft);
    const text = isUncertain
      ? core.t(`‘${name}’ 메일이 전송되었는지 알 수 없습니다.`, `Nobody knows whether “${name}” was sent.`)
      : core.t(`‘${name}’ 메일을 보내지 못했습니다.`, `“${name}” was not sent.`);
    tell(draft, `${text} ${reason}`);
  };

  const endFollowing = async (
    { draft }: SentMail,
    { id: operationId, status, error, createdAt }: MailOperation,
  ) => {
    const isSent = status === "sent" || status === "done";
    noteMail(core, { lastSending: { isSent } });
    if (isSent) return;
    const { drafts } = await mailApi.drafts();
    const isKept = drafts.some(({ id }) => id === draft.id);
    if (!isKept) {
      const sendings = await findSendings(draft, createdAt);
      if (sendings.some(({ id }) => id !== operationId)) return;
      continueWriting(accountKey, { ...draft, revision: 0 }).change({});
    }
    const isUncertain = status === "uncertain";
    const reason = translateMessage(core.language, error ?? (isUncertain ? uncertain : unexplained));
    tellUnsent(draft, reason, isUncertain);
  };

  /** Tells of a mail whose page went before the server had taken it on. */
  const endInterrupted = async (mail: SentMail) => {
    const { draft, sentAt, tab } = mail;
    if (isOtherTabAtWork(tab, sentAt, otherTabMs) || underWay.has(sentAt)) return;
    const { drafts } = await mailApi.drafts();
    const left = [...drafts, ...listMailWritings(accountKey).map(({ state }) => state.draft)];
    forgetSentMail(accountKey, mail);
    if (left.some(({ id }) => id === draft.id)) tellUnsent(draft, core.t(interrupted));
  };

  const look = async () => {
    const mails = readSentMails(accountKey);
    if (mails.length === 0) {
      polling?.stop();
      polling = undefined;
      return;
    }
    for (const mail of mails) if (mail.operationId === undefined) await endInterrupted(mail);
    const ids = mails.flatMap(({ operationId }) => operationId ?? []);
    if (ids.length === 0) return;
    const { operations } = await mailApi.operations(ids);
    for (const mail of mails) {
      if (mail.operationId === undefined) continue;
      const operation = operations.find(({ id }) => id === mail.operationId);
      if (operation?.status === "queued" || operation?.status === "running") continue;
      if (operation) await endFollowing(mail, operation);
      if (operation || Date.now() - mail.sentAt > longestMs) forgetSentMail(accountKey, mail);
    }
  };

  const own: Follower = {
    tellUnsent,
    tellMissedFiles: tellMissed,
    takeBack,
    look: () => {
      polling ??= startPolling(look, { intervalMs, runsHidden: true });
    },
  };
  follower = own;
  for (const one of untold) if (one.accountKey === accountKey) one.tell(own);
  untold = [];
  own.look();
  return () => {
    polling?.stop();
    if (follower === own) follower = undefined;
  };
}
