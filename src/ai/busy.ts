import { useFeatureState } from "../core/feature-state";
import { questions } from "./questions/question-state";
import { isSummarizing, selectionSummary } from "./selection-summary/selection-summary";

/** Whether the assistant is at work: further questions, and its settings, wait for the end. */
export function useAssistantBusy(): boolean {
  const isAnswering = useFeatureState(questions, ({ pending }) => pending !== undefined);
  return useFeatureState(selectionSummary, isSummarizing) || isAnswering;
}
