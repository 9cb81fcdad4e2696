import { splitAtMatches } from "./search-matches";

/** The beginning of a found text with the words of the query marked. */
export function SearchHighlight({ text, query }: { text: string; query: string }) {
  return splitAtMatches(text, query).map((part, index) =>
    // biome-ignore lint/suspicious/noArrayIndexKey: a part is its place in the text
    part.isMatch ? <mark key={index}>{part.text}</mark> : part.text,
  );
}
