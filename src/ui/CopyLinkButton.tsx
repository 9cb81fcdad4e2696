/*
 * Shows a finished copy through the button's own icon and label, then goes back; the one timer
 * sits in a ref, where a later copy can replace it and unmounting can cancel it.
 */
import { useEffect, useRef, useState } from "react";
import { type Language, translate } from "../language/translate";
import { Button } from "./Button";
import { copyText } from "./copy-text";

const copiedMs = 1_600;

/** Copies an address and says so for a moment; a refused clipboard changes nothing. */
export function CopyLinkButton({ url, language }: { url: string; language: Language }) {
  const [copied, setCopied] = useState(false);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);

  async function copy() {
    try {
      await copyText(url);
    } catch {
      return;
    }
    // Restarts the wait: after copies at 0 and 1,000 ms the label returns at 2,600, not 1,600.
    clearTimeout(timer.current);
    setCopied(true);
    timer.current = setTimeout(() => setCopied(false), copiedMs);
  }

  return (
    <Button icon={copied ? "check" : "link"} aria-live="polite" onClick={() => void copy()}>
      {translate(language, copied ? "복사됨" : "링크 복사")}
    </Button>
  );
}
