/*
 * Keeps a covered passage in the page as a button that shows or hides its words, telling assistive
 * technology which state it is in.
 */
import "./MessageSpoiler.css";
import { useState } from "react";
import { useTranslate } from "../../language/useTranslate";
import { InlineButton } from "./InlineButton";

/** Words covered until the reader asks for them, and again when they change. */
export function MessageSpoiler({ text }: { text: string }) {
  const t = useTranslate();
  // Holds the words revealed rather than a flag: once other text arrives, the comparison below
  // fails and covers it without an effect.
  const [revealedText, reveal] = useState<string>();
  const isRevealed = revealedText === text;
  return (
    <InlineButton
      className="message-spoiler-source"
      title={t(isRevealed ? "스포일러 숨기기" : "스포일러 보기")}
      aria-label={isRevealed ? undefined : t("스포일러 보기")}
      aria-expanded={isRevealed}
      onClick={() => reveal(isRevealed ? undefined : text)}
    >
      <span aria-hidden={!isRevealed}>{text}</span>
    </InlineButton>
  );
}
