import type { ComponentProps } from "react";
import { Icon, type IconName } from "./Icon";

interface ButtonProps extends ComponentProps<"button"> {
  /** Primary stands once in a view; quiet has no frame. */
  kind?: "plain" | "primary" | "quiet" | "danger";
  small?: boolean;
  icon?: IconName;
  /** Fills the icon, as for a favourite. */
  filled?: boolean;
}

export function Button({
  kind = "plain",
  small = false,
  icon,
  filled = false,
  className,
  children,
  ...button
}: ButtonProps) {
  const classes = ["button", kind !== "plain" && `button-${kind}`, small && "button-small", className];
  return (
    <button type="button" {...button} className={classes.filter(Boolean).join(" ")}>
      {icon && <Icon name={icon} size={16} filled={filled} />}
      {children}
    </button>
  );
}
