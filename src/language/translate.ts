import type { Language } from "../lib/locale";
import { findEnglish } from "./english-tables";
import { defaultProductName, nameProduct } from "./product-name";
import type { KnownText } from "./texts";

export type { Language } from "../lib/locale";

/** The text in the language. */
export function translate(language: Language, korean: KnownText): string;
/** A text that holds a name or a number brings its English along. */
export function translate(language: Language, korean: string, english: string): string;
export function translate(language: Language, korean: string, english?: string): string {
  return language === "en" ? (english ?? translateMessage(language, korean)) : korean;
}

/** A text that came from elsewhere, as the message of an error: without an entry it stays as it is. */
export function translateMessage(language: Language, message: string): string {
  return (language === "en" ? findEnglish(message) : undefined) ?? message;
}

/** `translate` for one reader, who knows the product by the name that the site gives it. */
export interface Translate {
  (korean: KnownText): string;
  (korean: string, english: string): string;
}

export function createTranslate(language: Language, productName: string): Translate {
  const find = (korean: string, english?: string) =>
    language === "en" ? (english ?? translateMessage(language, korean)) : korean;
  if (productName === defaultProductName) return find;
  return (korean: string, english?: string) => nameProduct(find(korean, english), productName);
}
