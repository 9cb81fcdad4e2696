/*
 * Renders the response to a slash command with the classes of an ordinary message: a system avatar
 * and name, the time, a note on who can see it, and the text as Markdown. Nothing is loaded or
 * stored here; all of it comes from the response and the message settings.
 */
import "./ResponseCard.css";
import type { SlashCommandResponse } from "../../contracts/slash-commands";
import { useTranslate } from "../../language/useTranslate";
import { dateTimeFormat } from "../../lib/format";
import { Icon } from "../../ui/Icon";
import { MarkdownMessageWithFallback } from "../markdown/MarkdownMessageWithFallback";
import { useMessageSettings } from "../message/MessageSettings";

/** The answer to a command, which nobody else sees. It stands among the messages and looks like one. */
export function ResponseCard({ response }: { response: SlashCommandResponse }) {
  const { clock } = useMessageSettings();
  const t = useTranslate();
  const name = t("시스템");
  // Used twice, in the article's label and visibly in brackets after the time, so that people who
  // listen learn of it as well as those who look.
  const note = t("자신만 볼 수 있습니다");
  return (
    <article className="message lead" aria-label={`${name} · ${note}`}>
      <span className="message-avatar response-card-avatar">
        <Icon name="code" />
      </span>
      <div className="message-content">
        <div className="message-meta">
          <span className="message-author">{name}</span>
          <time dateTime={response.createdAt}>
            {dateTimeFormat("time", clock).format(Date.parse(response.createdAt))}
          </time>
          <span className="response-card-note">({note})</span>
        </div>
        <MarkdownMessageWithFallback text={response.text} showImagePreviews={false} />
      </div>
    </article>
  );
}
