import { useCallback, useState } from "react";
import { PressLine } from "../lib/press-line";
import { tellLateFailure } from "./late-failures";
import { useGiven } from "./useAction";

interface ActionLine<Arguments extends readonly unknown[]> {
  /** Runs when the earlier ones have ended; an entry that waits already is not done twice. Never fails. */
  readonly run: (...args: Arguments) => Promise<void>;
  /** Whether this entry, or any, is under way or waits for its turn: its button shows it and takes no press. */
  readonly isBusy: (key?: string) => boolean;
  /** The last failure, in words. */
  readonly error: string | undefined;
  readonly setError: (error: string | undefined) => void;
}

/**
 * `useAction` for lists, where people press one entry after the other: each press is done in its turn, whatever the earlier
 * ones still wait for, also when the list has gone meanwhile. `keyOf` tells the entries apart.
 */
export function useActionLine<Arguments extends readonly unknown[], Result>(
  keyOf: (...args: Arguments) => string,
  perform: (...args: Arguments) => Promise<Result>,
  describeFailure: (error: unknown, ...args: Arguments) => string,
  onDone?: (result: Result, ...args: Arguments) => void,
): ActionLine<Arguments> {
  const [line] = useState(() => ({ jobs: new PressLine(), keys: new Set<string>() }));
  const [busyKeys, setBusyKeys] = useState<ReadonlySet<string>>(line.keys);
  const [error, setError] = useState<string>();
  const { given, whenShown } = useGiven({ keyOf, perform, describeFailure, onDone });

  const run = useCallback(
    async (...args: Arguments) => {
      const { keyOf: getKey, perform: performNow } = given.current;
      const key = getKey(...args);
      if (line.keys.has(key) || !given.current.isShown) return;
      line.keys.add(key);
      setBusyKeys(new Set(line.keys));
      setError(undefined);
      try {
        const result = await line.jobs.add(() => performNow(...args));
        whenShown(() => given.current.onDone?.(result, ...args));
      } catch (failure) {
        const text = given.current.describeFailure(failure, ...args);
        setError(text);
        if (!given.current.isShown) tellLateFailure(text);
      } finally {
        line.keys.delete(key);
        setBusyKeys(new Set(line.keys));
      }
    },
    [given, whenShown, line],
  );

  return {
    run,
    isBusy: (key) => (key === undefined ? busyKeys.size > 0 : busyKeys.has(key)),
    error,
    setError,
  };
}
