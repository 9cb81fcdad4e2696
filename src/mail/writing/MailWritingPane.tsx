/*
 * Shows the composer while the mailbox state holds a mail in writing, and otherwise a row that
 * offers to answer the open conversation. Its effects tie the helpers of write-mail to the life of
 * the pane: each depends on the core alone, so a new core ends the old watchers and starts them
 * afresh.
 */
import { useEffect } from "react";
import { useCore } from "../../core/context";
import { useFeatureState } from "../../core/feature-state";
import { useTranslate } from "../../language/useTranslate";
import { mailState } from "../mail-state";
import { mailbox } from "../mailbox/mailbox";
import { nameSenders } from "../name-senders";
import { findAnsweredMail } from "../reading/thread";
import { MailAnswerButtons } from "./MailAnswerButtons";
import { MailComposer } from "./MailComposer";
import {
  followDraftAddress,
  followSendingReport,
  reopenMail,
  restoreUnsavedMail,
  returnToAnswer,
} from "./write-mail";

/** Below the mails: the one that is being written, or the ways to answer the open conversation. */
export function MailWritingPane() {
  const core = useCore();
  const writing = useFeatureState(mailbox, (state) => state.writing);
  useEffect(() => followDraftAddress(core), [core]);
  useEffect(() => followSendingReport(core), [core]);
  // Restoring is tried at once and again when the accounts in the mail state change. The returned
  // watcher ends with the effect.
  useEffect(() => {
    restoreUnsavedMail(core);
    return mailState.watch(
      core,
      ({ accounts }) => accounts,
      () => restoreUnsavedMail(core),
    );
  }, [core]);
  useEffect(
    () =>
      mailbox.watch(
        core,
        ({ messages }) => messages,
        () => returnToAnswer(core),
      ),
    [core],
  );
  useEffect(() => reopenMail(core), [core]);
  // The key belongs to the mail: when another one takes its place, React mounts a new composer,
  // and no local state of the former is carried over.
  return writing ? <MailComposer key={writing.key} writing={writing} /> : <QuickAnswer />;
}

/** Answers the newest mail that the person has seen, and says whose that is. */
function QuickAnswer() {
  const t = useTranslate();
  const message = useFeatureState(mailbox, findAnsweredMail);
  if (!message) return null;
  // An empty name falls through to the text for a missing sender.
  const sender = nameSenders(message.from) || t("(발신자 없음)");
  return (
    <div className="mail-quick-answer">
      <MailAnswerButtons message={message} />
      <span className="mail-quick-answer-to">
        {t(`${sender} 님의 메일에 답합니다`, `Answers ${sender}’s mail`)}
      </span>
    </div>
  );
}
