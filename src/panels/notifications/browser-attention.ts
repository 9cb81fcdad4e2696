/*
 * Passes the combined attention of notifications and team to a callback in the props, and the
 * unread count alone to the badge of the desktop shell. Changes of the team's bootstrap and of the
 * unread count both rerun the same computation, and the callback hears only of results that differ
 * from the last one.
 */
import type { Core } from "../../core/core";
import { countUnread } from "../../core/team/team";
import { watch } from "../../core/watch";
import { type BrowserAttention, computeBrowserAttention } from "../../lib/browser-attention";
import { getDesktopBridge } from "../../lib/desktop";
import { notificationState } from "./notification-state";

/** Shows outside of the page what waits for the person: on its tab, and on the icon of the desktop shell. */
export function startBrowserAttention(core: Core): () => void {
  let shown: BrowserAttention = { kind: "none", count: 0 };
  const show = (attention: BrowserAttention) => {
    if (attention.kind === shown.kind && attention.count === shown.count) return;
    shown = attention;
    core.props.onBrowserAttentionChange(attention);
  };
  const getUnreadCount = () => notificationState.get(core).unreadCount;
  const update = () =>
    show(computeBrowserAttention(getUnreadCount(), countUnread(core.state.team.bootstrap)));
  const showBadge = (count: number) => getDesktopBridge()?.setBadgeCount?.(count);

  update();
  showBadge(getUnreadCount());
  const stops = [
    watch(core, ({ team }) => team.bootstrap, update),
    notificationState.watch(
      core,
      ({ unreadCount }) => unreadCount,
      (unreadCount) => {
        update();
        showBadge(unreadCount);
      },
    ),
  ];
  // The watches end before the reset, so that no later change can bring the attention or the badge
  // back.
  return () => {
    for (const stop of stops) stop();
    show({ kind: "none", count: 0 });
    showBadge(0);
  };
}
