import { createContext, useContext } from "react";
import { type Language, translate } from "./translate";

export interface Translate {
  /** The text in the reader's language. */
  (korean: string): string;
  /** A text that holds a name or a number brings its English along. */
  (korean: string, english: string): string;
}

const translators: Record<Language, Translate> = {
  ko: (korean) => korean,
  en: (korean, english?: string) => english ?? translate("en", korean),
};

/** The language of everything below; a workspace and the screens before it set it once. */
export const LanguageContext = createContext<Language>("ko");

export function useLanguage(): Language {
  return useContext(LanguageContext);
}

/** Gives the function for all texts that a component shows: `const t = useTranslate();` */
export function useTranslate(): Translate {
  return translators[useLanguage()];
}
