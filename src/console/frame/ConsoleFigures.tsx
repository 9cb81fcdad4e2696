import "./ConsoleFigures.css";
import type { ReactNode } from "react";

/** Short facts beside each other, each under its name. */
export function ConsoleFigures({ figures }: { figures: readonly (readonly [string, ReactNode])[] }) {
  return (
    <dl className="console-figures">
      {figures.map(([name, value]) => (
        <div key={name}>
          <dt>{name}</dt>
          <dd>{value}</dd>
        </div>
      ))}
    </dl>
  );
}
