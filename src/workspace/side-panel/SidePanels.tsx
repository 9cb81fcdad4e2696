import { Suspense } from "react";
import { AssistantPanel } from "../../ai/AssistantPanel";
import { ThreadPanel } from "../../conversation/thread/ThreadPanel";
import { useSidePanel } from "../../core/navigation/useSidePanel";
import { lazyScreen } from "../../lib/lazy";
import { NotificationPanels } from "../../panels/notifications/NotificationPanels";
import { SavedMessagesPanel } from "../../panels/saved-messages/SavedMessagesPanel";
import { SearchPanel } from "../../panels/search/SearchPanel";

const InfoPanel = lazyScreen(
  () => import("../../panels/info/InfoPanel"),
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
