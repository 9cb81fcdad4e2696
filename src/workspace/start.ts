import { startNoticeRotation } from "../conversation/channel-notices/channel-notices";
import { startDrafts } from "../conversation/drafts/drafts";
import { startMessageMenus } from "../conversation/message-actions/message-menus";
import { startPollClock } from "../conversation/polls/polls";
import type { Core } from "../core/core";
import { startAndroidResume } from "../core/live/android-resume";
import { startCatchingUp } from "../core/live/catch-up";
import { startServices } from "../core/live/start-services";
import { startReading } from "../core/messages/open";
import { startSending } from "../core/messages/send";
import { applyFirstRoute, applyLocation } from "../core/navigation/navigate";
import { startRememberingView } from "../core/navigation/remember-view";
import { startPassingNotices } from "../core/passing-notices";
import { startTypingExpiry } from "../core/people/people-events";
import { startConversationMenus } from "../core/team/conversations";
import { loadTeamRecords } from "../core/team/load";
import { startUnreadMark } from "../core/team/teams";
import { watch } from "../core/watch";
import { rememberLanguage } from "../language/translate";
import { startAnnouncements } from "../panels/announcements/announcements";
import { startMessagePip } from "../panels/message-window/message-pip";
import { startBrowserAttention } from "../panels/notifications/browser-attention";
import { startChime } from "../panels/notifications/chime";
import { startNotificationClicks } from "../panels/notifications/notification-clicks";
import { startNotifications } from "../panels/notifications/notifications";
import { startFollowingPermission } from "../panels/notifications/permission";
import { startSavedMessages } from "../panels/saved-messages/saved-messages";
import { startSearch } from "../panels/search/open-results";
import { applyAppearance } from "../ui/appearance";
import { startKeyboard } from "./keyboard/start";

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
  core.guards.start();
  core.sendingSession.renew();
  applyFirstRoute(core);
  const stops = companions.map((start) => start(core));
  loadTeamRecords(core);
  return () => {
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
      if (preferences === undefined) return;
      applyAppearance(preferences);
      rememberLanguage(preferences.language);
    },
  );
}

function startHistory(core: Core): () => void {
  const followHistory = () => applyLocation(core);
  addEventListener("popstate", followHistory);
  return () => removeEventListener("popstate", followHistory);
}
