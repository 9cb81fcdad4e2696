import { initialLanguage, type Language } from "../language/translate";
import { useShownLanguage } from "../language/useShownLanguage";

/** The language of the screens that stand before a person's preferences are known. */
export function usePublicLanguage(): Language {
  return useShownLanguage(initialLanguage());
}
