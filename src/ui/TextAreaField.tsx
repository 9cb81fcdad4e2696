import type { ComponentProps } from "react";
import { truncateText } from "../lib/message-text";
import { Field } from "./Field";
import { TextCounter } from "./TextCounter";
import type { TextFieldBase } from "./TextField";

type TextAreaFieldProps = TextFieldBase &
  Omit<ComponentProps<"textarea">, keyof TextFieldBase | "children" | "id" | "onKeyDown">;

/** A labelled text of several lines, cut like `TextField`. Ctrl+Enter or Command+Enter submits its form. */
export function TextAreaField({
  label,
  labelHidden = false,
  note,
  help,
  value,
  onChange,
  counted = false,
  maxLength = Number.POSITIVE_INFINITY,
  ...textarea
}: TextAreaFieldProps) {
  return (
    <Field
      label={label}
      labelHidden={labelHidden}
      note={note}
      help={help}
      helpEnd={counted && <TextCounter length={value.length} maxLength={maxLength} />}
    >
      {(control) => (
        <textarea
          {...textarea}
          {...control}
          value={value}
          onChange={(event) => onChange(truncateText(event.target.value, maxLength))}
          onKeyDown={(event) => {
            if (event.key !== "Enter" || !(event.ctrlKey || event.metaKey)) return;
            if (event.nativeEvent.isComposing) return;
            event.preventDefault();
            event.currentTarget.form?.requestSubmit();
          }}
        />
      )}
    </Field>
  );
}
