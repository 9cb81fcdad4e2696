import { useEffect } from "react";
import { useCore, useSlice } from "../../core/context";
import { isPanelBesideMail, isTooSmallForPanel, mailbox } from "./mailbox";

/** Has the folders give way to an open panel on a small screen, and come back after it. */
export function useRoomForPanel(): void {
  const core = useCore();
  const isPanelOpen = useSlice(({ view }) => isPanelBesideMail(view));
  useEffect(() => {
    if (!isPanelOpen || !isTooSmallForPanel() || !mailbox.get(core).isFolderPaneOpen) return;
    mailbox.patch(core, { isFolderPaneOpen: false });
    return () => mailbox.patch(core, { isFolderPaneOpen: true });
  }, [core, isPanelOpen]);
}
