/*
 * Draws a question that got no answer, with its error and a button that asks it once more. The
 * button is disabled while the assistant is busy.
 */
import { useCore } from "../../core/context";
import { useTranslate } from "../../language/useTranslate";
import { Button } from "../../ui/Button";
import { Callout } from "../../ui/Callout";
import { useAssistantBusy } from "../busy";
import { askAgain } from "../question-settings/ask";
import { focusQuestionField } from "./focus-question-field";
import { QuestionBubble } from "./QuestionBubble";
import type { FailedQuestion as Failed } from "./question-state";

/** The question that got no answer, to be asked again. */
export function FailedQuestion({ failed }: { failed: Failed }) {
  const t = useTranslate();
  const core = useCore();
  const isBusy = useAssistantBusy();
  // The focus moves before the question is asked again: this entry may then give way to a pending
  // one, and a focus still on its button would go with it.
  const retry = () => {
    focusQuestionField();
    askAgain(core, failed);
  };
  return (
    <div className="ai-turn" data-subject={failed.question.id}>
      <QuestionBubble text={failed.question.text} />
      <Callout
        kind="danger"
        action={
          <Button small kind="quiet" icon="refresh" disabled={isBusy} onClick={retry}>
            {t("다시 시도", "Retry question")}
          </Button>
        }
      >
        {failed.error}
      </Callout>
    </div>
  );
}
