/*
 * Turns the emoji table, the custom emoji and the stored recent choices into the titled sections
 * that the grid lays out. Recent values are only strings, so each is looked up among the custom
 * and standard emoji to get back its name and picture. The result holds the recent section first,
 * then the custom one, then the groups in the order they came in, with titles already translated.
 */
import { buildCustomEmojiImageUrl } from "../../api/reactions";
import type { CustomEmoji } from "../../contracts/reactions";
import type { KnownText } from "../../language/texts";
import type { Translate } from "../../language/translate";
import { type Glyph, glyphs } from "../../ui/glyphs";
import type { Emoji, EmojiGroup, EmojiGroupId } from "./emoji-table";
import type { GridSection } from "./grid";

type SectionId = "recent" | "custom" | EmojiGroupId;

/**
 * The Record type demands a title for each section id, so a new group does not compile until it
 * has one here and an icon below.
 */
const titles: Record<SectionId, KnownText> = {
  recent: "최근 사용",
  custom: "커스텀",
  smileys_people: "표정과 사람",
  animals_nature: "동물과 자연",
  food_drink: "음식과 음료",
  travel_places: "여행과 장소",
  activities: "활동",
  objects: "사물",
  symbols: "기호",
  flags: "깃발",
};

/** The icons of the tabs, drawn like all others of the client; nothing else needs them. */
export const sectionGlyphs: Readonly<Record<SectionId, Glyph>> = {
  recent: glyphs.clock,
  custom: glyphs.image,
  smileys_people: glyphs.smile,
  animals_nature: {
    path: "M11 20a10 10 0 0 0 10-10 25.9 25.9 0 0 0-1.04-7.281 1 1 0 0 0-1.755-.325C15.833 5.5 13 5.5 9.8 6.1A7 7 0 0 0 11 20M2 21a5 5 0 0 1 2.911-4.544C7.613 15.212 8.351 15.24 11 13",
  },
  food_drink: {
    path: "M12 6.528V3a1 1 0 0 1 1-1M18.237 21A15 15 0 0 0 22 11a6 6 0 0 0-10-4.472A6 6 0 0 0 2 11a15.1 15.1 0 0 0 3.763 10 3 3 0 0 0 3.648.648 5.5 5.5 0 0 1 5.178 0A3 3 0 0 0 18.237 21",
  },
  travel_places: {
    path: "M17.8 19.2 16 11l3.5-3.5C21 6 21.5 4 21 3c-1-.5-3 0-4.5 1.5L13 8 4.8 6.2c-.5-.1-.9.1-1.1.5l-.3.5c-.2.5-.1 1 .3 1.3L9 12l-2 3H4l-1 1 3 2 2 3 1-1v-3l3-2 3.5 5.3c.3.4.8.5 1.3.3l.5-.2c.4-.3.6-.7.5-1.2",
  },
  activities: {
    path: "M10 14.66V17a1 1 0 0 1-1 1 2 2 0 0 0-2 2v2M14 14.66V17a1 1 0 0 0 1 1 2 2 0 0 1 2 2v2M17.916 10H19.5A2.5 2.5 0 0 0 22 7.5V5a1 1 0 0 0-1-1h-3M4 22h16M6 9a6 6 0 0 0 12 0V3a1 1 0 0 0-1-1H7a1 1 0 0 0-1 1zM6.084 10H4.5A2.5 2.5 0 0 1 2 7.5V5a1 1 0 0 1 1-1h3",
  },
  objects: {
    path: "M15 14c.2-1 .7-1.7 1.5-2.5 1-.9 1.5-2.2 1.5-3.5A6 6 0 0 0 6 8c0 1 .2 2.2 1.5 3.5.7.7 1.3 1.5 1.5 2.5M9 18h6M10 22h4",
  },
  symbols: {
    path: "M2 9.5a5.5 5.5 0 0 1 9.591-3.676.56.56 0 0 0 .818 0A5.49 5.49 0 0 1 22 9.5c0 2.29-1.5 4-3 5.5l-5.492 5.313a2 2 0 0 1-3 .019L5 15c-1.5-1.5-3-3.2-3-5.5",
  },
  flags: {
    path: "M4 22V4a1 1 0 0 1 .4-.8A6 6 0 0 1 8 2c3 0 5 2 7.333 2q2 0 3.067-.8A1 1 0 0 1 20 4v10a1 1 0 0 1-.4.8A6 6 0 0 1 16 16c-3 0-5-2-8-2a6 6 0 0 0-4 1.528",
  },
};

/**
 * Narrows the grid's section: the title, optional there for search results, is required here.
 */
export interface PickerSection extends GridSection {
  readonly id: SectionId;
  readonly title: string;
}

/**
 * The value has the same form that a reaction keeps, so a custom emoji can be stored among the
 * recent ones and found again by it. The colons belong to the shown name; the search word goes
 * without them.
 */
export function toPickerEmoji({ id, name }: Pick<CustomEmoji, "id" | "name">): Emoji {
  return { value: `custom:${id}`, name: `:${name}:`, words: [name], imageUrl: buildCustomEmojiImageUrl(id) };
}

/** A chosen skin tone stays with what was chosen, whatever tone is set by now. */
function findChosen(emojis: readonly Emoji[], value: string): Emoji | undefined {
  const found = emojis.find((emoji) => emoji.value === value || emoji.tones?.includes(value));
  // Without tones, applySkinTone falls back to the value. A stored "👍🏿" is found through the tones
  // of "👍", keeps its own value and is not recoloured when another tone is set.
  return found && { ...found, value, tones: undefined };
}

/** All that the picker offers, in its order; what is empty is left out. */
export function buildSections(
  groups: readonly EmojiGroup[],
  custom: readonly Emoji[],
  recent: readonly string[],
  t: Translate,
): PickerSection[] {
  const all = [...custom, ...groups.flatMap(({ emojis }) => emojis)];
  // A stored value that is no longer offered, such as a deleted custom emoji, yields an empty
  // array and drops out, while the others keep their order.
  const recentEmojis = recent.flatMap((value) => findChosen(all, value) ?? []);
  const sections: { id: SectionId; emojis: readonly Emoji[] }[] = [
    { id: "recent", emojis: recentEmojis },
    { id: "custom", emojis: custom },
    ...groups,
  ];
  return sections
    .filter(({ emojis }) => emojis.length > 0)
    .map(({ id, emojis }) => ({ id, emojis, title: t(titles[id]) }));
}
