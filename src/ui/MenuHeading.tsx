/*
 * Sets a menu's heading as a plain paragraph, with no role of its own.
 */
import "./MenuItem.css";
import type { ReactNode } from "react";

export function MenuHeading({ children }: { children: ReactNode }) {
  return <p className="menu-heading">{children}</p>;
}
