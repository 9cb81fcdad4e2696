/*
 * Draws inline code as a button that copies it, with one translated title serving as tooltip,
 * accessible name and notice.
 */
import "./CopyableInlineCode.css";
import { useTranslate } from "../../language/useTranslate";
import { useCopy } from "../../ui/useCopy";
import { InlineButton } from "./InlineButton";

/** Code within a line that goes to the clipboard at a click. */
export function CopyableInlineCode({ code }: { code: string }) {
  const { copied, copy } = useCopy(code, 1_500);
  const t = useTranslate();
  // The status element below stays in the page and is merely empty until something is copied, so
  // assistive technology can announce the change.
  const title = t(copied ? "복사됨" : "클릭하여 복사");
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
        {copied && title}
      </span>
    </span>
  );
}
