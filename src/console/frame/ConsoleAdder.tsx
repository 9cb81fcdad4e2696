import "./ConsoleAdder.css";
import type { ReactNode } from "react";
import { beginNextEntry } from "./begin-next-entry";

interface ConsoleAdderProps {
  label?: string;
  onAdd: () => void;
  /** Who or what is added, as what, and the button that does it. */
  children: ReactNode;
}

/** Adds something to a list, in one line where there is room. */
export function ConsoleAdder({ label, onAdd, children }: ConsoleAdderProps) {
  return (
    <form
      className="console-adder"
      aria-label={label}
      onSubmit={(event) => {
        event.preventDefault();
        beginNextEntry(event.currentTarget);
        onAdd();
      }}
    >
      {children}
    </form>
  );
}
