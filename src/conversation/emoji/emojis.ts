import { useLanguage } from "../../language/useTranslate";
import { loadChunkWithRetry } from "../../lib/lazy";
import type { Language } from "../../lib/locale";
import { useAnswer } from "../../ui/useAnswer";
import { findNewestEmojiVersion } from "./emoji-support";
import { type EmojiGroup, type EmojiTable, readEmojiTable } from "./emoji-table";

// Only the tables of that package: its own picker writes style elements into the page, which a strict page refuses.
const tables: Record<Language, () => Promise<{ default: EmojiTable }>> = {
  ko: () => import("emoji-picker-react/data/emojis-ko"),
  en: () => import("emoji-picker-react/data/emojis-en"),
};

const loading: { [language in Language]?: Promise<EmojiGroup[]> } = {};
const ready: { [language in Language]?: EmojiGroup[] } = {};

async function loadEmojis(language: Language): Promise<EmojiGroup[]> {
  try {
    const { default: table } = await loadChunkWithRetry(tables[language]);
    const groups = readEmojiTable(table, findNewestEmojiVersion());
    ready[language] = groups;
    return groups;
  } catch (error) {
    delete loading[language];
    throw error;
  }
}

/** Fetches the emoji with their names in a language, once. */
export function prepareEmojis(language: Language): Promise<EmojiGroup[]> {
  loading[language] ??= loadEmojis(language);
  return loading[language];
}

/** The emoji with their names in a language, as soon as they are here. After a failure the next opening tries again. */
export function useEmojis(): EmojiGroup[] | undefined {
  const language = useLanguage();
  return useAnswer(language, () => prepareEmojis(language)).answer ?? ready[language];
}
