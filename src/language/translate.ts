import type { Language } from "../lib/locale";
import { findEnglish } from "./english-tables";
import { defaultProductName, nameProduct } from "./product-name";
import type { KnownText } from "./texts";

export type { Language } from "../lib/locale";

function choose(language: Language, korean: string, english?: string): string {
  return language === "en" ? (english ?? findEnglish(korean) ?? korean) : korean;
}

/** The text in the language. */
export function translate(language: Language, korean: KnownText): string;
/** A text that holds a name or a number brings its English along. */
export function translate(language: Language, korean: string, english: string): string;
export function translate(language: Language, korean: string, english?: string): string {
  return choose(language, korean, english);
}

/**
 * A text that came from elsewhere, as the message of an error: without an entry it stays as it is, and so does the
 * status that it may end with, as in "(503)".
 */
export function translateMessage(language: Language, message: string): string {
  const [status = ""] = / \(\d{3}\)$/.exec(message) ?? [];
  return choose(language, message.slice(0, message.length - status.length)) + status;
}

/**
 * `translate` for one reader, who knows the product by the name that the site gives it. A text that brings its English along
 * holds names that people gave, which nobody changes.
 */
export interface Translate {
  (korean: KnownText): string;
  (korean: string, english: string): string;
}

export function createTranslate(language: Language, productName: string): Translate {
  const isRenamed = productName !== defaultProductName;
  return (korean: string, english?: string) => {
    const text = choose(language, korean, english);
    return isRenamed && english === undefined ? nameProduct(text, productName) : text;
  };
}
