/*
 * Draws a titled section around the rows it is given, with an optional count and action in its
 * heading. The section takes its accessible name from the title.
 */
import "./SidebarSection.css";
import { type ReactNode, useId } from "react";
import { Icon, type IconName } from "../../ui/Icon";

interface SidebarSectionProps {
  icon: IconName;
  filled?: boolean;
  title: string;
  /**
   * Left out, no number is drawn; a 0 is shown, because only undefined is tested for.
   */
  count?: number;
  /** Stands at the heading's right. */
  action?: ReactNode;
  children: ReactNode;
}

/** Rows under a heading that stays. */
export function SidebarSection({ icon, filled, title, count, action, children }: SidebarSectionProps) {
  // Several sections stand on one page, so each needs an id of its own for aria-labelledby to
  // point at the right title.
  const titleId = useId();
  return (
    <section className="sidebar-section" aria-labelledby={titleId}>
      <div className="sidebar-section-heading">
        <Icon name={icon} size={14} filled={filled} />
        <h3 id={titleId} className="sidebar-section-title">
          {title}
        </h3>
        {count !== undefined && <span className="sidebar-section-count">{count}</span>}
        {action}
      </div>
      {children}
    </section>
  );
}
