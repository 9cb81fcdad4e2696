/*
 * Draws the found colleagues as buttons, while the caller's option list supplies the props that
 * tie list and options together. It keeps no state of its own.
 */
import { PersonAvatar } from "../../ui/PersonAvatar";
import { useKeyLayer } from "../../ui/useKeyLayer";
import type { useOptionList } from "../../ui/useOptionList";
import type { MailColleague } from "./useColleagues";

interface ColleagueListProps {
  /**
   * Must be in the order of the keys given to useOptionList, because optionProps and the choice
   * both go by index.
   */
  colleagues: readonly MailColleague[];
  options: ReturnType<typeof useOptionList>;
  onDismiss: () => void;
}

/** Whom the typed text may mean, below the field that it is typed into. */
export function ColleagueList({ colleagues, options, onDismiss }: ColleagueListProps) {
  useKeyLayer(onDismiss);
  return (
    <div {...options.listProps} className="option-list mail-colleague-list">
      {colleagues.map(({ id, name, email }, index) => (
        <button key={id} type="button" className="option" {...options.optionProps(index)}>
          <PersonAvatar person={{ id, displayName: name }} size="small" />
          <span className="mail-colleague">
            <span className="mail-colleague-name">{name}</span>
            <span className="mail-colleague-email">{email}</span>
          </span>
        </button>
      ))}
    </div>
  );
}
