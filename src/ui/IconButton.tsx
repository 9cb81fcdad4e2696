import type { ComponentProps } from "react";
import { Icon, type IconName } from "./Icon";

interface IconButtonProps extends ComponentProps<"button"> {
  icon: IconName;
  /** The accessible name, and the tooltip unless `title` says more. */
  label: string;
  filled?: boolean;
}

/** A quiet square button of one icon; children stand over it, for a badge. */
export function IconButton({ icon, label, filled = false, className, children, ...button }: IconButtonProps) {
  return (
    <button
      type="button"
      aria-label={label}
      title={label}
      {...button}
      className={`button button-quiet button-icon${className ? ` ${className}` : ""}`}
    >
      <Icon name={icon} filled={filled} />
      {children}
    </button>
  );
}
