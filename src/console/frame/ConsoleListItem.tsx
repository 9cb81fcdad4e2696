import "./ConsoleListItem.css";
import type { ReactElement, ReactNode } from "react";
import { Icon, type IconName } from "../../ui/Icon";

interface ConsoleListItemProps {
  /** A mark of its own, or the name of an icon. */
  icon: IconName | ReactElement;
  title: string;
  detail: string;
  /** Small words at the end, such as a state. */
  trailing?: ReactNode;
  isChosen: boolean;
  onChoose: () => void;
}

/** One of the things that a page can show in detail. */
export function ConsoleListItem({ icon, title, detail, trailing, isChosen, onChoose }: ConsoleListItemProps) {
  return (
    <button
      type="button"
      className="console-list-item"
      aria-current={isChosen ? "true" : undefined}
      onClick={onChoose}
    >
      {typeof icon === "string" ? <Icon name={icon} /> : icon}
      <span className="console-list-item-text">
        <strong>{title}</strong>
        <small>{detail}</small>
      </span>
      {trailing}
    </button>
  );
}
