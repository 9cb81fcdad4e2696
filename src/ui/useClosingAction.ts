import { useRef } from "react";
import type { TypingAhead } from "./typing-ahead";
import { useAction } from "./useAction";
import { useTypingAhead } from "./useTypingAhead";

/**
 * A `useAction` whose success closes the dialog that it stands in. What people type meanwhile is for where they were before:
 * it stands there once the dialog has closed.
 */
export function useClosingAction<Arguments extends readonly unknown[], Failure extends string>(
  perform: (...args: Arguments) => Promise<unknown>,
  describeFailure: (error: unknown, ...args: Arguments) => Failure,
  close: () => void,
) {
  const typed = useRef<TypingAhead>(undefined);
  const action = useAction(perform, describeFailure, () => void typed.current?.bring(close, false));
  const typeAhead = useTypingAhead(action.busy, action.error !== undefined);
  const run = async (...args: Arguments) => {
    if (action.busy) return;
    typed.current = typeAhead();
    await action.run(...args);
  };
  return { ...action, run };
}
