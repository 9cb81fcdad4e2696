import "./SettingsCard.css";
import type { ReactNode } from "react";

interface SettingsCardProps {
  title: string;
  /** Buttons under the text. */
  actions?: ReactNode;
  children: ReactNode;
}

/** Something to know, or to do at once, beside the settings that wait for being saved. */
export function SettingsCard({ title, actions, children }: SettingsCardProps) {
  return (
    <div className="settings-card">
      <h4>{title}</h4>
      <p>{children}</p>
      {actions && <div className="settings-card-actions">{actions}</div>}
    </div>
  );
}
