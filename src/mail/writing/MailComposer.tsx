import "./MailComposer.css";
import { useEffect, useEffectEvent, useId, useRef, useState } from "react";
import { useStore } from "zustand";
import type { MailDraft } from "../../contracts/mail";
import { useFeatureState } from "../../core/feature-state";
import type { KnownText } from "../../language/texts";
import { useLanguage, useTranslate } from "../../language/useTranslate";
import { Callout } from "../../ui/Callout";
import { IconButton } from "../../ui/IconButton";
import { useKeptFocus } from "../../ui/useKeptFocus";
import { mailErrorText } from "../mail-error-text";
import { mailState } from "../mail-state";
import { continueWriting } from "./continue-writing";
import { longestSubject, type MailDraftMode } from "./create-mail-draft";
import { MailComposerFooter } from "./MailComposerFooter";
import { MailDraftFiles } from "./MailDraftFiles";
import { MailRecipientField } from "./MailRecipientField";
import { MailSender } from "./MailSender";

const titles: Readonly<Record<MailDraftMode, KnownText>> = {
  new: "새 메일",
  reply: "답장",
  "reply-all": "전체 답장",
  forward: "메일 전달",
};

const longestText = 1_000_000;

interface MailComposerProps {
  /** What to begin with; another draft needs another composer. */
  initial: MailDraft;
  onSent: () => void;
  onClose: () => void;
}

/** Writes one mail, which saves itself while it grows. */
export function MailComposer({ initial, onSent, onClose }: MailComposerProps) {
  const t = useTranslate();
  const language = useLanguage();
  const [writing] = useState(() => continueWriting(initial));
  const { draft, saved, busy, failure, end } = useStore(writing.store);
  const accounts = useFeatureState(mailState, (state) => state.accounts) ?? [];
  const [hasCc, setHasCc] = useState(draft.cc.length > 0);
  const [pending, setPending] = useState({ to: false, cc: false });
  const subjectId = useId();
  const body = useRef<HTMLTextAreaElement>(null);
  useKeptFocus(busy);

  useEffect(() => {
    writing.resume();
    return () => void writing.leave();
  }, [writing]);

  const isAddressedFromStart = initial.to.length > 0;
  useEffect(() => {
    if (isAddressedFromStart) body.current?.focus();
  }, [isAddressedFromStart]);

  const finish = useEffectEvent(() => (end === "sent" ? onSent() : onClose()));
  useEffect(() => {
    // A mail that was closed earlier has been opened again just now.
    if (end && writing.state.end) finish();
  }, [writing, end]);

  const isForward = draft.mode === "forward";
  const isPending = pending.to || pending.cc;
  const isReady = accounts.some(({ id, status }) => id === draft.accountId && status === "ready");
  const isAddressed = draft.to.length + draft.cc.length > 0;
  return (
    <section className="mail-composer" aria-label={isForward ? t("메일 전달 작성") : t("메일 작성")}>
      <fieldset className="mail-composer-form" disabled={busy}>
        <header className="mail-composer-header">
          <h2>{t(titles[draft.mode])}</h2>
          <IconButton icon="close" label={t("초안 저장 후 닫기")} onClick={() => writing.close()} />
        </header>
        <div className="mail-composer-head">
          <MailSender
            accounts={accounts}
            accountId={draft.accountId}
            canChange={draft.mode === "new" && saved.revision === 0}
            onChange={(accountId) => writing.change({ accountId })}
          />
          <MailRecipientField
            label={t("받는 사람")}
            recipients={draft.to}
            startsHere={!isAddressedFromStart}
            onChange={(to) => writing.change({ to })}
            onPendingChange={(to) => setPending((fields) => ({ ...fields, to }))}
            onAddCc={hasCc ? undefined : () => setHasCc(true)}
          />
          {hasCc && (
            <MailRecipientField
              label={t("참조")}
              recipients={draft.cc}
              startsHere={initial.cc.length === 0}
              onChange={(cc) => writing.change({ cc })}
              onPendingChange={(cc) => setPending((fields) => ({ ...fields, cc }))}
            />
          )}
          <div className="mail-composer-row">
            <label className="mail-composer-label" htmlFor={subjectId}>
              {t("제목")}
            </label>
            <input
              id={subjectId}
              type="text"
              className="mail-composer-subject"
              aria-label={t("메일 제목")}
              maxLength={longestSubject}
              data-draft
              value={draft.subject}
              onChange={({ target }) => writing.change({ subject: target.value })}
            />
          </div>
        </div>
        {isForward && (
          <p className="mail-composer-note">
            {t("원본 메일과 첨부파일을 위 주소로 이메일 전달합니다. 수신자의 실제 주소를 확인하세요.")}
          </p>
        )}
        <textarea
          className="mail-composer-text"
          aria-label={t("메일 본문")}
          placeholder={isForward ? t("전달할 내용을 덧붙여 주세요.") : t("메일 내용을 입력하세요.")}
          maxLength={longestText}
          data-draft
          ref={body}
          value={draft.text}
          onChange={({ target }) => writing.change({ text: target.value })}
        />
        <MailDraftFiles writing={writing} />
        {failure !== undefined && (
          <Callout kind="danger">
            {mailErrorText(failure, language)} {t("입력 내용은 유지됩니다.")}
          </Callout>
        )}
      </fieldset>
      <MailComposerFooter writing={writing} isPending={isPending} canSend={isReady && isAddressed} />
    </section>
  );
}
