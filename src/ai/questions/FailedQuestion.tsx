import { useCore } from "../../core/context";
import { useFeatureState } from "../../core/feature-state";
import { useTranslate } from "../../language/useTranslate";
import { Button } from "../../ui/Button";
import { Callout } from "../../ui/Callout";
import { useAssistantBusy } from "../busy";
import { QuestionBubble } from "./QuestionBubble";
import { questions, retryQuestion } from "./questions";

/** The question that got no answer, to be asked again. */
export function FailedQuestion() {
  const t = useTranslate();
  const core = useCore();
  const failed = useFeatureState(questions, (state) => state.failed);
  const isBusy = useAssistantBusy();
  if (failed === undefined) return null;
  return (
    <div className="ai-turn">
      <QuestionBubble text={failed.question.text} />
      <Callout
        kind="danger"
        action={
          <Button small kind="quiet" icon="refresh" disabled={isBusy} onClick={() => retryQuestion(core)}>
            {t("다시 시도", "Retry question")}
          </Button>
        }
      >
        {failed.error}
      </Callout>
    </div>
  );
}
