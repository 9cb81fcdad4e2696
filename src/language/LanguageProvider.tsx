/*
 * Hands everything inside one reading of the language, the product's name and the translate
 * function, and makes a new one when any of them or the loaded English changes.
 */
import { type ReactNode, useContext, useMemo, useSyncExternalStore } from "react";
import type { Language } from "../lib/locale";
import { getEnglishEdition, onEnglishEdition } from "./english-tables";
import { createTranslate } from "./translate";
import { ReadingContext } from "./useTranslate";

interface LanguageProviderProps {
  language: Language;
  /** As around it unless given. */
  productName?: string;
  children: ReactNode;
}

/** Sets the language of everything inside. */
export function LanguageProvider({ language, children, ...names }: LanguageProviderProps) {
  const around = useContext(ReadingContext);
  const productName = names.productName ?? around.productName;
  const edition = useSyncExternalStore(onEnglishEdition, getEnglishEdition);
  // The edition has to be a dependency: the language and name stay equal when a table arrives, and
  // only a new object makes the context's readers draw again.
  const reading = useMemo(
    () => ({ language, productName, t: createTranslate(language, productName), edition }),
    [language, productName, edition],
  );
  return <ReadingContext value={reading}>{children}</ReadingContext>;
}
