import "./ConsoleListItem.css";
import type { ReactElement, ReactNode } from "react";
import { useTranslate } from "../../language/useTranslate";
import { Icon, type IconName } from "../../ui/Icon";
import { mayClose } from "../../ui/unsaved-text";
import { showNextPane } from "./show-next-pane";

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

/** One of the things that a page can show in detail, in the pane after the list's. */
export function ConsoleListItem({ icon, title, detail, trailing, isChosen, onChoose }: ConsoleListItemProps) {
  const t = useTranslate();
  return (
    <button
      type="button"
      className="console-list-item"
      aria-current={isChosen ? "true" : undefined}
      onClick={({ currentTarget, detail: presses }) => {
        const list = currentTarget.closest(".console-pane");
        if (!mayClose(list?.nextElementSibling, t)) return;
        onChoose();
        // A key, or a screen reader, clicks without a press.
        showNextPane(list, presses === 0 ? currentTarget : undefined);
      }}
    >
      {typeof icon === "string" ? <Icon name={icon} /> : icon}
      <span className="console-list-item-text">
        <strong>{title}</strong>
        {/* Where the line breaks, it ends with the dot. */}
        <small>{detail.replaceAll(" · ", "\u00a0· ")}</small>
      </span>
      {trailing}
    </button>
  );
}
