import { useEffect, useEffectEvent, useRef } from "react";
import { useTranslate } from "../language/useTranslate";
import { TypingAhead } from "./typing-ahead";

/**
 * The returned function keeps what people type for as long as `isAwaited` will hold, then it is typed where they were, Enter
 * and all. After a failure Enter is left out: nothing more is sent on top of it.
 */
export function useTypingAhead(isAwaited: boolean, hasFailed = false): (keys?: string) => TypingAhead {
  const t = useTranslate();
  const typed = useRef<TypingAhead>(undefined);
  const giveBack = useEffectEvent(() => typed.current?.giveBack(!hasFailed));
  useEffect(() => {
    if (isAwaited) return () => giveBack();
    return undefined;
  }, [isAwaited]);
  return (keys) => {
    typed.current = new TypingAhead(t, keys);
    return typed.current;
  };
}
