/*
 * Draws a fieldset of radio inputs, each inside a label, so a press anywhere on a card selects it.
 * The group keeps no choice of its own: `value` decides which card is checked, and `onChange` only
 * reports the card that was picked. A `value` that matches no choice leaves them all unchecked.
 */
import "./ChoiceCards.css";
import { type ReactNode, useId } from "react";
import { Icon, type IconName } from "./Icon";

interface Choice<Value extends string> {
  /**
   * Also the React key and the end of the description's id, so it must be unique among the choices
   * and free of spaces, which would split `aria-describedby`.
   */
  readonly value: Value;
  readonly title: string;
  readonly description?: string | undefined;
  readonly icon?: IconName;
  /** How it stands, at the end of the card. */
  readonly state?: ReactNode;
  readonly disabled?: boolean;
}

interface ChoiceCardsProps<Value extends string> {
  label: string;
  choices: readonly Choice<Value>[];
  value: Value;
  disabled?: boolean;
  onChange: (value: Value) => void;
}

/** One of a few, each on a card with room to explain itself. */
export function ChoiceCards<Value extends string>({
  label,
  choices,
  value,
  disabled = false,
  onChange,
}: ChoiceCardsProps<Value>) {
  // The shared name makes the radios one group for the arrow keys and keeps it apart from other
  // groups.
  const name = useId();
  return (
    <fieldset className="choice-cards" disabled={disabled}>
      <legend className="visually-hidden">{label}</legend>
      {choices.map((choice) => (
        <label key={choice.value} className="choice-card">
          <input
            type="radio"
            name={name}
            className="choice-card-input"
            aria-label={choice.title}
            aria-describedby={choice.description && `${name}-${choice.value}`}
            checked={choice.value === value}
            disabled={choice.disabled}
            onChange={() => onChange(choice.value)}
          />
          {choice.icon && <Icon name={choice.icon} size={20} />}
          <span className="choice-card-text">
            <span className="choice-card-title">{choice.title}</span>
            {choice.description && (
              <span id={`${name}-${choice.value}`} className="choice-card-description">
                {choice.description}
              </span>
            )}
          </span>
          {choice.state}
        </label>
      ))}
    </fieldset>
  );
}
