import { useEffect, useRef, useState } from "react";
import { copyText } from "./copy-text";

/** Copies a text; `copied` is true for a moment afterwards. A refused clipboard changes nothing. */
export function useCopy(text: string, shownMs: number) {
  const [copied, setCopied] = useState(false);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);

  async function copy() {
    try {
      await copyText(text);
    } catch {
      return;
    }
    clearTimeout(timer.current);
    timer.current = setTimeout(() => setCopied(false), shownMs);
    setCopied(true);
  }

  return { copied, copy };
}
