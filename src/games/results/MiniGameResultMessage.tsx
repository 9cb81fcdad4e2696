import type { ReactNode } from "react";
import type { Message } from "../../contracts/messages";
import { FoldingText } from "../../conversation/message/FoldingText";
import { FortuneCookieCard } from "./FortuneCookieCard";
import { MiniGameResultCard } from "./MiniGameResultCard";
import { parseFortuneCookieResult, parseMiniGameResult } from "./result-messages";

/** What a game came to in the place of the message that tells it. */
export function MiniGameResultMessage({
  message: { text },
  children,
}: {
  message: Message;
  children: ReactNode;
}) {
  const fortune = parseFortuneCookieResult(text);
  if (fortune) return <FortuneCookieCard result={fortune} />;
  const result = parseMiniGameResult(text);
  return result ? <FoldingText>{<MiniGameResultCard result={result} />}</FoldingText> : children;
}
