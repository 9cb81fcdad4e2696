import "./ManagementSection.css";
import type { ReactNode } from "react";
import { Tag } from "../../ui/Tag";

interface ManagementSectionProps {
  title: string;
  description: string;
  /** Small mark at the right: a count, a state. */
  mark?: string | undefined;
  /** The one thing to do here. */
  action?: ReactNode;
  children?: ReactNode;
}

/** One part of a channel's settings under its own heading. */
export function ManagementSection({ title, description, mark, action, children }: ManagementSectionProps) {
  return (
    <section className="management-section" aria-label={title}>
      <div className="management-section-heading">
        <div>
          <h3>{title}</h3>
          <p>{description}</p>
        </div>
        {mark && <Tag>{mark}</Tag>}
        {action}
      </div>
      {children}
    </section>
  );
}
