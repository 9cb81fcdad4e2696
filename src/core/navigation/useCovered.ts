import { useNarrowScreen } from "../../lib/screen";
import { useSlice } from "../context";
import { useSidePanel } from "./useSidePanel";
import { isConversationCovered, sidebarDrawer } from "./view";

/** Whether the composer is out of sight, and with it the line that says what went wrong. */
export function useComposerCovered(): boolean {
  const isNarrow = useNarrowScreen();
  const hasPanel = useSidePanel() !== undefined;
  const isSidebarOpen = useSlice(({ view }) => view.menu === sidebarDrawer);
  const isCovered = useSlice(({ view }) => isConversationCovered(view));
  return isCovered || (isNarrow && (hasPanel || isSidebarOpen));
}
