import "./SettingsPage.css";
import { type ReactNode, useId } from "react";

interface SettingsPageProps {
  title: string;
  description: string;
  children: ReactNode;
}

/** One section of the settings: what it is about, then its rows. */
export function SettingsPage({ title, description, children }: SettingsPageProps) {
  const id = useId();
  return (
    <section className="settings-page" aria-labelledby={id}>
      <header className="settings-page-header">
        <h3 id={id}>{title}</h3>
        <p>{description}</p>
      </header>
      {children}
    </section>
  );
}
