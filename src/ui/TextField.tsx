import type { ComponentProps, ReactNode } from "react";
import { Field } from "./Field";

type Native = Omit<ComponentProps<"input">, "value" | "onChange" | "children" | "size">;

interface TextFieldProps extends Native {
  label: string;
  labelHidden?: boolean;
  note?: string | undefined;
  help?: ReactNode;
  value: string;
  onChange: (value: string) => void;
  /** Shows the length against `maxLength`. */
  counted?: boolean;
  /** Makes it a text of several lines; Ctrl+Enter or Command+Enter submits its form. */
  rows?: number;
}

/** A labelled text field. What exceeds `maxLength` is cut, pasted text too. */
export function TextField({
  label,
  labelHidden = false,
  note,
  help,
  value,
  onChange,
  counted = false,
  rows,
  maxLength,
  ...native
}: TextFieldProps) {
  const change = (text: string) => onChange(maxLength === undefined ? text : text.slice(0, maxLength));
  return (
    <Field
      label={label}
      labelHidden={labelHidden}
      note={note}
      help={help}
      helpEnd={
        counted && (
          <span className="field-counter">
            {value.length} / {maxLength}
          </span>
        )
      }
    >
      {(control) =>
        rows === undefined ? (
          <input
            type="text"
            {...native}
            {...control}
            maxLength={maxLength}
            value={value}
            onChange={(event) => change(event.target.value)}
          />
        ) : (
          <textarea
            {...control}
            rows={rows}
            placeholder={native.placeholder}
            disabled={native.disabled}
            required={native.required}
            // biome-ignore lint/a11y/noAutofocus: dialogs name the field to start in
            autoFocus={native.autoFocus}
            value={value}
            onChange={(event) => change(event.target.value)}
            onKeyDown={(event) => {
              if (event.key !== "Enter" || !(event.ctrlKey || event.metaKey)) return;
              if (event.nativeEvent.isComposing) return;
              event.preventDefault();
              event.currentTarget.form?.requestSubmit();
            }}
          />
        )
      }
    </Field>
  );
}
