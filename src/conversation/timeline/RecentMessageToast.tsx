/*
 * Draws a toast with two text buttons and one icon button, and leaves every decision to its
 * caller: it holds no state, and each click goes straight to the matching callback.
 */
import "./RecentMessageToast.css";
import { Button } from "../../ui/Button";
import { IconButton } from "../../ui/IconButton";

/**
 * The labels are drawn as they come, without translation here. dismissLabel goes to the icon
 * button as its label.
 */
interface RecentMessageToastProps {
  latestLabel: string;
  searchLabel: string;
  dismissLabel: string;
  onLatest: () => void;
  onSearch: () => void;
  onDismiss: () => void;
}

/** The way back for a reader who has gone far up. */
export function RecentMessageToast({
  latestLabel,
  searchLabel,
  dismissLabel,
  onLatest,
  onSearch,
  onDismiss,
}: RecentMessageToastProps) {
  return (
    <div className="scroll-to-latest-toast" role="status">
      <Button kind="quiet" small icon="chevron-down" onClick={onLatest}>
        {latestLabel}
      </Button>
      <Button kind="quiet" small icon="search" className="scroll-to-latest-search" onClick={onSearch}>
        {searchLabel}
      </Button>
      <IconButton
        className="scroll-to-latest-dismiss"
        icon="close"
        label={dismissLabel}
        onClick={onDismiss}
      />
    </div>
  );
}
