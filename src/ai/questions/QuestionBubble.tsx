import "./QuestionBubble.css";
import { usePreferences } from "../../core/context";
import { dateTimeFormat } from "../../lib/format";

/** The person's own words; `askedAt` is missing while they are being answered. */
export function QuestionBubble({ text, askedAt }: { text: string; askedAt?: string }) {
  const preferences = usePreferences();
  return (
    <div className="ai-question">
      <p className="ai-question-text">{text}</p>
      {askedAt !== undefined && (
        <time className="ai-question-time" dateTime={askedAt}>
          {dateTimeFormat("time", preferences).format(Date.parse(askedAt))}
        </time>
      )}
    </div>
  );
}
