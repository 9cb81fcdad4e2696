import { useState } from "react";
import { useTranslate } from "../language/useTranslate";

/**
 * Whoever types several names, one after the other, sees only the last in the field: the next takes the place of one that has
 * chosen nobody. This says which those were, as long as none of those chosen is called so.
 */
export function useMissedNames(chosen: readonly string[]) {
  const t = useTranslate();
  const [names, setNames] = useState<ReadonlySet<string>>(new Set());
  const isChosen = (name: string) => chosen.some((one) => one.toLowerCase().includes(name.toLowerCase()));
  const missed = [...names].filter((name) => !isChosen(name));
  return {
    text: missed.length > 0 ? `${t("선택되지 않은 이름")}: ${missed.join(", ")}` : undefined,
    miss: (typed: string) => setNames((now) => new Set(now).add(typed.trim())),
  };
}
