import { type ComponentProps, useRef, useState } from "react";

interface ChoiceSelectProps extends Omit<ComponentProps<"select">, "value" | "onChange"> {
  value: string;
  onChoose: (value: string) => void;
}

/** A list that a key has moved on tells of it within this time; one that was opened does so when somebody has chosen. */
const keyMs = 50;

/**
 * A list of choices that acts when the choice is made: by a press, with Enter, or by leaving the list. Looking through a
 * closed list with the arrow keys, which browsers report at each step, changes nothing yet, and Escape takes it back.
 */
export function ChoiceSelect({ value, onChoose, ...select }: ChoiceSelectProps) {
  const [looked, setLooked] = useState<string>();
  const lastKeyAt = useRef(Number.NEGATIVE_INFINITY);
  const settle = () => {
    setLooked(undefined);
    if (looked !== undefined && looked !== value) onChoose(looked);
  };
  return (
    <select
      {...select}
      value={looked ?? value}
      onKeyDown={(event) => {
        lastKeyAt.current = event.key === "Escape" ? Number.NEGATIVE_INFINITY : performance.now();
        if (looked === undefined || (event.key !== "Enter" && event.key !== "Escape")) return;
        // The key is for the list alone: not for the form or the dialog around it.
        event.preventDefault();
        event.stopPropagation();
        if (event.key === "Enter") settle();
        else setLooked(undefined);
      }}
      onChange={({ target }) => {
        if (performance.now() - lastKeyAt.current < keyMs) setLooked(target.value);
        else {
          setLooked(undefined);
          if (target.value !== value) onChoose(target.value);
        }
      }}
      onBlur={({ currentTarget }) => {
        // Whoever turns to another window has not left the list.
        if (document.activeElement !== currentTarget) settle();
      }}
    />
  );
}
