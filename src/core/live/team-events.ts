import type { RealtimeEventOf } from "../../contracts/realtime";
import { alertReminder } from "../../panels/notifications/alerts";
import { refreshNotifications } from "../../panels/notifications/notifications";
import type { Core } from "../core";
import { markTeamUnread } from "../team/teams";

/** Shows what the bell has gained; a reminder also asks for attention. */
export async function receiveNotification(
  core: Core,
  { organizationId, notificationId }: RealtimeEventOf<"notification.created">,
): Promise<void> {
  if (organizationId !== core.organizationId) markTeamUnread(core, organizationId);
  const notifications = await refreshNotifications(core);
  const reminder = notifications.find(({ id }) => id === notificationId);
  if (reminder?.type === "reminder") alertReminder(core, reminder, organizationId);
}

/** Leaves a team that has been closed to the person; of the others, the list tells what is left. */
export function followRevokedAccess(
  core: Core,
  { organizationId, userId }: RealtimeEventOf<"user.access.revoked">,
): void {
  if (organizationId !== core.organizationId) core.services.refreshTeamsAndInvitations();
  else if (userId === core.userId) core.props.onLogout();
}
