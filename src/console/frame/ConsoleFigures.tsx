import "./ConsoleFigures.css";
import type { ReactNode } from "react";

/** Short facts beside each other, each under its name. */
export function ConsoleFigures({ figures }: { figures: readonly (readonly [string, ReactNode])[] }) {
  return (
    <div className="console-figures">
      <dl>
        {figures.map(([name, value]) => (
          <div key={name}>
            <dt>{name}</dt>
            <dd>{value}</dd>
          </div>
        ))}
      </dl>
    </div>
  );
}
