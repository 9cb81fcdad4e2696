/*
 * Renders a labelled checkbox that acts as a switch. The owner holds its state: `checked` comes
 * in, and a press only reports the wished value through `onChange`. The row is a `label`, so its
 * texts switch it too, while `aria-labelledby` keeps the description and state out of the switch's
 * name.
 */
import "./SwitchRow.css";
import { useId } from "react";

interface SwitchRowProps {
  title: string;
  /**
   * Empty counts as absent: neither the text nor the `aria-describedby` that would point to it is
   * rendered.
   */
  description?: string | undefined;
  checked: boolean;
  disabled?: boolean;
  /** Says beside the switch how it stands. */
  state?: string;
  onChange: (checked: boolean) => void;
}

/** A setting that is on or off; the whole row switches it. */
export function SwitchRow({
  title,
  description,
  checked,
  disabled = false,
  state,
  onChange,
}: SwitchRowProps) {
  // Keeps the title and description ids of several rows on one page apart.
  const id = useId();
  return (
    <label className="switch-row">
      <span className="switch-row-text">
        <span id={`${id}-title`} className="switch-row-title">
          {title}
        </span>
        {description && (
          <span id={`${id}-description`} className="switch-row-description">
            {description}
          </span>
        )}
      </span>
      {state && (
        <span className="switch-row-state" aria-hidden="true">
          {state}
        </span>
      )}
      <input
        type="checkbox"
        role="switch"
        className="switch"
        aria-labelledby={`${id}-title`}
        aria-describedby={description ? `${id}-description` : undefined}
        aria-checked={checked}
        checked={checked}
        disabled={disabled}
        onChange={(event) => onChange(event.target.checked)}
      />
    </label>
  );
}
