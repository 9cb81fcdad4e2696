import "./StatusSuggestions.css";
import { useId } from "react";
import { type Language, translate } from "../../language/translate";
import { Icon, type IconName } from "../../ui/Icon";
import { formatStatusExpiry, type RecentStatus } from "./custom-status";

interface StatusSuggestionsProps {
  title: string;
  statuses: readonly (RecentStatus & { icon?: IconName })[];
  language: Language;
  onChoose: (status: RecentStatus) => void;
}

/** Statuses to take over, each with the time that it lasts. */
export function StatusSuggestions({ title, statuses, language, onChoose }: StatusSuggestionsProps) {
  const titleId = useId();
  return (
    <section className="status-suggestions" aria-labelledby={titleId}>
      <h3 id={titleId}>{title}</h3>
      {statuses.map((status) => (
        <button
          key={status.text}
          type="button"
          className="status-suggestion"
          onClick={() => onChoose(status)}
        >
          <Icon name={status.icon ?? "status"} size={16} />
          <span className="status-suggestion-text">{translate(language, status.text)}</span>
          <small>{translate(language, formatStatusExpiry(status.expiry))}</small>
        </button>
      ))}
    </section>
  );
}
