import { useState } from "react";
import { useAnswer } from "../../ui/useAnswer";

/**
 * Something that the server is asked whenever the person wants to know it. A newer question, and forgetting it, drop
 * the answer to the one before, also if that has yet to come.
 */
export function useInquiry<Question, Answer>(
  put: (question: Question) => Promise<Answer>,
  /** What is asked without the person's doing. */
  first?: Question,
) {
  const [{ count, question }, setAsked] = useState({ count: 0, question: first });
  const { answer, lastAnswer, isPending, failure } = useAnswer(
    question === undefined ? undefined : String(count),
    async () => (question === undefined ? undefined : put(question)),
  );
  const change = (next: Question | undefined) =>
    setAsked((now) => ({ count: now.count + 1, question: next }));
  return {
    answer,
    /** Stays until there is a newer one. */
    lastAnswer: question === undefined ? undefined : lastAnswer,
    isPending,
    failure,
    ask: (next: Question) => change(next),
    forget: () => change(undefined),
  };
}
