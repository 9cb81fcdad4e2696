import type { Language } from "../lib/locale";
import { readStorageItem, writeStorageItem } from "../lib/storage";

const languageKey = "pellora-language";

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
