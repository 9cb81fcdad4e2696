/*
 * Picks the single panel to show from the name that the hook returns, or nothing for an unknown
 * name. Switching to a different component unmounts the former one together with its local state.
 */
import { InfoPanel } from "./InfoPanel";
import { NotificationPanels } from "./NotificationPanels";
import { SavedMessagesPanel } from "./SavedMessagesPanel";
import { SearchPanel } from "./SearchPanel";
import { ThreadPanel } from "./ThreadPanel";
import { useSidePanel } from "./useSidePanel";

/** The panel beside the conversation. Opening one closes the others. */
export function SidePanels() {
  const panel = useSidePanel();
  switch (panel) {
    case "notifications":
    case "mentions":
      // Both names render the same component in the same place, so switching between them changes
      // only its kind and keeps its state.
      return <NotificationPanels kind={panel} />;
    case "saved-messages":
      return <SavedMessagesPanel />;
    case "thread":
      return <ThreadPanel />;
    case "search":
      return <SearchPanel />;
    case "info":
      return <InfoPanel />;
    default:
      return null;
  }
}
