import "./SidebarRow.css";
import type { ComponentProps, ReactNode } from "react";

interface SidebarRowProps extends ComponentProps<"button"> {
  /** Stands in the column of icons and faces. */
  mark: ReactNode;
  name: string;
  isCurrent?: boolean;
}

/** One line of the sidebar; children follow the name. */
export function SidebarRow({
  mark,
  name,
  isCurrent = false,
  className,
  children,
  ...button
}: SidebarRowProps) {
  return (
    <button
      type="button"
      {...button}
      className={className ? `sidebar-row ${className}` : "sidebar-row"}
      aria-current={isCurrent ? "page" : undefined}
    >
      <span className="sidebar-row-mark" aria-hidden="true">
        {mark}
      </span>
      <span className="sidebar-row-name">{name}</span>
      {children}
    </button>
  );
}
