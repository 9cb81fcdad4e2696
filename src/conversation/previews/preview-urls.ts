import { parseHttpUrl } from "../../lib/http-url";

const trailingPunctuation = new Set([")", ",", ".", "!", "?"]);

function trimEnd(url: string): string {
  let end = url.length;
  while (trailingPunctuation.has(url.charAt(end - 1))) end--;
  return url.slice(0, end);
}

/**
 * The web addresses written in a message that get a preview: each once, and not those that are the target of a
 * Markdown link. One walk through the text, however many addresses it holds.
 */
export function extractPreviewUrls(text: string, limit = 3): string[] {
  const urls = new Set<string>();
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
    const isBracketed = before.endsWith("<");
    urls.add(trimEnd(isBracketed ? match.replace(/>.*/, "") : match));
    if (urls.size === limit) break;
  }
  return [...urls];
}

/** Whether an address names a picture by the ending of its path. */
export function isImageUrl(text: string): boolean {
  return /\.(?:avif|gif|jpe?g|png|webp)$/i.test(parseHttpUrl(text)?.pathname ?? "");
}
