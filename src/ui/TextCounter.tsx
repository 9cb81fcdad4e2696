/** How much of a text's room is used. */
export function TextCounter({ length, maxLength }: { length: number; maxLength: number | undefined }) {
  return (
    <span className="field-counter">
      {length} / {maxLength}
    </span>
  );
}
