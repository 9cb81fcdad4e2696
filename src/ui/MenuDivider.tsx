/*
 * Draws the line between menu entries, adding a caller's class to its own.
 */
import "./MenuItem.css";

export function MenuDivider({ className }: { className?: string }) {
  return <hr className={className ? `menu-divider ${className}` : "menu-divider"} />;
}
