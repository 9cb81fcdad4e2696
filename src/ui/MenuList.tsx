import "./MenuList.css";
import { createContext, type KeyboardEvent, type ReactNode, useContext } from "react";
import { CountBadge } from "./CountBadge";
import { nextMenuIndex } from "./focus";
import { Icon, type IconName } from "./Icon";

/** Closes the menu around an entry before the entry acts. */
export const CloseMenu = createContext<(() => void) | undefined>(undefined);

/** Moves the focus through the enabled entries of a menu. */
export function handleMenuKeys(event: KeyboardEvent<HTMLElement>): void {
  const entries = [...event.currentTarget.querySelectorAll<HTMLElement>('[role^="menuitem"]:not(:disabled)')];
  const current = entries.findIndex((entry) => entry.matches(":focus"));
  const next = nextMenuIndex(event.key, current, entries.length);
  if (next === undefined) return;
  event.preventDefault();
  entries[next]?.focus();
}

/** A menu that stands in the page or in a dialog; `Menu` is the floating one. */
export function MenuList({ label, children }: { label: string; children: ReactNode }) {
  return (
    <div className="menu-list" role="menu" aria-label={label} onKeyDown={handleMenuKeys}>
      {children}
    </div>
  );
}

interface MenuItemProps {
  label: string;
  icon?: IconName;
  filled?: boolean;
  /** Second line. */
  detail?: string | undefined;
  badge?: number | undefined;
  /** Key caps at the right, such as "Ctrl /". */
  shortcut?: string;
  danger?: boolean;
  /** Makes the entry one of a choice. */
  checked?: boolean;
  disabled?: boolean;
  /** Stays open: the entry closes the menu itself, or not at all. */
  keepOpen?: boolean;
  className?: string;
  /** Opens the address in a new tab that learns nothing of this one. */
  href?: string;
  onChoose?: () => void;
}

export function MenuItem({
  label,
  icon,
  filled = false,
  detail,
  badge,
  shortcut,
  danger = false,
  checked,
  disabled,
  keepOpen = false,
  className,
  href,
  onChoose,
}: MenuItemProps) {
  const closeMenu = useContext(CloseMenu);
  const classes = ["menu-item", danger && "danger", className].filter(Boolean).join(" ");
  const choose = () => {
    if (!keepOpen) closeMenu?.();
    onChoose?.();
  };
  const content = (
    <>
      {icon && <Icon name={icon} size={16} filled={filled} />}
      <span className="menu-item-text">
        {label}
        {detail && <small className="menu-item-detail">{detail}</small>}
      </span>
      {badge !== undefined && <CountBadge count={badge} />}
      {shortcut && <kbd className="menu-item-shortcut">{shortcut}</kbd>}
      {checked && <Icon name="check" size={16} />}
    </>
  );
  if (href !== undefined) {
    return (
      <a
        className={classes}
        role="menuitem"
        href={href}
        target="_blank"
        rel="noopener noreferrer"
        onClick={choose}
      >
        {content}
      </a>
    );
  }
  const role =
    checked === undefined ? { role: "menuitem" } : { role: "menuitemradio", "aria-checked": checked };
  return (
    <button type="button" className={classes} {...role} disabled={disabled} onClick={choose}>
      {content}
    </button>
  );
}

export function MenuDivider({ className }: { className?: string }) {
  return <hr className={className ? `menu-divider ${className}` : "menu-divider"} />;
}

export function MenuHeading({ children }: { children: ReactNode }) {
  return <p className="menu-heading">{children}</p>;
}
