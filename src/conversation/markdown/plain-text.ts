import type { Token } from "markdown-it";
import type { Message } from "../../contracts/messages";
import type { Translate } from "../../language/translate";
import { collapseWhitespace } from "../../lib/message-text";
import { parseMarkdown, spoilerPattern } from "./parse-markdown";

/** What a reader sees of one part; the parts of a line follow each other without a gap. */
function readToken({ type, content, children, info, markup, meta }: Token): string {
  switch (type) {
    case "inline":
      return (children ?? []).map(readToken).join("");
    case "text":
      return content.replace(spoilerPattern, "▒▒▒");
    case "code_inline":
    case "fence":
    case "code_block":
      return content;
    case "image":
      return (children ?? []).map(readToken).join("");
    case "list_item_open":
      if (meta) return meta.isDone === true ? "☑ " : "☐ ";
      return info === "" ? "• " : `${info}${markup} `;
    case "hardbreak":
    case "paragraph_close":
    case "heading_close":
    case "tr_close":
      return "\n";
    case "th_close":
    case "td_close":
      return " ";
    default:
      return "";
  }
}

/** The words of a Markdown text without the signs that format them. What it covers stays covered. */
export function readPlainText(text: string): string {
  return parseMarkdown(text).map(readToken).join("").trim();
}

/** The line that stands for a message in lists and beside the conversation. */
export function getMessagePreviewText(
  { text, attachments }: Pick<Message, "text" | "attachments">,
  t: Translate,
): string {
  return collapseWhitespace(readPlainText(text)) || (attachments[0]?.fileName ?? t("첨부 파일"));
}
