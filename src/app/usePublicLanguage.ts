import { initialLanguage, type Language } from "../language/translate";
import { useShownLanguage } from "../language/useShownLanguage";

/** The language of the screens that stand before a person's preferences are known. */
export function usePublicLanguage(): Language {
  const language = initialLanguage();
  // These screens can speak it already; what they open and what follows them may need the rest.
  useShownLanguage(language);
  return language;
}
