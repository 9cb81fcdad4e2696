import type { MessageAuthor } from "../contracts/messages";

/** The text without heaps of accents on single letters: browsers take seconds to place thousands of them. */
export function limitMarks(text: string): string {
  return text.replace(/(\p{M}{16})\p{M}+/gu, "$1");
}

/** The text on one line. */
export function collapseWhitespace(text: string): string {
  return limitMarks(text.trim().replace(/\s+/g, " "));
}

/** The first characters of a text, never half of one. */
export function truncateText(text: string, length: number): string {
  return text.slice(0, length).replace(/[\uD800-\uDBFF]$/, "");
}

/** An author's name where no badge can mark a bot. */
export function formatAuthorLabel({
  displayName,
  kind,
}: Pick<MessageAuthor, "displayName" | "kind">): string {
  return kind === "bot" ? `${displayName} [BOT]` : displayName;
}
