import "./ConversationWelcome.css";
import type { ReactNode } from "react";

interface ConversationWelcomeProps {
  label: string;
  /** Fills the square above the title, unless there are people to show. */
  mark?: ReactNode;
  people?: ReactNode;
  title: string;
  /** The first things to do. */
  actions?: ReactNode;
  /** Paragraphs that say who is here. */
  children: ReactNode;
}

/** What stands where a conversation begins. */
export function ConversationWelcome({
  label,
  mark,
  people,
  title,
  actions,
  children,
}: ConversationWelcomeProps) {
  return (
    <section className="conversation-welcome" aria-label={label}>
      {people ?? (
        <span className="conversation-welcome-mark" aria-hidden="true">
          {mark}
        </span>
      )}
      <h2>{title}</h2>
      {children}
      {actions && <div className="conversation-welcome-actions">{actions}</div>}
    </section>
  );
}
