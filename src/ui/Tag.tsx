import "./Tag.css";
import type { ReactNode } from "react";

/** One or two words after a name or a title: whose it is, how it stands. */
export function Tag({
  kind = "plain",
  title,
  children,
}: {
  kind?: "plain" | "accent" | "success" | "danger";
  title?: string;
  children: ReactNode;
}) {
  return (
    <span className={`tag tag-${kind}`} title={title}>
      {children}
    </span>
  );
}
