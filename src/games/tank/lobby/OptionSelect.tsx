/*
 * Wraps a select so that its callers work with typed values, numbers included, although the
 * element itself deals only in strings. The value goes in as text, and the choice is looked up
 * among the options on its way back.
 */
import { useId } from "react";
import { ChoiceSelect } from "../../../ui/ChoiceSelect";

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
      <ChoiceSelect
        id={id}
        aria-label={name}
        value={String(value)}
        onChoose={(wanted) => {
          // Finding the option by its text gives back the original value: "20" becomes the number
          // 20. A text that matches no option is ignored.
          const chosen = options.find(([option]) => String(option) === wanted);
          if (chosen) onChange(chosen[0]);
        }}
      >
        {options.map(([option, text]) => (
          <option key={option} value={option}>
            {text}
          </option>
        ))}
      </ChoiceSelect>
    </div>
  );
}
