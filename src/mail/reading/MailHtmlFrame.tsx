import "./MailHtmlFrame.css";
import { useEffect, useMemo, useRef } from "react";
import { useTranslate } from "../../language/useTranslate";
import frameStyle from "./mail-frame-style.css?raw";
import { sanitizeMailHtml } from "./sanitize-mail";

const minHeight = 48;
const maxHeight = 100_000;
/** After so many changes of its height by itself, a mail scrolls within its frame. */
const mostSteps = 10;
/** What every usual paper has room for, beside the margins and the sender's picture. */
const paperWidth = "580px";

/** Styles the document in the frame and keeps the frame as high as it. Returns its end. */
function fitFrame(frame: HTMLIFrameElement, css: string): () => void {
  const { contentDocument: mail, contentWindow: page } = frame;
  const Sheet =
    page && "CSSStyleSheet" in page ? (page as typeof globalThis & Window).CSSStyleSheet : undefined;
  if (!mail?.body || !page || !Sheet) return () => {};
  // A document takes only sheets that its own window has made.
  const sheet = new Sheet();
  sheet.replaceSync(`${css}\n${frameStyle}`);
  mail.adoptedStyleSheets = [sheet];

  const fitHeight = () => {
    const height = Math.ceil(mail.body.getBoundingClientRect().height) + 2;
    const bounded = `${Math.min(maxHeight, Math.max(minHeight, height))}px`;
    if (frame.style.height !== bounded) frame.style.height = bounded;
  };
  let next = 0;
  let width = 0;
  let steps = 0;
  const update = (cause: unknown) => {
    // Only another width or a picture changes a mail that is left alone: one that grows with its frame has to stop.
    if (cause instanceof Event || width !== page.innerWidth) steps = 0;
    width = page.innerWidth;
    if (steps++ > mostSteps) return;
    cancelAnimationFrame(next);
    next = requestAnimationFrame(fitHeight);
  };
  // Nothing is measured any more while the page is printed, and never what browsers skip as it is out of sight.
  const card = frame.closest("article");
  let heightOnScreen = "";
  const takePaper = () => {
    heightOnScreen = frame.style.height;
    frame.style.width = paperWidth;
    card?.style.setProperty("content-visibility", "visible");
    fitHeight();
  };
  const leavePaper = () => {
    frame.style.height = heightOnScreen;
    frame.style.width = "";
    card?.style.removeProperty("content-visibility");
  };
  addEventListener("beforeprint", takePaper);
  addEventListener("afterprint", leavePaper);
  const size = new ResizeObserver(update);
  size.observe(mail.body);
  mail.addEventListener("load", update, true);
  return () => {
    size.disconnect();
    mail.removeEventListener("load", update, true);
    cancelAnimationFrame(next);
    removeEventListener("beforeprint", takePaper);
    removeEventListener("afterprint", leavePaper);
  };
}

interface MailHtmlFrameProps {
  html: string;
  /** Whether pictures may come from outside. */
  images: boolean;
  subject: string;
}

/** A stranger's HTML, locked into a frame that is as high as what it holds. */
export function MailHtmlFrame({ html, images, subject }: MailHtmlFrameProps) {
  const t = useTranslate();
  const { css, srcDoc } = useMemo(() => sanitizeMailHtml(html, images), [html, images]);
  const endFit = useRef(() => {});
  useEffect(() => () => endFit.current(), []);
  return (
    <iframe
      className="mail-rich-body"
      title={t(`${subject} 메일 원문`, `${subject}: the mail as it was written`)}
      sandbox="allow-same-origin allow-popups allow-popups-to-escape-sandbox"
      referrerPolicy="no-referrer"
      srcDoc={srcDoc}
      style={{ height: minHeight }}
      onLoad={({ currentTarget }) => {
        endFit.current();
        endFit.current = fitFrame(currentTarget, css);
      }}
    />
  );
}
