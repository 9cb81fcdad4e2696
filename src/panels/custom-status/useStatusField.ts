import { useState } from "react";
import { useTranslate } from "../../language/useTranslate";
import { readStatus } from "./custom-status";

/** What a field for a status shows: a suggestion in the reader's language, and what they type as they type it. */
export function useStatusField(text: string, onChange: (text: string) => void) {
  const t = useTranslate();
  const [typed, setTyped] = useState<string>();
  return {
    value: text === typed ? text : readStatus(text, t),
    onChange: (changed: string) => {
      setTyped(changed);
      onChange(changed);
    },
  };
}
