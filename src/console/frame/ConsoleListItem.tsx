import "./ConsoleListItem.css";
import type { ReactNode } from "react";
import { Icon, type IconName } from "../../ui/Icon";

interface ConsoleListItemProps {
  icon: IconName;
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
      <Icon name={icon} />
      <span>
        <strong>{title}</strong>
        <small>{detail}</small>
      </span>
      {trailing}
    </button>
  );
}
