import type { ReactNode } from "react";
import { FoldingText } from "../../conversation/message/FoldingText";
import { FortuneCookieCard } from "./FortuneCookieCard";
import { MiniGameResultCard } from "./MiniGameResultCard";
import { parseFortuneCookieResult, parseMiniGameResult } from "./result-messages";

/** What a game came to; the message as it is, where its lines are not the server's. */
export function GameResult({ text, children }: { text: string; children: ReactNode }) {
  const fortune = parseFortuneCookieResult(text);
  if (fortune) return <FortuneCookieCard result={fortune} />;
  const result = parseMiniGameResult(text);
  return result ? <FoldingText>{<MiniGameResultCard result={result} />}</FoldingText> : children;
}
