import { useCallback, useEffect, useEffectEvent, useMemo, useRef, useState } from "react";
import { useRetryOnline } from "./useRetryOnline";

interface Known<Answer> {
  /** The key that the answer belongs to. */
  readonly key?: string;
  readonly answer?: Answer;
  /** The latest question that has come to its end, whichever. */
  readonly ended?: object;
  /** What it failed with; wrapped, as anything can be thrown. */
  readonly failure?: { readonly error: unknown } | undefined;
}

/**
 * What the server answers: asked when mounted, anew whenever `key` changes and at `reload`; without a key there is
 * nothing to ask. Whatever a newer question has overtaken is dropped.
 */
export function useAnswer<Answer>(
  key: string | undefined,
  ask: (signal: AbortSignal, key: string) => Promise<Answer>,
) {
  const [known, setKnown] = useState<Known<Answer>>({});
  const [reloads, setReloads] = useState(0);
  // Whoever comes back to a key asks anew, whatever it failed with the last time.
  // biome-ignore lint/correctness/useExhaustiveDependencies: each asking is a question of its own
  const question = useMemo(() => (key === undefined ? undefined : {}), [key, reloads]);
  const request = useEffectEvent(ask);
  const isAsking = useRef(false);

  useEffect(() => {
    if (key === undefined || question === undefined) return;
    const overtaken = new AbortController();
    isAsking.current = true;
    const end = (result: Known<Answer>) => {
      if (overtaken.signal.aborted) return;
      isAsking.current = false;
      setKnown((now) => ({ ...now, failure: undefined, ...result, ended: question }));
    };
    request(overtaken.signal, key).then(
      (answer) => end({ key, answer }),
      (error) => end({ failure: { error } }),
    );
    return () => {
      isAsking.current = false;
      overtaken.abort();
    };
  }, [key, question]);

  const hasEnded = question !== undefined && question === known.ended;
  const failure = hasEnded ? known.failure : undefined;
  const reload = useCallback(() => setReloads((count) => count + 1), []);
  useRetryOnline(failure !== undefined, reload);
  return {
    /** The answer to this key. Asking again keeps it until a newer one has come. */
    answer: key === known.key ? known.answer : undefined,
    /** The last one that came, whatever the key was then: for what may stay on screen until the next. */
    lastAnswer: known.answer,
    isPending: question !== undefined && !hasEnded,
    failure,
    reload,
    /** Changes the loaded answer, after the person has changed what it tells of. */
    update: useCallback(
      (change: (answer: Answer) => Answer) => {
        setKnown((now) => (now.answer === undefined ? now : { ...now, answer: change(now.answer) }));
        // What is on its way may have been written before the change.
        if (isAsking.current) reload();
      },
      [reload],
    ),
  };
}
