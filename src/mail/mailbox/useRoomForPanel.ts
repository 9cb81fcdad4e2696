import { useEffect } from "react";
import { useCore } from "../../core/context";
import { isTooSmallForPanel, mailbox } from "./mailbox";

/** Has the folders give way to an open panel on a small screen, and come back after it. */
export function useRoomForPanel(isPanelOpen: boolean): void {
  const core = useCore();
  useEffect(() => {
    if (!isPanelOpen || !isTooSmallForPanel() || !mailbox.get(core).isFolderPaneOpen) return;
    mailbox.patch(core, { isFolderPaneOpen: false });
    return () => mailbox.patch(core, { isFolderPaneOpen: true });
  }, [core, isPanelOpen]);
}
