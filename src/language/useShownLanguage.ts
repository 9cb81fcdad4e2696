import { useEffect, useSyncExternalStore } from "react";
import type { Language } from "../lib/locale";
import { getEnglishEdition, onEnglishEdition, prepareEnglish } from "./english-tables";

/** The language that the screens can be shown in now: the wanted one, or Korean while its texts are on the way. */
export function useShownLanguage(wanted: Language): Language {
  const isReady = useSyncExternalStore(onEnglishEdition, () => getEnglishEdition() > 0);
  useEffect(() => {
    if (wanted === "en") void prepareEnglish();
  }, [wanted]);
  return isReady ? wanted : "ko";
}
