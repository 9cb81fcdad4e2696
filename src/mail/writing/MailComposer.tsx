/*
 * Shows one MailWriting as a form and hands every edit back to it: the fields read from
 * writing.store, and changes go through writing.change() or writing.type(). Effects tie the mail
 * to the screen, from resuming and following the draft to leaving the composer once the mail has
 * ended. Text typed into a recipient field is kept apart from the recipients and blocks sending
 * until it is taken or removed. Folding only hides the fieldset, so its fields stay mounted, while
 * the footer goes.
 */
import "./MailComposer.css";
import { useEffect, useId, useRef, useState } from "react";
import { useStore } from "zustand";
import { maxMailSubjectLength, maxMailTextLength } from "../../contracts/mail";
import { useCore } from "../../core/context";
import { useFeatureState } from "../../core/feature-state";
import type { KnownText } from "../../language/texts";
import { useLanguage, useTranslate } from "../../language/useTranslate";
import { usePhoneScreen } from "../../lib/screen";
import { Callout } from "../../ui/Callout";
import { focusUnlessWriting } from "../../ui/focus-unless-writing";
import { IconButton } from "../../ui/IconButton";
import { useKeptFocus } from "../../ui/useKeptFocus";
import { mailErrorText } from "../mail-error-text";
import { mailState } from "../mail-state";
import { CoveringLayer } from "../mailbox/CoveringLayer";
import { mailbox } from "../mailbox/mailbox";
import { nameSenders } from "../name-senders";
import type { MailDraftMode } from "./create-mail-draft";
import { followDraft } from "./follow-draft";
import { MailComposerFooter } from "./MailComposerFooter";
import { MailDraftFiles } from "./MailDraftFiles";
import { MailRecipientField } from "./MailRecipientField";
import { MailSender } from "./MailSender";
import type { MailWriting } from "./MailWriting";
import { closeMail, leaveComposer, noteOpenMail, sendMail } from "./write-mail";

const titles: Readonly<Record<MailDraftMode, KnownText>> = {
  new: "새 메일",
  reply: "답장",
  "reply-all": "전체 답장",
  forward: "메일 전달",
};

/** What keeps the mail from being sent although it says to whom. */
function findObstacle(typed: string, isAccountReady: boolean): KnownText | undefined {
  // Comes first, so half-typed recipients are named before an account that is not ready.
  if (typed.trim() !== "") return "입력 중인 수신자를 선택하거나 주소 추가를 눌러 주세요.";
  if (!isAccountReady) return "지금은 이 계정으로 보낼 수 없습니다. 메일함 연동 설정을 확인하세요.";
}

/** Many recipients leave little room below them: whoever writes sees the whole field, and not one line of it. */
function showWhole(field: HTMLElement | null): void {
  // "nearest" scrolls no further than needed, and a field without the focus is left where it is.
  if (field !== null && field === document.activeElement) field.scrollIntoView({ block: "nearest" });
}

/** Writes one mail, which saves itself while it grows. */
export function MailComposer({ writing }: { writing: MailWriting }) {
  const t = useTranslate();
  const core = useCore();
  const language = useLanguage();
  const { draft, saved, typed, busy, failure, end } = useStore(writing.store);
  // Undefined until the accounts are known, which must not be taken for an account that is gone.
  const linked = useFeatureState(mailState, (state) => state.accounts);
  const accounts = linked ?? [];
  const isPhone = usePhoneScreen();
  const isFolded = useFeatureState(mailbox, (state) => state.isWritingFolded);
  // Keeps the draft of the first render, so that adding or removing recipients later does not
  // change which field the person starts in.
  const [initial] = useState(draft);
  // Goes from false to true only: emptying the field does not make it vanish.
  const [hasCc, setHasCc] = useState(false);
  // Also whom another device adds later stands there for everybody to see.
  if (!hasCc && draft.cc.length + typed.cc.length > 0) setHasCc(true);
  const subjectId = useId();
  const form = useRef<HTMLFieldSetElement>(null);
  const body = useRef<HTMLTextAreaElement>(null);
  // While busy, the fieldset below is disabled, and with it the control that may have the focus.
  useKeptFocus(busy);

  // The cleanup also runs when another writing takes this one's place, so each is resumed and
  // saved by its own effect. A cleanup cannot wait, hence the void.
  useEffect(() => {
    writing.resume();
    return () => void writing.saveLeft();
  }, [writing]);
  useEffect(() => followDraft(writing), [writing]);

  // Whoever is told that a file is missing sees which one, without a word that they write moving.
  useEffect(() => {
    // Nothing scrolls while the focus is within the form, since the person may be writing there.
    if (failure === undefined || form.current?.contains(document.activeElement)) return;
    // The class names are those that MailDraftFiles gives to a failed upload; renaming them there
    // would silently end the scrolling. The first such file in the list is taken, and without one
    // nothing happens.
    form.current?.querySelector(".mail-draft-file.refused")?.scrollIntoView({ block: "nearest" });
  }, [failure]);

  // A draft that begins with recipients starts in the text, one without them in the recipient
  // field, which gets the opposite as startsHere.
  const isAddressedFromStart = initial.to.length > 0;
  // The offset is the greatest length a text can have, and the browser clamps it: in a text of 12
  // characters the caret stands at 12. This happens for every draft, the focus only for one that
  // is addressed.
  useEffect(() => {
    // Whoever goes on with a mail does so behind its last word.
    body.current?.setSelectionRange(maxMailTextLength, maxMailTextLength);
    if (!isAddressedFromStart) return;
    focusUnlessWriting(body.current);
    showWhole(body.current);
  }, [isAddressedFromStart]);

  // What noteOpenMail returns goes to React as the cleanup, so the arrow must stay without braces.
  useEffect(() => noteOpenMail(core, draft.id), [core, draft.id]);

  // Has to stay behind the effect that calls writing.resume(), because effects run in the order
  // they stand in. `end` is what the render saw, while writing.state.end is read after resuming,
  // and both must be set before the composer is left.
  useEffect(() => {
    // A mail that was closed earlier has been opened again just now.
    if (end && writing.state.end) leaveComposer(core, writing);
  }, [core, writing, end]);

  // Follows the present mode: choosing another account turns the draft into a new mail, and the
  // hint, the label and the note change with it.
  const isForward = draft.mode === "forward";
  const hint = isForward ? t("전달할 내용을 덧붙여 주세요.") : t("메일 내용을 입력하세요.");
  const account = accounts.find(({ id }) => id === draft.accountId);
  // True only once the accounts are there and the draft's is not among them. It then lets the
  // sender be changed even for an answer, a saved draft or a mail with files.
  const isUnlinked = linked !== undefined && account === undefined;
  useEffect(() => {
    if (isUnlinked) writing.outliveAccount();
  }, [writing, isUnlinked]);
  // Files lie with the account that they were uploaded for.
  const hasFiles = draft.attachmentIds.length > 0 || writing.files.areOnTheirWay;
  // Joining both fields' text is enough to find a rest in either: "" and "kim" give "kim".
  // Accounts that are not known yet count as ready here, so no warning flashes up; canSend keeps
  // the button disabled until the account is found.
  const obstacle = findObstacle(typed.to + typed.cc, linked === undefined || account?.status === "ready");
  // A recipient in either field will do, so a mail with nobody but a Cc can be sent.
  const isAddressed = draft.to.length + draft.cc.length > 0;
  return (
    <section
      className={isFolded ? "mail-composer folded" : "mail-composer"}
      aria-label={isForward ? t("메일 전달 작성") : t("메일 작성")}
    >
      {isPhone && !isFolded && (
        <CoveringLayer onLeave={() => mailbox.patch(core, { isWritingFolded: true })} />
      )}
      <header className="mail-composer-header">
        <h2>{t(titles[draft.mode])}</h2>
        <span className="mail-composer-about">{nameSenders(draft.to) || draft.subject}</span>
        <IconButton
          icon={isFolded ? "chevron-up" : "chevron-down"}
          label={isFolded ? t("작성 창 펼치기") : t("작성 창 접고 메일 보기")}
          onClick={() => mailbox.patch(core, { isWritingFolded: !isFolded })}
        />
        <IconButton
          icon="close"
          label={t("초안 저장 후 닫기")}
          disabled={busy}
          onClick={() => void closeMail(core, writing)}
        />
      </header>
      <fieldset ref={form} className="mail-composer-form" disabled={busy} hidden={isFolded}>
        <div className="mail-composer-head">
          <MailSender
            accounts={accounts}
            accountId={draft.accountId}
            canChange={isUnlinked || (draft.mode === "new" && saved.revision === 0 && !hasFiles)}
            // Another account does not have the mail that was answered.
            onChange={(accountId) => writing.change({ accountId, mode: "new", sourceId: null })}
          />
          <MailRecipientField
            label={t("받는 사람")}
            recipients={draft.to}
            typed={typed.to}
            startsHere={!isAddressedFromStart}
            onChange={(to) => writing.change({ to })}
            onType={(text) => writing.type("to", text)}
            onAddCc={hasCc ? undefined : () => setHasCc(true)}
          />
          {hasCc && (
            <MailRecipientField
              label={t("참조")}
              recipients={draft.cc}
              typed={typed.cc}
              startsHere={initial.cc.length === 0}
              onChange={(cc) => writing.change({ cc })}
              onType={(text) => writing.type("cc", text)}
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
              maxLength={maxMailSubjectLength}
              data-draft
              value={draft.subject}
              onChange={({ target }) => writing.change({ subject: target.value })}
            />
          </div>
        </div>
        {isForward && (
          <p className="mail-composer-note">
            {isUnlinked
              ? t(
                  "원본 메일이 있는 계정의 연동이 해제되어 원본과 첨부파일은 전달할 수 없습니다. 다른 계정을 선택하면 여기에 쓴 내용만 보냅니다.",
                )
              : t("원본 메일과 첨부파일을 위 주소로 이메일 전달합니다. 수신자의 실제 주소를 확인하세요.")}
          </p>
        )}
        <textarea
          className="mail-composer-text"
          aria-label={`${t("메일 본문")} · ${hint}`}
          placeholder={hint}
          maxLength={maxMailTextLength}
          data-draft
          ref={body}
          value={draft.text}
          onChange={({ target }) => {
            // The field being typed into has the focus, which showWhole asks for.
            writing.change({ text: target.value });
            showWhole(target);
          }}
        />
        <MailDraftFiles writing={writing} />
      </fieldset>
      {failure !== undefined && (
        <Callout kind="danger">
          {mailErrorText(failure, language)} {t("입력 내용은 유지됩니다.")}
        </Callout>
      )}
      {!isFolded && (
        <MailComposerFooter
          writing={writing}
          obstacle={obstacle}
          canSend={account !== undefined && isAddressed}
          onSend={() => void sendMail(core, writing)}
          onWriteOn={() => body.current?.focus()}
        />
      )}
    </section>
  );
}
