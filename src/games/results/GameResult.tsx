/*
 * Decides from a message's text whether a card can stand in its place. The text goes through the
 * two parsers, and the first that accepts it settles which card is drawn.
 */
import type { ReactNode } from "react";
import type { Message } from "../../contracts/messages";
import { MessageAttachments } from "../../conversation/attachments/MessageAttachments";
import { FoldingText } from "../../conversation/message/FoldingText";
import { FortuneCookieCard } from "./FortuneCookieCard";
import { MiniGameResultCard } from "./MiniGameResultCard";
import { parseFortuneCookieResult, parseMiniGameResult } from "./result-messages";

function readCard(text: string): ReactNode {
  // The order is free of conflict: the other parser knows no fortune cookie title, so at most one
  // of them accepts a text.
  const fortune = parseFortuneCookieResult(text);
  if (fortune) return <FortuneCookieCard result={fortune} />;
  const result = parseMiniGameResult(text);
  return (
    result && (
      <FoldingText>
        <MiniGameResultCard result={result} />
      </FoldingText>
    )
  );
}

/** What a game came to; the message as it is, where its lines are not the server's. */
export function GameResult({
  message: { text, attachments },
  children,
}: {
  message: Message;
  children: ReactNode;
}) {
  const card = readCard(text);
  // A card replaces `children` altogether, which is why the attachments are drawn beside it below.
  if (!card) return children;
  return (
    <>
      {card}
      <MessageAttachments attachments={attachments} />
    </>
  );
}
