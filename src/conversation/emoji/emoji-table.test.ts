/*
 * Reads the real Korean table and checks what is left after both filters, the version limit and
 * the reaction contract, and how the skin tones are filled in.
 */
import korean from "emoji-picker-react/data/emojis-ko";
import { expect, test } from "vitest";
import { readEmojiTable } from "./emoji-table";

const emojis = readEmojiTable(korean, 16).flatMap((group) => group.emojis);
const find = (value: string) => emojis.find((emoji) => emoji.value === value);

test("offers what a reaction can keep, and no flags or keycaps that it refuses", () => {
  expect(emojis.length).toBeGreaterThan(1800);
  expect(find("👍")?.name).toBe("올린 엄지");
  expect(["❤️", "🇰🇷", "🏴‍☠️"].map((value) => find(value)?.value)).toEqual(["❤️", "🇰🇷", "🏴‍☠️"]);
  expect(["1️⃣", "🏴󠁧󠁢󠁥󠁮󠁧󠁿", "🏴󠁧󠁢󠁳󠁣󠁴󠁿", "🏴󠁧󠁢󠁷󠁬󠁳󠁿"].map(find)).toEqual([undefined, undefined, undefined, undefined]);
});

test("gives both people of a pair the chosen skin tone", () => {
  expect(find("👍")?.tones).toEqual(["👍🏻", "👍🏼", "👍🏽", "👍🏾", "👍🏿"]);
  // Index 4 is the darkest tone; the variation that mixes no other tone is taken, so both people
  // match.
  expect(find("🧑‍🤝‍🧑")?.tones?.[4]).toBe("🧑🏿‍🤝‍🧑🏿");
  expect(find("😀")?.tones).toBeUndefined();
});

test("leaves out what this device cannot draw", () => {
  // With a limit of 13 the version 13 sample stays and the version 14 one goes.
  const older = readEmojiTable(korean, 13).flatMap((group) => group.emojis.map(({ value }) => value));
  expect(older).toContain("🥲");
  expect(older).not.toContain("🫠");
});
