/*
 * Draws a titled list of buttons, one for each status, and hands the chosen status to the caller
 * unchanged. Only the display is translated: the callback gets the stored text, so a preset keeps
 * its Korean wording. The same list serves recent statuses and presets.
 */
import "./StatusSuggestions.css";
import { useId } from "react";
import { translateMessage } from "../../language/translate";
import { useLanguage, useTranslate } from "../../language/useTranslate";
import { Icon, type IconName } from "../../ui/Icon";
import { formatStatusExpiry, type RecentStatus } from "./custom-status";

interface StatusSuggestionsProps {
  title: string;
  /**
   * Texts must differ within one list, because they are the React keys. Presets bring an icon; a
   * status without one gets the `status` icon.
   */
  statuses: readonly (RecentStatus & { icon?: IconName })[];
  onChoose: (status: RecentStatus) => void;
}

/** Statuses to take over, each with the time that it lasts. */
export function StatusSuggestions({ title, statuses, onChoose }: StatusSuggestionsProps) {
  const t = useTranslate();
  const language = useLanguage();
  // Two of these lists can stand in one dialog, so the id that ties a section to its heading has
  // to be unique for each.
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
          <span className="status-suggestion-text">{translateMessage(language, status.text)}</span>
          <small>{t(formatStatusExpiry(status.expiry))}</small>
        </button>
      ))}
    </section>
  );
}
