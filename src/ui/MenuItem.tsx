import "./MenuItem.css";
import { type ReactNode, useContext } from "react";
import { CountBadge } from "./CountBadge";
import { CloseMenu } from "./close-menu";
import { Icon, type IconName } from "./Icon";

interface MenuItemProps {
  label: string;
  icon?: IconName;
  filled?: boolean;
  /** Stands in the icon's place: a brand mark, faces. */
  mark?: ReactNode;
  /** Second line. */
  detail?: string | undefined;
  /** Says more under the pointer, such as why the entry is disabled. */
  title?: string | undefined;
  badge?: number | undefined;
  /** Above it the badge shows a "+". */
  badgeLimit?: number;
  /** Says what the badge counts. */
  badgeLabel?: string | undefined;
  /** Key caps at the right, such as "Ctrl /". */
  shortcut?: string;
  danger?: boolean;
  /** Makes the entry one of a choice. */
  checked?: boolean;
  disabled?: boolean;
  /** Stays open: the entry closes the menu itself, or not at all. */
  keepOpen?: boolean;
  /** Leads to more entries. */
  opensMenu?: boolean;
  className?: string;
  /** Opens the address in a new tab that learns nothing of this one. */
  href?: string;
  /** Saves what lies at the address instead. */
  download?: boolean;
  onChoose?: () => void;
}

/** One entry of a `Menu` or `MenuList`. */
export function MenuItem({
  label,
  icon,
  filled = false,
  mark,
  detail,
  title,
  badge,
  badgeLimit,
  badgeLabel,
  shortcut,
  danger = false,
  checked,
  disabled,
  keepOpen = false,
  opensMenu = false,
  className,
  href,
  download = false,
  onChoose,
}: MenuItemProps) {
  const closeMenu = useContext(CloseMenu);
  const classes = ["menu-item", danger && "danger", className].filter(Boolean).join(" ");
  const choose = () => {
    if (!keepOpen && !opensMenu) closeMenu?.();
    onChoose?.();
  };
  const content = (
    <>
      {mark && <span className="menu-item-mark">{mark}</span>}
      {icon && <Icon name={icon} size={16} filled={filled} />}
      <span className="menu-item-text">
        {label}
        {detail && <small className="menu-item-detail">{detail}</small>}
      </span>
      {badge !== undefined && <CountBadge count={badge} limit={badgeLimit} label={badgeLabel} />}
      {shortcut && <kbd className="menu-item-shortcut">{shortcut}</kbd>}
      {checked && <Icon name="check" size={16} />}
      {opensMenu && <Icon name="chevron-right" size={16} />}
    </>
  );
  if (href !== undefined) {
    return (
      <a
        className={classes}
        role="menuitem"
        href={href}
        download={download}
        target={download ? undefined : "_blank"}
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
    <button
      type="button"
      className={classes}
      title={title}
      {...role}
      aria-haspopup={opensMenu ? "menu" : undefined}
      disabled={disabled}
      onClick={choose}
    >
      {content}
    </button>
  );
}
