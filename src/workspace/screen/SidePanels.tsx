import { useSlice } from "../core/context";
import { getSidePanel } from "../state/side-panel";
import { SavedMessagesPanel } from "./SavedMessagesPanel";
import { ThreadPanel } from "./ThreadPanel";

/** The panel beside the conversation. Opening one closes the others. */
export function SidePanels() {
  const panel = useSlice(getSidePanel);
  switch (panel) {
    case "saved-messages":
      return <SavedMessagesPanel />;
    case "thread":
      return <ThreadPanel />;
    default:
      return null;
  }
}
