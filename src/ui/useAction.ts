import { useEffect, useRef, useState } from "react";

interface Action<Arguments extends readonly unknown[]> {
  /** Runs unless a run is under way. Never fails: the failure is in `error`. */
  readonly run: (...args: Arguments) => Promise<void>;
  readonly busy: boolean;
  readonly error: string | undefined;
  readonly setError: (error: string | undefined) => void;
}

/**
 * One run at a time of something that takes time, with its failure in words. What should happen only while the
 * screen still stands goes into `onDone`.
 */
export function useAction<Arguments extends readonly unknown[], Result>(
  perform: (...args: Arguments) => Promise<Result>,
  describeFailure: (error: unknown) => string,
  onDone?: (result: Result) => void,
): Action<Arguments> {
  const [busy, setBusy] = useState(false);
  const [error, setError] = useState<string>();
  const running = useRef(false);
  const mounted = useRef(false);
  useEffect(() => {
    mounted.current = true;
    return () => {
      mounted.current = false;
    };
  }, []);

  async function run(...args: Arguments) {
    if (running.current) return;
    running.current = true;
    setBusy(true);
    setError(undefined);
    try {
      const result = await perform(...args);
      if (mounted.current) onDone?.(result);
    } catch (failure) {
      setError(describeFailure(failure));
    } finally {
      running.current = false;
      setBusy(false);
    }
  }

  return { run, busy, error, setError };
}
