import { useNarrowScreen } from "../../lib/screen";
import { useSlice } from "../context";
import { useAbsentScreen } from "./useAbsentScreen";
import { useSidePanel } from "./useSidePanel";

/** Whether another view has taken the conversation's place. */
export function useConversationCovered(): boolean {
  const isAbsentScreenOpen = useAbsentScreen();
  return useSlice(({ view }) => view.drafts || view.mail !== undefined) || isAbsentScreenOpen;
}

/** Whether the composer is out of sight, and with it the line that says what went wrong. */
export function useComposerCovered(): boolean {
  const isNarrow = useNarrowScreen();
  const hasPanel = useSidePanel() !== undefined;
  const isSidebarOpen = useSlice(({ overlays }) => overlays.mobileSidebar);
  return useConversationCovered() || (isNarrow && (hasPanel || isSidebarOpen));
}
