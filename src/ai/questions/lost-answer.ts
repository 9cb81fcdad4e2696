import { getAiAssistantHistory } from "../../api/ai/assistant";
import { HttpError } from "../../api/request";
import { clockToleranceMs } from "../../api/server-clock";
import { isUnanswered } from "../../api/unanswered";
import type { AssistantTurn } from "../../contracts/ai/assistant";

/** Whether the server may have answered all the same: the line broke, before the answer or in the middle of it. */
export function mayBeAnswered(failure: unknown): boolean {
  return isUnanswered(failure) || (failure instanceof HttpError && failure.code === "INVALID_AI_STREAM");
}

/** The answer among these that was given to a question since a moment. */
export function findAnswerIn(
  turns: readonly AssistantTurn[],
  text: string,
  since: number,
): AssistantTurn | undefined {
  return turns.findLast(
    ({ question, askedAt }) => question === text && Date.parse(askedAt) > since - clockToleranceMs,
  );
}

/** The answer that was given to a question since a moment, whether or not it has arrived. */
export async function findAnswer(
  conversationId: string,
  text: string,
  since: number,
): Promise<AssistantTurn | undefined> {
  const { turns } = await getAiAssistantHistory(conversationId);
  return findAnswerIn(turns, text, since);
}
