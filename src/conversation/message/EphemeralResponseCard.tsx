/*
 * Draws a command's response with the markup classes of an ordinary message, but under a fixed
 * system name instead of an author. Its text goes through the markdown renderer with image
 * previews turned off.
 */
import "./EphemeralResponseCard.css";
import type { SlashCommandResponse } from "../../contracts/slash-commands";
import { useTranslate } from "../../language/useTranslate";
import { Icon } from "../../ui/Icon";
import { MarkdownMessageWithFallback } from "../markdown/MarkdownMessageWithFallback";

interface EphemeralResponseCardProps {
  response: SlashCommandResponse;
  /**
   * Already formatted by the caller; the machine-readable time comes from response.createdAt.
   */
  timeLabel: string;
}

/** The answer to a command, which nobody else sees. It stands among the messages and looks like one. */
export function EphemeralResponseCard({ response, timeLabel }: EphemeralResponseCardProps) {
  const t = useTranslate();
  // The name and the note each serve twice: in the article's accessible label and in the visible
  // line above the text.
  const name = t("시스템");
  const note = t("자신만 볼 수 있습니다");
  return (
    <article className="message lead" aria-label={`${name} · ${note}`}>
      <span className="message-avatar ephemeral-response-card-avatar">
        <Icon name="code" />
      </span>
      <div className="message-content">
        <div className="message-meta">
          <span className="message-author">{name}</span>
          <time dateTime={response.createdAt}>{timeLabel}</time>
          <span className="ephemeral-response-card-note">({note})</span>
        </div>
        <MarkdownMessageWithFallback text={response.text} showImagePreviews={false} />
      </div>
    </article>
  );
}
