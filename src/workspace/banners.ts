import type { WorkspaceState } from "../core/core";
import { getCurrentAnnouncement } from "../core/team/site";

const bannerHeight = 40;

/** Whether to offer asking the browser for leave to show notifications. */
export function offersNotifications({ notices, account }: WorkspaceState): boolean {
  return notices.permissionPrompt && account.me?.preferences.desktopNotifications === true;
}

/** How far the banners push down all that lies under them, in pixels. */
export function getBannerHeight(state: WorkspaceState): number {
  const banners = [
    getCurrentAnnouncement(state.site) !== undefined,
    offersNotifications(state),
    state.connection.refusedForCapacity,
  ];
  return banners.filter(Boolean).length * bannerHeight;
}
