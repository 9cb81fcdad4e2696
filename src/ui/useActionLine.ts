import { useCallback, useState } from "react";
import { PressLine } from "../lib/press-line";
import { readingMs } from "../lib/reading-time";
import { tellLateFailure } from "./late-failures";
import { useGiven } from "./useAction";

interface ActionLine<Arguments extends readonly unknown[]> {
  /** Runs when the earlier ones have ended; an entry that waits already is not done twice. Never fails. */
  readonly run: (...args: Arguments) => Promise<void>;
  /** Whether this entry, or any, is under way or waits for its turn: its button shows it and takes no press. */
  readonly isBusy: (key?: string) => boolean;
  /** What has failed, in words. Each stays until the same is tried again, or the next press after there was time to read it. */
  readonly error: string | undefined;
  /** The same for the entries with these keys alone. */
  readonly errorOf: (isMeant: (key: string) => boolean) => string | undefined;
  /** Says something else until the next press. Without words it takes away what there was time to read, and all of an entry. */
  readonly setError: (error: string | undefined, key?: string) => void;
}

interface Failure {
  readonly text: string;
  readonly time: number;
}

/** The place of what belongs to no entry. */
const general = "";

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
  const [failures, setFailures] = useState<ReadonlyMap<string, Failure>>(new Map());
  const note = useCallback((key: string, text: string | undefined) => {
    const isUnread = ({ time }: Failure) => Date.now() - time < readingMs;
    setFailures((now) => {
      const left = [...now].filter(([of, failure]) => of !== key && of !== general && isUnread(failure));
      return new Map(text ? [...now, [key, { text, time: Date.now() }]] : left);
    });
  }, []);
  const { given, whenShown } = useGiven({ keyOf, perform, describeFailure, onDone });

  const run = useCallback(
    async (...args: Arguments) => {
      const { keyOf: getKey, perform: performNow } = given.current;
      const key = getKey(...args);
      if (line.keys.has(key) || !given.current.isShown) return;
      line.keys.add(key);
      setBusyKeys(new Set(line.keys));
      note(key, undefined);
      try {
        const result = await line.jobs.add(() => performNow(...args));
        whenShown(() => given.current.onDone?.(result, ...args));
      } catch (failure) {
        const text = given.current.describeFailure(failure, ...args);
        note(key, text);
        if (!given.current.isShown) tellLateFailure(text);
      } finally {
        line.keys.delete(key);
        setBusyKeys(new Set(line.keys));
      }
    },
    [given, whenShown, line, note],
  );
  const errorOf = (isMeant: (key: string) => boolean) => {
    const meant = [...failures].filter(([key]) => isMeant(key)).map(([, { text }]) => text);
    return [...new Set(meant)].join(" ") || undefined;
  };

  return {
    run,
    isBusy: (key) => (key === undefined ? busyKeys.size > 0 : busyKeys.has(key)),
    error: errorOf(() => true),
    errorOf,
    setError: useCallback((text, key = general) => note(key, text), [note]),
  };
}
