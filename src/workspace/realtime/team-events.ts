/*
 * Brings two realtime events into the workspace: a new notification and a direct message hidden or
 * shown elsewhere. Both reload from the server instead of building the new state from the event.
 */
import type { RealtimeEventOf } from "../../contracts/realtime";
import { buildChannelPath } from "../../lib/routes";
import { alertReminder } from "../attention/alerts";
import type { Core } from "../core/core";
import { reloadBootstrap } from "../operations/load";
import { navigate } from "../operations/navigate";
import { refreshNotifications } from "../operations/notifications";
import { markTeamUnread } from "../operations/teams";
import { findDirectMessage } from "../state/team";

/** Shows what the bell has gained; a reminder also asks for attention. */
export async function receiveNotification(
  core: Core,
  { organizationId, notificationId }: RealtimeEventOf<"notification.created">,
): Promise<void> {
  // An event from another team marks that team as unread, and the notifications are still
  // refreshed afterwards.
  if (organizationId !== core.organizationId) markTeamUnread(core, organizationId);
  const notifications = await refreshNotifications(core);
  const reminder = notifications.find(({ id }) => id === notificationId);
  if (reminder?.type === "reminder") alertReminder(core, reminder, organizationId);
}

/** Follows a direct message that was hidden or shown again elsewhere; a hidden one is left. */
export async function followDirectVisibility(
  core: Core,
  { action, channelId }: RealtimeEventOf<"direct.visibility.changed">,
): Promise<void> {
  await reloadBootstrap(core);
  const { bootstrap } = core.state.team;
  // Read after the reload, so someone who has moved on meanwhile is not pulled away. A direct
  // message that the fresh data still contains stays open as well.
  const isOpen = core.state.view.selectedDirectMessageId === channelId;
  if (action !== "closed" || !isOpen || findDirectMessage(bootstrap, channelId) !== undefined) return;
  const [first] = bootstrap.channels;
  core.patch("view", { selectedDirectMessageId: undefined });
  // The first channel takes its place, or the root path when the team has no channels.
  navigate(core, first === undefined ? "/" : buildChannelPath(first.id));
}
