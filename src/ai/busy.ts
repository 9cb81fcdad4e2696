import type { Core } from "../core/core";
import { useFeatureState } from "../core/feature-state";
import { questions } from "./questions/questions";
import { isSummarizing, selectionSummary } from "./selection-summary/selection-summary";

/** Whether the assistant is at work: it takes one request at a time, and its settings wait for the end. */
export function isAssistantBusy(core: Core): boolean {
  return questions.get(core).pending !== undefined || isSummarizing(selectionSummary.get(core));
}

export function useAssistantBusy(): boolean {
  const isAnswering = useFeatureState(questions, ({ pending }) => pending !== undefined);
  return useFeatureState(selectionSummary, isSummarizing) || isAnswering;
}
