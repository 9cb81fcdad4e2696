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
  /** It stays as it was typed until the list is another one, such as the saved one. */
  const [typed, setTyped] = useState<{ text: string; entries: readonly string[] }>();
  return children({
    value: typed?.entries === value ? typed.text : value.join(separator),
    onChange(text) {
      const entries = split(text);
      setTyped({ text, entries });
      onChange(entries);
    },
  });
}
