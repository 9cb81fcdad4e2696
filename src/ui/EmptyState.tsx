/*
 * Stacks an icon, a title, an optional line of text and whatever the caller passes as children; an
 * empty or absent text leaves its paragraph out.
 */
import "./EmptyState.css";
import type { ReactNode } from "react";
import { Icon, type IconName } from "./Icon";

interface EmptyStateProps {
  icon: IconName;
  title: string;
  /** How to begin. */
  text?: string;
  children?: ReactNode;
}

/** Says what would stand here. */
export function EmptyState({ icon, title, text, children }: EmptyStateProps) {
  return (
    <div className="empty-state">
      <Icon name={icon} size={24} />
      <p className="empty-state-title">{title}</p>
      {text && <p className="empty-state-text">{text}</p>}
      {children}
    </div>
  );
}
