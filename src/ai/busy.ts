import type { Core } from "../core/core";
import { useFeatureState } from "../core/feature-state";
import { questions } from "./questions/questions";

/** Whether the assistant is at work: it takes one request at a time, and its settings wait for the end. */
export function isAssistantBusy(core: Core): boolean {
  return questions.get(core).pending !== undefined;
}

export function useAssistantBusy(): boolean {
  return useFeatureState(questions, ({ pending }) => pending !== undefined);
}
