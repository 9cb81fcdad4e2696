import { createContext, useContext } from "react";
import type { Language } from "../lib/locale";
import { defaultProductName } from "./product-name";
import { createTranslate, type Translate } from "./translate";

interface Reading {
  readonly language: Language;
  /** What the site calls the product. */
  readonly productName: string;
  readonly t: Translate;
  /** Another one when there is more English to draw. */
  readonly edition: number;
}

export const ReadingContext = createContext<Reading>({
  language: "ko",
  productName: defaultProductName,
  t: createTranslate("ko", defaultProductName),
  edition: 0,
});

/** Gives the function for all texts that a component shows: `const t = useTranslate();` */
export function useTranslate(): Translate {
  return useContext(ReadingContext).t;
}

/** The language of the screen, for dates, numbers and the order of names. */
export function useLanguage(): Language {
  return useContext(ReadingContext).language;
}

export function useProductName(): string {
  return useContext(ReadingContext).productName;
}
