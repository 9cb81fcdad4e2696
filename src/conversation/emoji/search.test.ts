/*
 * Checks which emoji a query finds and in what order, on words spelled out as the real table has
 * them.
 */
import { expect, test } from "vitest";
import { spellOutHangul } from "./hangul";
import { searchEmojis } from "./search";

const emojis = [
  { value: "💌", words: ["하트 모양 편지", "러브레터"] },
  { value: "❤️", words: ["하트", "빨간색 하트"] },
  { value: "🧑‍🚀", words: ["로켓", "우주비행사"] },
  { value: "🚀", words: ["우주", "로켓"] },
  { value: "👍", words: ["like", "thumbs up"] },
  { value: "🤷", words: ["unlikely", "person shrugging"] },
].map(({ value, words }) => ({ value, name: value, words: words.map(spellOutHangul) }));

// "핱" spells out to the beginning of "하트" and so ranks both hearts as prefixes; equal ranks keep
// the order of the list, which puts the letter first.
test.each([
  ["하트", "❤️💌"],
  ["핱", "💌❤️"],
  ["빨가", "❤️"],
  ["로켓", "🚀🧑‍🚀"],
  [" Like ", "👍🤷"],
  ["likely", "🤷"],
  ["xyz", ""],
])("searching for %s finds %s", (query, found) => {
  const values = searchEmojis(emojis, query).map(({ value }) => value);
  expect(values.join("")).toBe(found);
});
