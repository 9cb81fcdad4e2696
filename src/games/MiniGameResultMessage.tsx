import type { ReactNode } from "react";
import { FortuneCookieCard } from "./FortuneCookieCard";
import { MiniGameResultCard } from "./MiniGameResultCard";
import { parseFortuneCookieResult, parseMiniGameResult } from "./result-messages";

/** A message's text as the card of a game's result when it is one, else whatever stands inside. */
export function MiniGameResultMessage({ text, children }: { text: string; children: ReactNode }) {
  const fortune = parseFortuneCookieResult(text);
  if (fortune) return <FortuneCookieCard result={fortune} />;
  const result = parseMiniGameResult(text);
  return result ? <MiniGameResultCard result={result} /> : children;
}
