import type { ComponentProps } from "react";
import { TextField } from "./TextField";

interface DateFieldProps extends ComponentProps<typeof TextField> {
  type: "date" | "datetime-local";
}

const last = { date: "9999-12-31", "datetime-local": "9999-12-31T23:59" } as const;

/** A day, or a moment. Without a last one browsers take six digits for the year, and with them the month that is typed next. */
export function DateField({ max, ...field }: DateFieldProps) {
  return <TextField {...field} max={max ?? last[field.type]} />;
}
