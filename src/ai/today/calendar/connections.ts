/*
 * Disconnects a calendar on the server first, then drops it from the shared today state and asks
 * for fresh data.
 */
import { deleteAiCalendarConnection, getAiCalendarConnections } from "../../../api/ai/calendar";
import { removeOnce } from "../../../api/unanswered";
import type { CloudProvider } from "../../../contracts/ai/connectors";
import type { Core } from "../../../core/core";
import { refreshToday, today } from "../today";

/** Takes a calendar out of the assistant's reach, with all that was kept of it. */
export function removeCalendar(provider: CloudProvider): Promise<void> {
  // The second function looks whether the provider is gone from the connections; an empty list
  // counts as gone.
  return removeOnce(
    () => deleteAiCalendarConnection(provider),
    async () => (await getAiCalendarConnections()).connections.every((one) => one.provider !== provider),
  );
}

export async function disconnectCalendar(core: Core, provider: CloudProvider): Promise<void> {
  // Awaited before the patch, so a failed removal leaves the connection on screen.
  await removeCalendar(provider);
  today.patch(core, ({ calendars }) => ({
    calendars: {
      ...calendars,
      connections: calendars.connections.filter((connection) => connection.provider !== provider),
    },
  }));
  refreshToday(core);
}
