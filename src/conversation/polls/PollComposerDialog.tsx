/*
 * Holds the whole poll as one draft in state, hands it to the fields and merges the partial
 * changes that they send back. A submit builds a request from the draft with the server's time and
 * the preferred time zone, then runs submitPoll with it. A closing time that is not in the future
 * stops there, with an error in the dialog and no request. The dialog's own close is shared by the
 * header, the cancel button and the closing action.
 */
import "./PollComposerDialog.css";
import { useState } from "react";
import { serverNow } from "../../api/server-clock";
import { Making } from "../../api/unanswered";
import { maxPollQuestionLength, type PollCreateRequest } from "../../contracts/polls";
import { useCore, useSlice } from "../../core/context";
import { useDialogClose } from "../../core/navigation/DialogLayer";
import { findConversation } from "../../core/team/team";
import { useTranslate } from "../../language/useTranslate";
import { describeRefusal } from "../../lib/describe-refusal";
import { Dialog } from "../../ui/Dialog";
import { DialogButtons } from "../../ui/DialogButtons";
import { Icon } from "../../ui/Icon";
import { TextAreaField } from "../../ui/TextAreaField";
import { useClosingAction } from "../../ui/useClosingAction";
import { useNamingOnceLeft } from "../../ui/useNamingOnceLeft";
import { PollOptionFields } from "./PollOptionFields";
import { PollSettings } from "./PollSettings";
import {
  buildPollRequest,
  emptyPollDraft,
  isPollComplete,
  listFilledOptions,
  type PollDraft,
} from "./poll-draft";
import { type PostedPoll, submitPoll } from "./polls";

/** Writes a poll for a conversation. */
export function PollComposerDialog({
  conversationId,
  question,
}: {
  conversationId: string;
  /** What the poll begins with. */
  question: string;
}) {
  const t = useTranslate();
  const core = useCore();
  const close = useDialogClose();
  // Undefined when the conversation is not found in the team; the eyebrow is then left empty.
  const name = useSlice(({ team }) => findConversation(team.bootstrap, conversationId)?.displayName);
  // The question from outside is only the initial value: a later change of the prop does not reach
  // the draft, so typed text is not overwritten.
  const [draft, setDraft] = useState({ ...emptyPollDraft, question });
  // One Making for as long as the dialog is mounted. The initializer runs once, so a second try
  // after a lost answer meets the same object, and submitPoll can find that the poll was posted
  // already instead of posting it twice.
  const [posting] = useState(() => new Making<PostedPoll>());
  const nameOnceLeft = useNamingOnceLeft(t("설문조사 만들기"));
  const { run, busy, error, setError } = useClosingAction(
    (poll: PollCreateRequest) => submitPoll(core, conversationId, poll, posting),
    (failure) => nameOnceLeft(describeRefusal(failure, t("설문을 만들지 못했습니다."))),
    close,
  );
  // Merges into the current draft rather than the rendered one, so two changes before the next
  // render both stay.
  const change = (part: Partial<PollDraft>) => setDraft((current) => ({ ...current, ...part }));
  const isComplete = isPollComplete(draft);

  function submit() {
    if (!isComplete || busy) return;
    // The time is read at the press, not at the render: "in 1 hour" counts from posting, however
    // long the dialog stood open.
    const request = buildPollRequest(draft, serverNow(), core.preferences.timeZone);
    if (request !== undefined) void run(request);
    else setError(t("마감 시각은 현재보다 이후여야 합니다."));
  }

  return (
    <Dialog
      mark={<Icon name="list-bulleted" />}
      eyebrow={name ?? ""}
      title={t("설문조사 만들기")}
      busy={busy}
      error={error}
      onSubmit={submit}
      onClose={close}
      footer={
        <DialogButtons
          // A limit above the number of options is lowered to it, without a word.
          formNoValidate
          busy={busy}
          busyLabel={t("게시 중…")}
          disabled={!isComplete}
          onCancel={busy ? undefined : close}
        >
          {t("설문 게시")}
        </DialogButtons>
      }
    >
      {/* The question may have been written in the composer. */}
      <div className="dialog-fields" data-unsaved={draft.question.trim() !== "" || undefined}>
        <TextAreaField
          autoFocus
          label={t("질문")}
          placeholder={t("무엇을 물어볼까요?")}
          maxLength={maxPollQuestionLength}
          rows={2}
          value={draft.question}
          onChange={(question) => change({ question })}
        />
        <PollOptionFields
          options={draft.options}
          onChange={(options) => change({ options })}
          areNext={question !== ""}
        />
        {!isComplete && listFilledOptions(draft).length >= 2 && (
          <p className="poll-composer-hint" role="status">
            {t("질문과 서로 다른 선택지를 입력해 주세요.")}
          </p>
        )}
        <PollSettings draft={draft} onChange={change} />
      </div>
    </Dialog>
  );
}
