/*
 * Gives the samples their frame: a titled section, and in it named boxes.
 */
import type { ReactNode } from "react";

export function Section({ title, children }: { title: string; children: ReactNode }) {
  return (
    <section className="kit-section">
      <h2>{title}</h2>
      {children}
    </section>
  );
}

/**
 * With wide the box gets a second class beside its usual one.
 */
export function Sample({ name, wide, children }: { name: string; wide?: boolean; children: ReactNode }) {
  return (
    <div className={wide ? "kit-sample kit-wide" : "kit-sample"}>
      <h3>{name}</h3>
      {children}
    </div>
  );
}
