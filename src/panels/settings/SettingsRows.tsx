import "./SettingsRows.css";
import type { ReactNode } from "react";

/** Settings one under the other, parted by lines. */
export function SettingsRows({ children }: { children: ReactNode }) {
  return <div className="settings-rows">{children}</div>;
}
