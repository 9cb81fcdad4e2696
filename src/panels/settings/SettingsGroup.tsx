import "./SettingsGroup.css";
import { type ReactNode, useId } from "react";

interface SettingsGroupProps {
  title: string;
  /** Stands at the right of the title. */
  end?: ReactNode;
  children: ReactNode;
}

/** Settings that belong together under a title of their own. */
export function SettingsGroup({ title, end, children }: SettingsGroupProps) {
  const id = useId();
  return (
    <section aria-labelledby={id}>
      <div className="settings-group-header">
        <h4 id={id}>{title}</h4>
        {end}
      </div>
      {children}
    </section>
  );
}
