import createDomPurify from "dompurify";
import { tameStyle, tameStyleSheet } from "./tame-css";

// Its own, so that no other screen's hooks act on mails.
const purifier = createDomPurify(window);

const tags = (
  "html head body style p br div span strong b em i u s blockquote ul ol li a h1 h2 h3 h4 h5 h6 table tbody thead " +
  "tfoot tr td th colgroup col hr pre code small center font"
).split(" ");
/** None of them holds an address. Most mails are laid out with them. */
const plainAttributes = (
  "title alt width height colspan rowspan style class id align valign bgcolor color face size cellpadding " +
  "cellspacing border dir"
).split(" ");

/** Cells that span more take browsers seconds. */
const mostColumns = 50;

interface SafeMail {
  /** The mail's own style sheets. */
  css: string;
  /** The document for the frame. */
  srcDoc: string;
}

/** What a stranger's mail may show: neither scripts nor forms, and from outside at most pictures. */
export function sanitizeMailHtml(html: string, images: boolean): SafeMail {
  const mail = purifier.sanitize(html, {
    WHOLE_DOCUMENT: true,
    RETURN_DOM: true,
    ALLOWED_TAGS: images ? [...tags, "img"] : tags,
    ALLOWED_ATTR: ["href", ...(images ? ["src"] : []), ...plainAttributes],
    ALLOW_DATA_ATTR: false,
    ALLOW_ARIA_ATTR: false,
    ALLOWED_URI_REGEXP: /^https:\/\//i,
    ADD_URI_SAFE_ATTR: plainAttributes,
  });
  if (!mail) throw new Error("This browser cannot read HTML");
  const sheets = [...mail.querySelectorAll("style")];
  const css = tameStyleSheet(sheets.map(({ textContent }) => textContent).join("\n"));
  for (const sheet of sheets) sheet.remove();
  for (const element of mail.querySelectorAll<HTMLElement>("[style]")) tameStyle(element);
  for (const cell of mail.querySelectorAll<HTMLTableCellElement>("[colspan]")) {
    cell.colSpan = Math.min(cell.colSpan, mostColumns);
  }
  for (const link of mail.querySelectorAll("a")) {
    link.target = "_blank";
    link.rel = "noopener noreferrer";
  }
  const policy = [
    "default-src 'none'",
    "script-src 'none'",
    `img-src ${images ? "https:" : "'none'"}`,
    "style-src-elem 'none'",
    "style-src-attr 'unsafe-inline'",
    "form-action 'none'",
    "base-uri 'none'",
  ].join("; ");
  const head = `<meta charset="utf-8"><meta name="referrer" content="no-referrer"><meta http-equiv="Content-Security-Policy" content="${policy}">`;
  return {
    css,
    srcDoc: `<!doctype html><html lang="ko"><head>${head}</head>${mail.querySelector("body")?.outerHTML}</html>`,
  };
}
