import "./PersonRow.css";
import { memo, type ReactNode } from "react";
import type { PresenceStatus } from "../contracts/presence";
import { BotBadge } from "./BotBadge";
import { type Person, PersonAvatar } from "./PersonAvatar";

interface PersonRowProps {
  person: Person;
  presence?: PresenceStatus | undefined;
  /** Small mark after the name: a role, "added". */
  tag?: string | undefined;
  /** Second line. */
  detail?: string | undefined;
  title?: string;
  disabled?: boolean;
  /** Makes the row a button; it learns the row so that something can open beside it. */
  onPress?: (personId: string, row: HTMLElement) => void;
  /** Makes the row a checkbox. */
  checked?: boolean;
  onToggle?: (personId: string, checked: boolean) => void;
  /** Stands at the right, outside of what is pressed: a menu, a button. */
  trailing?: ReactNode;
}

/** One person in a list. Handlers get the id, so that one function serves all rows. */
export const PersonRow = memo(function PersonRow({
  person,
  presence,
  tag,
  detail,
  title,
  disabled = false,
  onPress,
  checked,
  onToggle,
  trailing,
}: PersonRowProps) {
  const content = (
    <>
      <PersonAvatar person={person} presence={presence} size="small" />
      <span className="person-row-text">
        <span className="person-row-first">
          <span className="person-row-name">{person.displayName}</span>
          {person.kind && <BotBadge author={{ kind: person.kind }} />}
          {tag && <span className="person-row-tag">{tag}</span>}
        </span>
        {detail && <span className="person-row-detail">{detail}</span>}
      </span>
    </>
  );
  return (
    <div className="person-row">
      {checked !== undefined ? (
        <label className="person-row-main" title={title}>
          <input
            type="checkbox"
            checked={checked}
            disabled={disabled}
            onChange={(event) => onToggle?.(person.id, event.target.checked)}
          />
          {content}
        </label>
      ) : onPress ? (
        <button
          type="button"
          className="person-row-main"
          title={title}
          disabled={disabled}
          onClick={(event) => onPress(person.id, event.currentTarget)}
        >
          {content}
        </button>
      ) : (
        <div className="person-row-main" title={title}>
          {content}
        </div>
      )}
      {trailing}
    </div>
  );
});
