/*
 * Turns typed text into a whole number within the limits before the parent hears of it. The parent
 * owns the value; only emptiness is remembered here.
 */
import "./CountField.css";
import { useState } from "react";
import { TextField } from "../../ui/TextField";

interface CountFieldProps {
  label: string;
  value: number;
  min: number;
  max: number;
  onChange: (value: number) => void;
}

/** A number that never leaves its limits; while the field is empty, the lowest counts. */
export function CountField({ label, value, min, max, onChange }: CountFieldProps) {
  const [isEmpty, setEmpty] = useState(false);
  return (
    <TextField
      className="mini-game-count"
      data-draft
      type="number"
      label={label}
      min={min}
      max={max}
      value={isEmpty ? "" : String(value)}
      onChange={(text) => {
        // Without this, deleting the last digit would put the minimum back at once.
        setEmpty(text === "");
        // With limits 2 and 10, "3.7" gives 3, "50" gives 10, and an empty text gives 2.
        onChange(Math.min(max, Math.max(min, Math.trunc(Number(text)) || min)));
      }}
      onBlur={() => setEmpty(false)}
    />
  );
}
