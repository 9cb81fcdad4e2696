/*
 * Wraps a controlled checkbox in a label, so a press on the text counts too; the tick moves only
 * when the parent answers `onToggle` with a new `checked`.
 */
import "./CheckRow.css";
import { useId } from "react";

interface CheckRowProps {
  title: string;
  /** Second line. */
  detail?: string;
  checked: boolean;
  disabled?: boolean;
  onToggle: () => void;
}

/** One of several things to tick; the whole row ticks it. */
export function CheckRow({ title, detail, checked, disabled = false, onToggle }: CheckRowProps) {
  // Base of the element ids that name the input by its title alone and make the detail its
  // description.
  const id = useId();
  return (
    <label className="check-row">
      <input
        type="checkbox"
        aria-labelledby={`${id}-title`}
        aria-describedby={detail ? `${id}-detail` : undefined}
        checked={checked}
        disabled={disabled}
        onChange={onToggle}
      />
      <span className="check-row-text">
        <span id={`${id}-title`}>{title}</span>
        {detail && <small id={`${id}-detail`}>{detail}</small>}
      </span>
    </label>
  );
}
