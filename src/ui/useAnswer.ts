import { usePagedList } from "./useList";

interface Asked<Answer> {
  readonly answer: Answer | undefined;
  readonly isPending: boolean;
  readonly hasFailed: boolean;
}

/**
 * What the server answers: asked when mounted and anew whenever `key` changes; without a key there is nothing to
 * ask. Answers to an earlier key are dropped.
 */
export function useAnswer<Answer>(
  key: string | undefined,
  ask: (signal: AbortSignal) => Promise<Answer>,
): Asked<Answer> {
  const { rows, failure } = usePagedList(key, async (_, signal) => ({ rows: [await ask(signal)] }));
  const hasFailed = failure !== undefined;
  return { answer: rows?.[0], isPending: key !== undefined && !rows && !hasFailed, hasFailed };
}
