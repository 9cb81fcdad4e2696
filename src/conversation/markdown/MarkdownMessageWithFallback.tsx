import "./MarkdownMessageWithFallback.css";
import { type ComponentProps, Suspense } from "react";
import { lazyScreen } from "../../lib/lazy";
import { limitMarks } from "../../lib/message-text";

const MarkdownMessage = lazyScreen(
  () => import("./MarkdownMessage"),
  (module) => module.MarkdownMessage,
);

/** Fetches the renderer, so that the first messages stand as they will stay. */
export const prepareMarkdown = MarkdownMessage.prepare;

/** Markdown wherever the client shows some. Until its renderer has arrived, the text stands there as written. */
export function MarkdownMessageWithFallback(props: ComponentProps<typeof MarkdownMessage>) {
  return (
    <Suspense fallback={<div className="message-text message-text-pending">{limitMarks(props.text)}</div>}>
      <MarkdownMessage {...props} />
    </Suspense>
  );
}
