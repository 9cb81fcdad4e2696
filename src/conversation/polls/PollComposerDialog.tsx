import "./PollComposerDialog.css";
import { useState } from "react";
import type { PollCreateRequest } from "../../contracts/polls";
import { pickText } from "../../language/pick-text";
import type { Language } from "../../language/translate";
import { describeRefusal } from "../../lib/describe-refusal";
import { Dialog } from "../../ui/Dialog";
import { DialogButtons } from "../../ui/DialogButtons";
import { Icon } from "../../ui/Icon";
import { TextAreaField } from "../../ui/TextAreaField";
import { useAction } from "../../ui/useAction";
import { PollOptionFields } from "./PollOptionFields";
import { PollSettings } from "./PollSettings";
import {
  buildPollRequest,
  emptyPollDraft,
  isPollComplete,
  listFilledOptions,
  type PollDraft,
} from "./poll-draft";

interface PollComposerDialogProps {
  conversationName: string;
  language: Language;
  busy: boolean;
  onClose: () => void;
  /** Closes the dialog when it succeeds. */
  onSubmit: (poll: PollCreateRequest) => Promise<void>;
}

/** Writes a poll for a conversation. */
export function PollComposerDialog({
  conversationName,
  language,
  busy,
  onClose,
  onSubmit,
}: PollComposerDialogProps) {
  const text = (korean: string, english: string) => pickText(language, korean, english);
  const [draft, setDraft] = useState(emptyPollDraft);
  const { run, error, setError } = useAction(onSubmit, (failure) =>
    describeRefusal(failure, text("설문을 만들지 못했습니다.", "Could not create the poll.")),
  );
  const change = (part: Partial<PollDraft>) => setDraft((current) => ({ ...current, ...part }));
  const isComplete = isPollComplete(draft);

  function submit() {
    if (!isComplete || busy) return;
    const request = buildPollRequest(draft, Date.now());
    if (request !== undefined) void run(request);
    else setError(text("마감 시각은 현재보다 이후여야 합니다.", "Closing time must be in the future."));
  }

  return (
    <Dialog
      escape="when-idle"
      mark={<Icon name="list-bulleted" />}
      eyebrow={conversationName}
      title={text("설문조사 만들기", "Create a poll")}
      busy={busy}
      error={error}
      onSubmit={submit}
      onClose={onClose}
      language={language}
      footer={
        <DialogButtons
          // A limit above the number of options is lowered to it, without a word.
          formNoValidate
          busy={busy}
          busyLabel={text("게시 중…", "Posting…")}
          disabled={!isComplete}
          onCancel={busy ? undefined : onClose}
          language={language}
        >
          {text("설문 게시", "Post poll")}
        </DialogButtons>
      }
    >
      <div className="dialog-fields">
        <TextAreaField
          autoFocus
          label={text("질문", "Question")}
          placeholder={text("무엇을 물어볼까요?", "What would you like to ask?")}
          maxLength={300}
          rows={2}
          value={draft.question}
          onChange={(question) => change({ question })}
        />
        <PollOptionFields
          options={draft.options}
          language={language}
          onChange={(options) => change({ options })}
        />
        {!isComplete && listFilledOptions(draft).length >= 2 && (
          <p className="poll-composer-hint" role="status">
            {text("질문과 서로 다른 선택지를 입력해 주세요.", "Enter a question and unique options.")}
          </p>
        )}
        <PollSettings draft={draft} language={language} onChange={change} />
      </div>
    </Dialog>
  );
}
