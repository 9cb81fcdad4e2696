/*
 * Finds emoji by comparing a spelled-out query with their spelled-out words, and orders them by
 * how closely they match.
 */
import type { Emoji } from "./emoji-table";
import { spellOutHangul } from "./hangul";

function rank({ words }: Emoji, query: string): number | undefined {
  if (words.at(-1) === query) return 0;
  if (words.includes(query)) return 1;
  if (words.some((word) => word.startsWith(query))) return 2;
  return words.some((word) => word.includes(query)) ? 3 : undefined;
}

/** The emoji that a query finds: the one of that name first, then whole words. */
export function searchEmojis(emojis: readonly Emoji[], query: string): Emoji[] {
  // An empty query is a prefix of every word, so it finds each emoji that has words.
  const wanted = spellOutHangul(query.trim().toLowerCase());
  const matches = emojis.flatMap((emoji) => {
    const found = rank(emoji, wanted);
    return found === undefined ? [] : { emoji, found };
  });
  // The sort is stable: equal ranks stay in table order.
  return matches.sort((one, other) => one.found - other.found).map(({ emoji }) => emoji);
}
