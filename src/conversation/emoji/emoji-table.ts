import { ReactionEmoji } from "../../contracts/reactions";
import { spellOutHangul } from "./hangul";

/** An emoji that can be chosen. */
export interface Emoji {
  /** What a reaction keeps: the character, or `custom:` and an id. */
  readonly value: string;
  readonly name: string;
  /** What finds it, the name last: in lower case and spelled out. */
  readonly words: readonly string[];
  /** The same emoji in each skin tone, from the lightest to the darkest. */
  readonly tones?: readonly string[] | undefined;
  /** The picture of a custom emoji. */
  readonly imageUrl?: string;
}

/** The emoji in a skin tone: 0 for none, else from 1 for the lightest to 5 for the darkest. */
export function applySkinTone({ value, tones }: Emoji, tone: number): string {
  return tones?.[tone - 1] ?? value;
}

const groupIds = [
  "smileys_people",
  "animals_nature",
  "food_drink",
  "travel_places",
  "activities",
  "objects",
  "symbols",
  "flags",
] as const;
export type EmojiGroupId = (typeof groupIds)[number];

export interface EmojiGroup {
  readonly id: EmojiGroupId;
  readonly emojis: readonly Emoji[];
}

/** The package's own format: words, code points, variations in skin tone, and the version that brought it. */
interface TableEntry {
  readonly n: readonly string[];
  readonly u: string;
  readonly v?: readonly string[];
  readonly a: string;
}

export interface EmojiTable {
  readonly emojis: Readonly<Record<string, readonly TableEntry[]>>;
}

const skinTones = ["1f3fb", "1f3fc", "1f3fd", "1f3fe", "1f3ff"];

function toText(codes: string): string {
  return String.fromCodePoint(...codes.split("-").map((code) => Number.parseInt(code, 16)));
}

/** Where an emoji shows two people, both get the tone. */
function applyTone(variations: readonly string[], tone: string): string | undefined {
  return variations.find((codes) => skinTones.every((other) => codes.includes(other) === (other === tone)));
}

function readEntry({ u: codes, n: words, v: variations }: TableEntry): Emoji {
  const value = toText(codes);
  return {
    value,
    name: words.at(-1) ?? value,
    words: words.map((word) => spellOutHangul(word.toLowerCase())),
    tones: variations && skinTones.map((tone) => toText(applyTone(variations, tone) ?? codes)),
  };
}

/** The emoji that a reaction can keep and this device can draw. */
export function readEmojiTable({ emojis }: EmojiTable, newestVersion: number): EmojiGroup[] {
  return groupIds.map((id) => ({
    id,
    emojis: (emojis[id] ?? [])
      .filter(({ a: version }) => Number(version) <= newestVersion)
      .map(readEntry)
      .filter(({ value }) => ReactionEmoji.safeParse(value).success),
  }));
}
