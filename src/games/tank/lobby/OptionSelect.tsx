import { useId } from "react";

interface OptionSelectProps<Value extends string | number> {
  label: string;
  /** What it is called where the label alone would not do. */
  name?: string;
  value: Value;
  options: readonly (readonly [Value, string])[];
  onChange: (value: Value) => void;
}

/** A choice on one line with its label. */
export function OptionSelect<Value extends string | number>({
  label,
  name = label,
  value,
  options,
  onChange,
}: OptionSelectProps<Value>) {
  const id = useId();
  return (
    <div className="tank-lobby-option">
      <label htmlFor={id}>{label}</label>
      <select
        id={id}
        aria-label={name}
        value={value}
        onChange={(event) => {
          const chosen = options[event.target.selectedIndex];
          if (chosen) onChange(chosen[0]);
        }}
      >
        {options.map(([option, text]) => (
          <option key={option} value={option}>
            {text}
          </option>
        ))}
      </select>
    </div>
  );
}
