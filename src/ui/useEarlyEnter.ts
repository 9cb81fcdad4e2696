import { type KeyboardEvent, useEffect, useRef } from "react";
import { useTranslate } from "../language/useTranslate";
import { TypingAhead } from "./typing-ahead";

/**
 * Nobody who types a name and Enter waits for the list in between: the key, and all that is typed behind it, counts when the
 * text has found what it finds. The returned function keeps the key where it has to wait, and tells whether it does.
 */
export function useEarlyEnter(isPending: boolean): (event: KeyboardEvent) => boolean {
  const t = useTranslate();
  const held = useRef<TypingAhead>(undefined);
  useEffect(() => {
    if (!isPending) return;
    return () => held.current?.giveBack();
  }, [isPending]);
  return (event) => {
    if (!isPending) return false;
    event.preventDefault();
    held.current = new TypingAhead(t("불러오는 중…"), "\n");
    return true;
  };
}
