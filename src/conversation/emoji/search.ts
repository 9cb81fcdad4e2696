import type { Emoji } from "./emoji-table";

function rank({ words }: Emoji, query: string): number | undefined {
  if (words.includes(query)) return 0;
  if (words.some((word) => word.startsWith(query))) return 1;
  return words.some((word) => word.includes(query)) ? 2 : undefined;
}

function findMatches(emojis: readonly Emoji[], query: string): Emoji[] {
  const matches = emojis.flatMap((emoji) => {
    const found = rank(emoji, query);
    return found === undefined ? [] : { emoji, found };
  });
  return matches.sort((one, other) => one.found - other.found).map(({ emoji }) => emoji);
}

/**
 * While a Korean syllable is being typed, its last consonant may still move on to the next one: "핱" is "하트" half
 * way. This takes that consonant off.
 */
function dropUnfinishedConsonant(query: string): string {
  const rest = query.slice(0, -1);
  const last = query.charCodeAt(query.length - 1);
  if (last >= 0x3131 && last <= 0x3163) return rest;
  const final = last >= 0xac00 && last <= 0xd7a3 ? (last - 0xac00) % 28 : 0;
  return rest + String.fromCharCode(last - final);
}

/** The emoji that a query finds, whole words first. */
export function searchEmojis(emojis: readonly Emoji[], query: string): Emoji[] {
  const wanted = query.trim().toLowerCase();
  const matches = findMatches(emojis, wanted);
  if (matches.length > 0) return matches;
  const unfinished = dropUnfinishedConsonant(wanted);
  return unfinished === wanted ? [] : findMatches(emojis, unfinished);
}
