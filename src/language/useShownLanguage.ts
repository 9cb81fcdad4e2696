import { useEffect, useSyncExternalStore } from "react";
import { isLanguageReady, type Language, onLanguageReady, prepareLanguage } from "./translate";

/**
 * The language that texts can be shown in now: the wanted one, or Korean while its table is on the way.
 * Whoever hands a language down to the screen passes it through here, so that the switch redraws everything.
 */
export function useShownLanguage(wanted: Language): Language {
  const ready = useSyncExternalStore(onLanguageReady, () => isLanguageReady(wanted));
  useEffect(() => {
    void prepareLanguage(wanted);
  }, [wanted]);
  return ready ? wanted : "ko";
}
