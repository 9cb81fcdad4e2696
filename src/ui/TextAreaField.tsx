import type { ComponentProps } from "react";
import { cutTyped } from "./cut-typed";
import { Field } from "./Field";
import { keepCaret } from "./keep-caret";
import { TextCounter } from "./TextCounter";
import type { TextFieldBase } from "./TextField";

type TextAreaFieldProps = TextFieldBase &
  Omit<ComponentProps<"textarea">, keyof TextFieldBase | "children" | "id" | "onKeyDown">;

/** Whoever finds a text in the field writes on behind it, as in a field of one line. */
function startBehindText(field: HTMLTextAreaElement | null): void {
  field?.setSelectionRange(field.value.length, field.value.length);
}

/** A labelled text of several lines, cut like `TextField`. Ctrl+Enter or Command+Enter submits its form. */
export function TextAreaField({
  label,
  labelHidden = false,
  note,
  help,
  value,
  onChange,
  counted = false,
  maxLength,
  ...textarea
}: TextAreaFieldProps) {
  return (
    <Field
      label={label}
      labelHidden={labelHidden}
      note={note}
      help={help}
      helpEnd={
        (counted || value.length === maxLength) && <TextCounter length={value.length} maxLength={maxLength} />
      }
    >
      {(control) => (
        <textarea
          ref={startBehindText}
          {...textarea}
          {...control}
          maxLength={maxLength}
          value={value}
          onChange={({ target }) => {
            keepCaret(target);
            onChange(cutTyped(target, maxLength));
          }}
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
