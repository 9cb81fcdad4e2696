/*
 * Draws an icon and a line of text as a status region, which screen readers can announce, with an
 * optional button below.
 */
import "./SystemConsoleNotice.css";
import { Button } from "../../ui/Button";
import { Icon } from "../../ui/Icon";

interface SystemConsoleNoticeProps {
  label: string;
  actionLabel?: string;
  /**
   * The button shows only if this and a non-empty actionLabel are both given.
   */
  onAction?: () => void;
}

/** Stands in a page's place while there is nothing to show yet. */
export function SystemConsoleNotice({ label, actionLabel, onAction }: SystemConsoleNoticeProps) {
  return (
    <div className="console-notice" role="status">
      <Icon name="monitor" size={28} />
      <p>{label}</p>
      {actionLabel && onAction && (
        <Button kind="primary" small onClick={onAction}>
          {actionLabel}
        </Button>
      )}
    </div>
  );
}
