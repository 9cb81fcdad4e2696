import { type ReactNode, useState } from "react";

interface TypedListProps {
  value: readonly string[];
  /** Reads the entries out of what was typed. */
  split: (text: string) => string[];
  /** Stands between two entries. */
  separator: string;
  onChange: (entries: string[]) => void;
  /** Draws the field. */
  children: (field: { value: string; onChange: (text: string) => void }) => ReactNode;
}

/**
 * A list that is typed as one text. The form holds its entries, so that two administrators who change it keep what each has
 * added and taken away.
 */
export function TypedList({ value, split, separator, onChange, children }: TypedListProps) {
  const [typed, setTyped] = useState("");
  // A comma after the last entry changes nothing yet, and stays all the same.
  const isTyped = JSON.stringify(split(typed)) === JSON.stringify(value);
  return children({
    value: isTyped ? typed : value.join(separator),
    onChange(text) {
      setTyped(text);
      onChange(split(text));
    },
  });
}
