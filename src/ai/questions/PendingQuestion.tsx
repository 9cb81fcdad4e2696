/*
 * Draws the question that is being answered, with a spinner, the progress in words and a button
 * that cancels it. The progress comes from the shared `questions` state and not from the question
 * itself, so this suits only the one question that is pending.
 */
import "./PendingQuestion.css";
import { useCore, useSlice } from "../../core/context";
import { useFeatureState } from "../../core/feature-state";
import { isDirectMessage } from "../../core/navigation/view";
import { useTranslate } from "../../language/useTranslate";
import { Button } from "../../ui/Button";
import { Spinner } from "../../ui/Spinner";
import { describeProgress } from "./describe-progress";
import { focusQuestionField } from "./focus-question-field";
import { QuestionBubble } from "./QuestionBubble";
import { type Question, questions } from "./question-state";
import { cancelQuestion } from "./questions";

/** The question that is being answered, and the way to stop it. */
export function PendingQuestion({ question }: { question: Question }) {
  const t = useTranslate();
  const core = useCore();
  // Undefined while no progress is stored; `describeProgress` then says that the messages are
  // being looked through.
  const progress = useFeatureState(questions, (state) => state.progress);
  // Follows the conversation in view and only chooses between the wording for direct messages and
  // that for channels.
  const isDirect = useSlice(({ view }) => isDirectMessage(view));
  // The field takes the focus first, since cancelling takes this entry and its button away.
  const cancel = () => {
    focusQuestionField();
    cancelQuestion(core, question);
  };
  return (
    <div className="ai-turn ai-turn-pending" data-subject={question.id}>
      <QuestionBubble text={question.text} />
      <div className="ai-progress">
        <Spinner />
        <div className="ai-progress-text">
          <p>{describeProgress(progress, isDirect, t)}</p>
          <p className="ai-progress-note">
            {t("외부 AI 제공자에 전송하기 전에 대화 권한과 입력 한도를 확인합니다.")}
          </p>
        </div>
        <Button small onClick={cancel}>
          {t("취소")}
        </Button>
      </div>
    </div>
  );
}
