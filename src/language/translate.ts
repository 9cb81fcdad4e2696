import { loadChunkWithRetry } from "../lib/lazy";
import type { Language } from "../lib/locale";
import { readStorageItem, writeStorageItem } from "../lib/storage";
import firstTexts from "./english/app.json";

export type { Language } from "../lib/locale";

const languageKey = "pellora-language";
const patienceMs = 3000;

// The screens before sign-in have their English at hand. The whole table is large and readers of Korean never
// need it, so it arrives on request; the other texts stay Korean until then.
let english: ReadonlyMap<string, string> = new Map(Object.entries(firstTexts));
let isComplete = false;
let loading: Promise<void> | undefined;
const redraws = new Set<() => void>();

/** The text in the language; Korean without an English entry stays Korean. */
export function translate(language: Language, korean: string): string {
  return language === "en" ? (english.get(korean) ?? korean) : korean;
}

/** The language where no signed-in person's preferences are at hand; read it at every render. */
export function initialLanguage(): Language {
  const stored = readStorageItem("persistent", languageKey);
  if (stored === "ko" || stored === "en") return stored;
  return navigator.language.toLowerCase().startsWith("en") ? "en" : "ko";
}

/** Makes the signed-in person's language that of the page and of this browser's next start. */
export function rememberLanguage(language: Language): void {
  writeStorageItem("persistent", languageKey, language);
  document.documentElement.lang = language;
}

/** Whether `translate` knows every text in the language now. */
export function isLanguageReady(language: Language): boolean {
  return language !== "en" || isComplete;
}

/**
 * Fetches what the language needs beyond the first screens. It never fails, and ends after a few seconds even
 * without a connection: the texts are Korean then until the table has arrived.
 */
export function prepareLanguage(language: Language): Promise<void> {
  if (isLanguageReady(language)) return Promise.resolve();
  loading ??= loadChunkWithRetry(() => import("./english-table")).then(
    (module) => {
      english = module.englishTable;
      isComplete = true;
      for (const redraw of redraws) redraw();
    },
    () => {
      loading = undefined;
    },
  );
  return Promise.race([loading, new Promise<void>((resolve) => setTimeout(resolve, patienceMs))]);
}

/** Calls back when a language has become ready; returns the way out. */
export function onLanguageReady(redraw: () => void): () => void {
  redraws.add(redraw);
  return () => redraws.delete(redraw);
}
