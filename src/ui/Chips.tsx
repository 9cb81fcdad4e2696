import "./Chips.css";
import { Icon } from "./Icon";

interface Chip {
  readonly id: string;
  readonly label: string;
  /** A second line. */
  readonly detail?: string | undefined;
}

interface ChipsProps {
  label: string;
  chips: readonly Chip[];
  /** The remove button's accessible name. */
  describeRemoval: (chip: Chip) => string;
  disabled?: boolean;
  onRemove: (id: string) => void;
}

/** What has been chosen so far, in the order of choosing. Only the cross takes one out: people press a name to see whose it is. */
export function Chips({ label, chips, describeRemoval, disabled = false, onRemove }: ChipsProps) {
  if (chips.length === 0) return null;
  return (
    <ul className="chips" aria-label={label}>
      {chips.map((chip) => (
        <li key={chip.id} className="chip">
          <span className="chip-label" title={[chip.label, chip.detail].filter(Boolean).join("\n")}>
            {chip.label}
            {chip.detail && <small className="chip-detail">{chip.detail}</small>}
          </span>
          <button
            type="button"
            className="chip-remove"
            aria-label={describeRemoval(chip)}
            title={describeRemoval(chip)}
            disabled={disabled}
            // Whoever was writing writes on.
            onMouseDown={(event) => event.preventDefault()}
            onClick={() => onRemove(chip.id)}
          >
            <Icon name="close" size={12} />
          </button>
        </li>
      ))}
    </ul>
  );
}
