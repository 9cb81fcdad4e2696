/*
 * Places a select inside a labelled field, whose render function hands over the props that the
 * select takes on. It keeps no state: a choice leaves through `onChange`, and the owner passes the
 * new value back in.
 */
import type { ReactNode } from "react";
import { ChoiceSelect } from "./ChoiceSelect";
import { Field } from "./Field";

interface Option<Value extends string> {
  /**
   * Also the React key, so it must be unique within the list.
   */
  readonly value: Value;
  readonly label: string;
  /** Only tells what is missing. */
  readonly disabled?: boolean;
}

interface SelectFieldProps<Value extends string> {
  label: string;
  help?: ReactNode;
  options: readonly Option<Value>[];
  value: Value;
  disabled?: boolean;
  onChange: (value: Value) => void;
}

/** A labelled list of choices, which acts when the choice is made. */
export function SelectField<Value extends string>({
  label,
  help,
  options,
  value,
  disabled = false,
  onChange,
}: SelectFieldProps<Value>) {
  return (
    <Field label={label} help={help}>
      {(control) => (
        <ChoiceSelect
          {...control}
          value={value}
          disabled={disabled}
          onChoose={(chosen) => {
            // Looking the choice up yields it typed as `Value` without a cast; one that matches no
            // option is dropped.
            const option = options.find((one) => one.value === chosen);
            if (option) onChange(option.value);
          }}
        >
          {options.map((option) => (
            <option key={option.value} value={option.value} disabled={option.disabled}>
              {option.label}
            </option>
          ))}
        </ChoiceSelect>
      )}
    </Field>
  );
}
