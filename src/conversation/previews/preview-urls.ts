import { parseHttpUrl } from "../../lib/http-url";
import { findAddressEnd } from "../markdown/address-end";

/**
 * The web addresses written in a message that get a preview: each once, and not those that are the target of a
 * Markdown link. One walk through the text, however many addresses it holds.
 */
export function extractPreviewUrls(text: string, limit = 3): string[] {
  const urls = new Set<string>();
  const firstUnderscore = text.indexOf("_");
  let isInLinkTarget = false;
  let isFirstInLine = true;
  let position = 0;
  for (const { index, 0: match } of text.matchAll(/https?:\/\/[^\s<]+/gi)) {
    const before = text.slice(position, index);
    position = index;
    const lineStart = before.lastIndexOf("\n") + 1;
    if (lineStart > 0) isFirstInLine = true;
    const targetStart = before.lastIndexOf("](");
    const targetEnd = before.lastIndexOf(")");
    if (targetStart !== targetEnd) isInLinkTarget = targetStart > targetEnd;

    const isDefinition = isFirstInLine && /^ {0,3}\[[^\]]+\]: *<?$/.test(before.slice(lineStart));
    isFirstInLine = false;
    if (isInLinkTarget || isDefinition) continue;
    // An address between angle brackets ends with them.
    const address = before.endsWith("<") ? match.replace(/>.*/, "") : match;
    urls.add(address.slice(0, findAddressEnd(address, 0, firstUnderscore >= index)));
    if (urls.size === limit) break;
  }
  return [...urls];
}

/** Whether an address names a picture by the ending of its path. */
export function isImageUrl(text: string): boolean {
  return /\.(?:avif|gif|jpe?g|png|webp)$/i.test(parseHttpUrl(text)?.pathname ?? "");
}
