import type { Emoji } from "./emoji-table";
import { spellOutHangul } from "./hangul";

function rank({ words }: Emoji, query: string): number | undefined {
  if (words.includes(query)) return 0;
  if (words.some((word) => word.startsWith(query))) return 1;
  return words.some((word) => word.includes(query)) ? 2 : undefined;
}

/** The emoji that a query finds, whole words first. */
export function searchEmojis(emojis: readonly Emoji[], query: string): Emoji[] {
  const wanted = spellOutHangul(query.trim().toLowerCase());
  const matches = emojis.flatMap((emoji) => {
    const found = rank(emoji, wanted);
    return found === undefined ? [] : { emoji, found };
  });
  return matches.sort((one, other) => one.found - other.found).map(({ emoji }) => emoji);
}
