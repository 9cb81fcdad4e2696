import { type ReactNode, useContext, useMemo } from "react";
import type { Language } from "../lib/locale";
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
  const reading = useMemo(
    () => ({ language, productName, t: createTranslate(language, productName) }),
    [language, productName],
  );
  return <ReadingContext value={reading}>{children}</ReadingContext>;
}
