/*
 * Offers a choice as a group of buttons, with the pressed one derived from the owner's `value`.
 * The hidden legend names the group, and disabling the fieldset disables every button in it.
 */
import "./ToggleButtons.css";
import { useId } from "react";

interface Choice<Value extends string> {
  readonly value: Value;
  readonly label: string;
}

interface ToggleButtonsProps<Value extends string> {
  label: string;
  choices: readonly Choice<Value>[];
  /**
   * A value that matches no choice leaves all buttons unpressed.
   */
  value: Value;
  disabled?: boolean;
  /**
   * Also called when the choice already in force is pressed again.
   */
  onChange: (value: Value) => void;
}

/** One of a few short words, side by side. */
export function ToggleButtons<Value extends string>({
  label,
  choices,
  value,
  disabled = false,
  onChange,
}: ToggleButtonsProps<Value>) {
  const labelId = useId();
  return (
    <fieldset className="toggle-buttons" disabled={disabled} aria-labelledby={labelId}>
      <legend id={labelId} className="visually-hidden">
        {label}
      </legend>
      {choices.map((choice) => (
        <button
          key={choice.value}
          type="button"
          className="toggle-button"
          aria-pressed={choice.value === value}
          onClick={() => onChange(choice.value)}
        >
          {choice.label}
        </button>
      ))}
    </fieldset>
  );
}
