/*
 * Draws a question that waits for earlier work to end, with a button that takes it back. The
 * button's label holds the question's text, since several can wait at once.
 */
import { useCore } from "../../core/context";
import { useTranslate } from "../../language/useTranslate";
import { Button } from "../../ui/Button";
import { focusQuestionField } from "./focus-question-field";
import { QuestionBubble } from "./QuestionBubble";
import type { Question } from "./question-state";
import { cancelQuestion } from "./questions";

/** A question that was asked while the assistant was at work. */
export function WaitingQuestion({ question }: { question: Question }) {
  const t = useTranslate();
  const core = useCore();
  // Cancelling removes this entry, so the focus leaves its button beforehand.
  const cancel = () => {
    focusQuestionField();
    cancelQuestion(core, question);
  };
  return (
    <div className="ai-turn" data-subject={question.id}>
      <QuestionBubble text={question.text} />
      <div className="ai-progress">
        <p className="ai-progress-text">{t("앞선 작업이 끝나면 이어서 답변합니다.")}</p>
        <Button small aria-label={`${t("취소")}: ${question.text}`} onClick={cancel}>
          {t("취소")}
        </Button>
      </div>
    </div>
  );
}
