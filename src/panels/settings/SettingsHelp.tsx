import "./SettingsHelp.css";
import type { ReactNode } from "react";

/** A line that explains a whole section. */
export function SettingsHelp({ children }: { children: ReactNode }) {
  return <p className="settings-help">{children}</p>;
}
