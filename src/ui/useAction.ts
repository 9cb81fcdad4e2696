import { useCallback, useLayoutEffect, useRef, useState } from "react";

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
 * One run at a time of something that takes time, with its failure in words. What should happen only while the
 * screen still stands goes into `onDone`.
 */
export function useAction<Arguments extends readonly unknown[], Result, Failure extends string>(
  perform: (...args: Arguments) => Promise<Result>,
  describeFailure: (error: unknown, ...args: Arguments) => Failure,
  onDone?: (result: Result) => void,
): Action<Arguments, Failure> {
  const [running, setRunning] = useState<Arguments>();
  const [error, setError] = useState<Failure>();
  const isRunning = useRef(false);
  const given = { perform, describeFailure, onDone };
  /** Nothing once the screen has gone. */
  const latest = useRef<typeof given>(undefined);
  useLayoutEffect(() => {
    latest.current = given;
    return () => {
      latest.current = undefined;
    };
  });

  const run = useCallback(async (...args: Arguments) => {
    if (isRunning.current || !latest.current) return;
    isRunning.current = true;
    setRunning(args);
    setError(undefined);
    try {
      const result = await latest.current.perform(...args);
      latest.current?.onDone?.(result);
    } catch (failure) {
      setError(latest.current?.describeFailure(failure, ...args));
    } finally {
      isRunning.current = false;
      setRunning(undefined);
    }
  }, []);

  return { run, busy: running !== undefined, running, error, setError };
}
