import "./Callout.css";
import type { ReactNode } from "react";
import { Icon, type IconName } from "./Icon";

const icons = {
  info: "info",
  success: "check",
  warning: "alert-triangle",
  danger: "alert-circle",
} satisfies Record<string, IconName>;

interface CalloutProps {
  kind?: keyof typeof icons;
  className?: string;
  /** The way out, at the right. */
  action?: ReactNode;
  children: ReactNode;
}

/** A line beside what it is about. Failures are announced at once, the rest when the reader pauses. */
export function Callout({ kind = "info", className, action, children }: CalloutProps) {
  return (
    <div
      className={`callout callout-${kind}${className ? ` ${className}` : ""}`}
      role={kind === "danger" ? "alert" : "status"}
    >
      <Icon name={icons[kind]} size={16} />
      <div className="callout-text">{children}</div>
      {action}
    </div>
  );
}
