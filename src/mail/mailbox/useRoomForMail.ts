import { useEffect, useSyncExternalStore } from "react";
import { useCore, useSlice } from "../../core/context";
import { useFeatureState } from "../../core/feature-state";
import { isNarrowScreen, usePaneCount } from "../../lib/screen";
import { followRoomForPanel, isPanelBesideMail, isTooSmallForPanel, mailbox } from "./mailbox";

/**
 * Has the folders give way on a small screen to an open panel, on a tablet also to the mail that is read or written, and
 * come back after it.
 */
export function useRoomForMail(): void {
  const core = useCore();
  const isPanelOpen = useSlice(({ view }) => isPanelBesideMail(view));
  const isMailOpen = useFeatureState(mailbox, ({ openThread, writing }) => Boolean(openThread ?? writing));
  const isTablet = usePaneCount() === 2;
  const isSmall = useSyncExternalStore(followRoomForPanel, isTooSmallForPanel);
  const isSqueezed = (isPanelOpen && isSmall) || (isMailOpen && isTablet);
  useEffect(() => {
    if (!isSqueezed || !mailbox.get(core).isFolderPaneOpen) return;
    mailbox.patch(core, { isFolderPaneOpen: false });
    // Where one pane fills the screen, they would cover the mail.
    return () => mailbox.patch(core, { isFolderPaneOpen: !isNarrowScreen() });
  }, [core, isSqueezed]);
}
