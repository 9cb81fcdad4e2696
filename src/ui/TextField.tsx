import type { ComponentProps, ReactNode } from "react";
import { cutTyped } from "./cut-typed";
import { Field } from "./Field";
import { keepCaret } from "./keep-caret";
import { TextCounter } from "./TextCounter";

export interface TextFieldBase {
  label: string;
  /** Leaves the label to screen readers: the place says it already. */
  labelHidden?: boolean;
  /** Small word after the label, such as "optional". */
  note?: string | undefined;
  help?: ReactNode;
  value: string;
  onChange: (value: string) => void;
  /** Always shows the length against `maxLength`. Otherwise a text says so once it is full, as its end may have been cut. */
  counted?: boolean;
}

type TextFieldProps = TextFieldBase & Omit<ComponentProps<"input">, keyof TextFieldBase | "children" | "id">;

/** A labelled line of text. What exceeds `maxLength` is cut, pasted text too. */
export function TextField({
  label,
  labelHidden = false,
  note,
  help,
  value,
  onChange,
  counted = false,
  ...input
}: TextFieldProps) {
  return (
    <Field
      label={label}
      labelHidden={labelHidden}
      note={note}
      help={help}
      helpEnd={
        (counted || value.length === input.maxLength) && (
          <TextCounter length={value.length} maxLength={input.maxLength} />
        )
      }
    >
      {(control) => (
        <input
          type="text"
          {...input}
          {...control}
          value={value}
          onChange={({ target }) => {
            keepCaret(target);
            onChange(cutTyped(target, input.maxLength));
          }}
        />
      )}
    </Field>
  );
}
