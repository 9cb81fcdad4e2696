import "./QuestionComposer.css";
import { type RefObject, type SyntheticEvent, useLayoutEffect, useRef } from "react";
import { maxQuestionLength } from "../../contracts/ai/assistant";
import { useCore } from "../../core/context";
import { useFeatureState } from "../../core/feature-state";
import { useLanguage, useTranslate } from "../../language/useTranslate";
import { numberFormat } from "../../lib/format";
import { Button } from "../../ui/Button";
import { Icon } from "../../ui/Icon";
import { useAwaitedField } from "../../ui/useDialogFocus";
import { askDraft } from "../question-settings/ask";
import { chooseFiles, questionSettings, useDocumentMode } from "../question-settings/settings";
import { usePeriodFault } from "../question-settings/usePeriodFault";
import { questionDraft, writeQuestion } from "./question-draft";

/** Where the next question is written, also while one is being answered. */
export function QuestionComposer() {
  const t = useTranslate();
  const core = useCore();
  const field = useRef<HTMLTextAreaElement>(null);
  const text = useFeatureState(questionDraft, (draft) => draft.text);
  const lacksFiles = useFeatureState(questionSettings, ({ files }) => files.length === 0);
  const documentMode = useDocumentMode();
  const periodFault = usePeriodFault();
  const filesFault = documentMode === "selected" && lacksFiles ? t(...chooseFiles) : undefined;
  const fault = useLengthFault(text.trim().length) ?? periodFault ?? filesFault;
  const canAsk = text.trim() !== "" && fault === undefined;
  useDraft(field);
  useAwaitedField(field);
  const submit = (event: SyntheticEvent) => {
    event.preventDefault();
    // Why nothing is asked stands below the field, where screen readers look at no key.
    if (fault) core.speak(fault);
    askDraft(core);
  };
  return (
    <form className="ai-assistant-composer" onSubmit={submit}>
      <div className="ai-composer-box">
        <textarea
          ref={field}
          className="ai-composer-field"
          rows={2}
          placeholder={t("예: 7월달 주요 내용 정리해줘")}
          aria-label={t("질문 입력")}
          // Kept, whatever closes.
          data-draft
          onInput={(event) => writeQuestion(core, event.currentTarget.value)}
          onKeyDown={(event) => {
            const { isComposing, keyCode } = event.nativeEvent;
            if (event.key !== "Enter" || event.shiftKey || isComposing || keyCode === 229) return;
            submit(event);
          }}
        />
        <Button
          type="submit"
          kind="primary"
          className="button-icon ai-composer-send"
          title={t("질문 보내기")}
          aria-label={t("질문 보내기")}
          disabled={!canAsk}
          onClick={() => field.current?.focus()}
        >
          <Icon name="send" />
        </Button>
      </div>
      <p className={fault ? "ai-composer-hint" : "ai-composer-hint ai-composer-keys"}>
        {fault ?? t("Enter 전송 · Shift+Enter 줄바꿈")}
      </p>
    </form>
  );
}

/** Follows the draft. The field owns its words: drawn from outside, it would lose those that come before the first redraw. */
function useDraft(field: RefObject<HTMLTextAreaElement | null>): void {
  const core = useCore();
  useLayoutEffect(() => {
    const write = ({ text }: { text: string }) => {
      if (field.current && field.current.value !== text) field.current.value = text;
    };
    write(questionDraft.get(core));
    return questionDraft.store(core).subscribe(write);
  }, [core, field]);
}

/** Why a text is no question, in words: a pasted one can be far too long, and is not cut without a word. */
function useLengthFault(length: number): string | undefined {
  const t = useTranslate();
  const language = useLanguage();
  if (length <= maxQuestionLength) return undefined;
  const [most, now] = [maxQuestionLength, length].map((count) => numberFormat(language).format(count));
  return t(
    `질문은 최대 ${most}자입니다. 지금 ${now}자이니 줄여 주세요.`,
    `A question can have ${most} characters. This one has ${now}: please shorten it.`,
  );
}
