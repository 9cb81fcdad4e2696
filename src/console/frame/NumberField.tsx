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
  /** The number that was taken out of the field: it stays empty until there is another one, typed or not. */
  const [removed, setRemoved] = useState<number>();
  if (removed !== undefined && removed !== value) setRemoved(undefined);
  return (
    <Field label={label} help={help}>
      {(control) => (
        <span className="console-number">
          <input
            {...input}
            {...control}
            type="number"
            required
            value={value === removed ? "" : value}
            onChange={(event) => {
              const { value: typed, valueAsNumber } = event.target;
              setRemoved(typed === "" ? value : undefined);
              if (!Number.isNaN(valueAsNumber)) onChange(valueAsNumber);
            }}
          />
          {unit && <span>{unit}</span>}
        </span>
      )}
    </Field>
  );
}
