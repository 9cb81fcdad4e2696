import type { Language } from "../lib/locale";

/** The text of a screen that carries its Korean and its English side by side. */
export function pickText(language: Language, korean: string, english: string): string {
  return language === "en" ? english : korean;
}
