import * as z from "zod/mini";
import { mailApi } from "../../api/mail";
import type { MailDraft } from "../../contracts/mail";
import type { Core } from "../../core/core";
import { navigate } from "../../core/navigation/navigate";
import { translateMessage } from "../../language/translate";
import { parseJson } from "../../lib/parse-json";
import { type Polling, startPolling } from "../../lib/polling";
import { buildMailDraftPath } from "../../lib/routes";
import { readStorageItem, removeStorageItem, writeStorageItem } from "../../lib/storage";
import { noteMail } from "../mail-state";
import { AnyDraft } from "./kept-mails";
import { continueWriting } from "./writings";

// A mail that was sent has yet to leave the mail server. Until then its words are kept here, whatever becomes of the page.

const SentMail = z.object({ operationId: z.string(), draft: AnyDraft });
type SentMail = z.infer<typeof SentMail>;

const intervalMs = 3000;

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
}

/** The open team, in whichever the mail was written. */
let follower: Follower | undefined;

/** Follows a mail until it has left, or tells its writer that it has not. */
export function noteSentMail(accountKey: string, mail: SentMail): void {
  writeSentMails(accountKey, [...readSentMails(accountKey), mail]);
  follower?.look();
}

/** Tells the person, wherever they are, that a mail was not sent, and leads them to it. */
export function tellUnsentMail(draft: MailDraft, reason: string): void {
  follower?.tellUnsent(draft, reason);
}

/** Learns what becomes of the person's mails while the team is open; returns the end. */
export function followSentMails(core: Core): () => void {
  const { accountKey } = core;
  let polling: Polling | undefined;

  const tellUnsent = (draft: MailDraft, reason: string) => {
    const name = draft.subject || core.t("(제목 없음)");
    core.notify({
      text: core.t(`‘${name}’ 메일을 보내지 못했습니다. ${reason}`, `“${name}” was not sent. ${reason}`),
      action: { label: "메일 열기", run: () => navigate(core, buildMailDraftPath(draft.id)) },
    });
  };

  const endFollowing = async ({ draft }: SentMail, error: string | undefined) => {
    noteMail(core, { lastSending: { isSent: error === undefined } });
    if (error === undefined) return;
    const { drafts } = await mailApi.drafts();
    const isKept = drafts.some(({ id }) => id === draft.id);
    if (!isKept) continueWriting(accountKey, { ...draft, revision: 0 }).change({});
    tellUnsent(draft, error);
  };

  const look = async () => {
    const mails = readSentMails(accountKey);
    if (mails.length === 0) {
      polling?.stop();
      polling = undefined;
      return;
    }
    const { operations } = await mailApi.operations(mails.map(({ operationId }) => operationId));
    for (const { id, status, error } of operations) {
      const mail = mails.find(({ operationId }) => operationId === id);
      if (!mail || status === "queued" || status === "running") continue;
      const isSent = status === "sent" || status === "done";
      const reason = translateMessage(
        core.language,
        error ?? "메일 서버에 반영하지 못했습니다. 다시 시도해 주세요.",
      );
      await endFollowing(mail, isSent ? undefined : reason);
      writeSentMails(
        accountKey,
        readSentMails(accountKey).filter(({ operationId }) => operationId !== id),
      );
    }
  };

  const own: Follower = {
    tellUnsent,
    look: () => {
      polling ??= startPolling(look, { intervalMs, runsHidden: true });
    },
  };
  follower = own;
  own.look();
  return () => {
    polling?.stop();
    if (follower === own) follower = undefined;
  };
}
