import { SavedMessagesPanel } from "./SavedMessagesPanel";
import { SearchPanel } from "./SearchPanel";
import { ThreadPanel } from "./ThreadPanel";
import { useSidePanel } from "./useSidePanel";

/** The panel beside the conversation. Opening one closes the others. */
export function SidePanels() {
  const panel = useSidePanel();
  switch (panel) {
    case "saved-messages":
      return <SavedMessagesPanel />;
    case "thread":
      return <ThreadPanel />;
    case "search":
      return <SearchPanel />;
    default:
      return null;
  }
}
