import "./HeaderButton.css";
import type { ComponentProps } from "react";
import { IconButton } from "./IconButton";

/** An icon button in the colours of the dark frame. */
export function HeaderButton({ className, ...button }: ComponentProps<typeof IconButton>) {
  return <IconButton {...button} className={className ? `header-button ${className}` : "header-button"} />;
}
