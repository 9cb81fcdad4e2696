import { useCallback, useLayoutEffect, useRef, useState } from "react";
import { tellLateFailure } from "./late-failures";

interface Action<Arguments extends readonly unknown[], Failure extends string> {
  /** Runs unless a run is under way. Never fails: the failure is in `error`. Never changes identity. */
  readonly run: (...args: Arguments) => Promise<void>;
  readonly busy: boolean;
  /** What the run under way was given: tells which of many buttons was pressed. */
  readonly running: Arguments | undefined;
  readonly error: Failure | undefined;
  readonly setError: (error: Failure | undefined) => void;
}

/**
 * One run at a time of something that takes time, with its failure in words; whoever has left the screen by then hears of
 * it all the same. What should happen only while the screen still stands goes into `onDone`. Where several entries can be
 * pressed one after the other, `useActionLine` does each of them.
 */
export function useAction<Arguments extends readonly unknown[], Result, Failure extends string>(
  perform: (...args: Arguments) => Promise<Result>,
  describeFailure: (error: unknown, ...args: Arguments) => Failure,
  onDone?: (result: Result) => void,
): Action<Arguments, Failure> {
  const [running, setRunning] = useState<Arguments>();
  const [error, setError] = useState<Failure>();
  const isRunning = useRef(false);
  const { given, whenShown } = useGiven({ perform, describeFailure, onDone });

  const run = useCallback(
    async (...args: Arguments) => {
      if (isRunning.current || !given.current.isShown) return;
      isRunning.current = true;
      setRunning(args);
      setError(undefined);
      try {
        const result = await given.current.perform(...args);
        whenShown(() => given.current.onDone?.(result));
      } catch (failure) {
        const text = given.current.describeFailure(failure, ...args);
        setError(text);
        if (!given.current.isShown) tellLateFailure(text);
      } finally {
        isRunning.current = false;
        setRunning(undefined);
      }
    },
    [given, whenShown],
  );

  return { run, busy: running !== undefined, running, error, setError };
}

/** What the component gave last, and whether it still shows. It may be hidden for a while: `whenShown` waits for its return. */
export function useGiven<Given extends object>(given: Given) {
  const latest = useRef({ ...given, isShown: false });
  const [waiting] = useState<(() => void)[]>(() => []);
  const whenShown = useCallback(
    (act: () => void) => {
      if (latest.current.isShown) act();
      else waiting.push(act);
    },
    [waiting],
  );
  useLayoutEffect(() => {
    latest.current = { ...given, isShown: true };
    for (const act of waiting.splice(0)) act();
    return () => {
      latest.current = { ...latest.current, isShown: false };
    };
  });
  return { given: latest, whenShown };
}
