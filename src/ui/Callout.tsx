import "./Callout.css";
import type { ReactNode } from "react";
import { useTranslate } from "../language/useTranslate";
import { Button } from "./Button";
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
  /** Makes it a button that tries again. */
  onRetry?: (() => void) | undefined;
  children: ReactNode;
}

/** A line beside what it is about. Failures are announced at once, the rest when the reader pauses. */
export function Callout({ kind = "info", className, action, onRetry, children }: CalloutProps) {
  const t = useTranslate();
  return (
    <div
      className={`callout callout-${kind}${className ? ` ${className}` : ""}`}
      role={kind === "danger" ? "alert" : "status"}
    >
      <Icon name={icons[kind]} size={16} />
      <div className="callout-text">{children}</div>
      {action}
      {onRetry && (
        <Button kind="quiet" small onClick={onRetry}>
          {t("다시 시도")}
        </Button>
      )}
    </div>
  );
}
