/*
 * Maps the name from the hook to one panel, or to nothing when no case matches. The info panel's
 * code is imported dynamically, and its own Suspense boundary shows nothing while that loads,
 * without suspending anything above it.
 */
import { Suspense } from "react";
import { lazyScreen } from "../../../lib/lazy";
import { AssistantPanel } from "./AssistantPanel";
import { NotificationPanels } from "./NotificationPanels";
import { SavedMessagesPanel } from "./SavedMessagesPanel";
import { SearchPanel } from "./SearchPanel";
import { ThreadPanel } from "./ThreadPanel";
import { useSidePanel } from "./useSidePanel";

/**
 * Created once at module level: inside the component, each render would make a new component type
 * and remount the panel.
 */
const InfoPanel = lazyScreen(
  () => import("./InfoPanel"),
  (module) => module.InfoPanel,
);

/** The panel beside the conversation. Opening one closes the others. */
export function SidePanels() {
  const panel = useSidePanel();
  switch (panel) {
    case "notifications":
    case "mentions":
      return <NotificationPanels kind={panel} />;
    case "saved-messages":
      return <SavedMessagesPanel />;
    case "thread":
      return <ThreadPanel />;
    case "search":
      return <SearchPanel />;
    case "info":
      return (
        <Suspense>
          <InfoPanel />
        </Suspense>
      );
    case "assistant":
      return <AssistantPanel />;
    default:
      return null;
  }
}
