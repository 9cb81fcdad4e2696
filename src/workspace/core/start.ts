/*
 * Runs the life of one mounted workspace: it readies the guards and the sending session, applies
 * the first route, starts the companions in the order of their list and then loads the team's
 * records. Each companion takes the shared core and returns its own stop, and the end goes the
 * same way backwards. Two small companions are defined here, one for the preferences and one for
 * the browser's history.
 */
import { rememberLanguage } from "../../language/translate";
import { applyAppearance } from "../../ui/appearance";
import { startAnnouncements } from "../attention/announcements";
import { startBrowserAttention } from "../attention/browser-attention";
import { startChime } from "../attention/chime";
import { startNotificationClicks } from "../attention/notification-clicks";
import { startPassingNotices } from "../attention/passing-notices";
import { startFollowingPermission } from "../attention/permission";
import { startMessagePip } from "../attention/pip/message-pip";
import { startKeyboard } from "../keyboard/start";
import { startNoticeRotation } from "../operations/channel-notices";
import { startConversationMenus } from "../operations/conversations";
import { startDrafts } from "../operations/drafts";
import { loadTeamRecords } from "../operations/load";
import { startMessageMenus } from "../operations/message-menus";
import { applyFirstRoute, applyLocation } from "../operations/navigate";
import { startNotifications } from "../operations/notifications";
import { startReading } from "../operations/open";
import { startPollClock } from "../operations/polls";
import { startSavedMessages } from "../operations/saved-messages";
import { startSearch } from "../operations/search";
import { startSending } from "../operations/send";
import { startUnreadMark } from "../operations/teams";
import { startTypingExpiry } from "../realtime/people-events";
import { startRememberingView } from "../storage/remember-view";
import { startAndroidResume } from "../sync/android-resume";
import { startCatchingUp } from "../sync/catch-up";
import type { Core } from "./core";
import { startServices } from "./start-services";
import { watch } from "./watch";

/** What runs for as long as the workspace is mounted. Each starts here and gives the way to end it. */
const companions: ((core: Core) => () => void)[] = [
  startHistory,
  startAppearance,
  startReading,
  startMessageMenus,
  startConversationMenus,
  startKeyboard,
  startSending,
  startPollClock,
  startNoticeRotation,
  startSavedMessages,
  startNotifications,
  startSearch,
  startDrafts,
  startServices,
  startCatchingUp,
  startTypingExpiry,
  startAndroidResume,
  startRememberingView,
  startUnreadMark,
  startPassingNotices,
  startAnnouncements,
  startFollowingPermission,
  startBrowserAttention,
  startNotificationClicks,
  startMessagePip,
  startChime,
];

/** Brings a mounted workspace to life; the returned function ends all that it started. */
export function startWorkspace(core: Core): () => void {
  // The guards come before the companions, since one may ask for a guard while it starts, as
  // `startServices` does with `core.guards.workspace()`.
  core.guards.start();
  core.sendingSession.renew();
  // Stands before the companions, so that what they read from the view as they start already
  // belongs to the first route.
  applyFirstRoute(core);
  const stops = companions.map((start) => start(core));
  // Waits until the companions have started, so that their watches are in place when the load
  // begins.
  loadTeamRecords(core);
  return () => {
    // Last started, first stopped: `startChime` ends first and `startHistory` last. `startDrafts`
    // and `startSending` thus end after `startServices` has put the idle services in place.
    for (const stop of stops.reverse()) stop();
    core.sendingSession.end();
    core.guards.stop();
  };
}

/** Shows the page the way the person prefers it. */
function startAppearance(core: Core): () => void {
  return watch(
    core,
    ({ account }) => account.me?.preferences,
    (preferences) => {
      // Without an account there is nothing to apply, and the page keeps the look it has.
      if (preferences === undefined) return;
      applyAppearance(preferences);
      rememberLanguage(preferences.language);
    },
  );
}

/**
 * The browser sends `popstate` for steps through the history and not for `pushState`, so paths
 * that the code pushes itself do not come through here.
 */
function startHistory(core: Core): () => void {
  const followHistory = () => applyLocation(core);
  addEventListener("popstate", followHistory);
  return () => removeEventListener("popstate", followHistory);
}
