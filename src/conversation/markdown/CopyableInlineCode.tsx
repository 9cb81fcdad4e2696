import "./CopyableInlineCode.css";
import { useEffect, useRef, useState } from "react";
import { copyText } from "../../ui/copy-text";
import { InlineButton } from "./InlineButton";

const copiedMs = 1500;

/** Code within a line that goes to the clipboard at a click. */
export function CopyableInlineCode({ code }: { code: string }) {
  const [copied, setCopied] = useState(false);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);

  async function copy() {
    try {
      await copyText(code);
    } catch {
      return;
    }
    clearTimeout(timer.current);
    timer.current = setTimeout(() => setCopied(false), copiedMs);
    setCopied(true);
  }

  const title = copied ? "복사됨" : "클릭하여 복사";
  return (
    <span className="copyable-inline-code">
      <InlineButton
        className="message-copyable-inline-code-source"
        title={title}
        aria-label={`${code} · ${title}`}
        onClick={copy}
      >
        <code>{code}</code>
      </InlineButton>
      <span className="copyable-inline-code-notice" role="status">
        {copied && "복사됨"}
      </span>
    </span>
  );
}
