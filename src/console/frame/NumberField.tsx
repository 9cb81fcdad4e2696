import { useState } from "react";
import { Field } from "../../ui/Field";

interface NumberFieldProps {
  label: string;
  help?: string;
  /** What is counted, after the field. */
  unit?: string;
  min: number;
  max: number;
  disabled?: boolean;
  value: number;
  onChange: (value: number) => void;
}

/** A whole number within its limits, which the browser checks before the form is sent. */
export function NumberField({ label, help, unit, value, onChange, ...input }: NumberFieldProps) {
  // An empty field is no number, and must be able to stay empty while somebody types the next one.
  const [isEmpty, setEmpty] = useState(false);
  return (
    <Field label={label} help={help}>
      {(control) => (
        <span className="console-number">
          <input
            {...input}
            {...control}
            type="number"
            required
            value={isEmpty ? "" : value}
            onChange={(event) => {
              const { value: typed, valueAsNumber } = event.target;
              setEmpty(typed === "");
              if (!Number.isNaN(valueAsNumber)) onChange(valueAsNumber);
            }}
          />
          {unit && <span>{unit}</span>}
        </span>
      )}
    </Field>
  );
}
