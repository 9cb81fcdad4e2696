import { ConsoleCard } from "../frame/ConsoleCard";

interface IntegrationNotesProps {
  canManage: boolean;
  isOn: boolean;
  /** What to say to whoever may not manage these. */
  forbidden: string;
  /** What to say where the team has switched these off. */
  off: string;
}

/** Why something on the page cannot be done. */
export function IntegrationNotes({ canManage, isOn, forbidden, off }: IntegrationNotesProps) {
  if (canManage && isOn) return null;
  return (
    <ConsoleCard>
      <p>{canManage ? off : forbidden}</p>
    </ConsoleCard>
  );
}
