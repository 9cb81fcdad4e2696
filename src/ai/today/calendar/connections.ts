import { authorizeAiCalendar, deleteAiCalendarConnection } from "../../../api/ai/calendar";
import type { CloudProvider } from "../../../contracts/ai/connectors";
import type { Core } from "../../../core/core";
import { leaveForConsent } from "../../leave-for-consent";
import { refreshToday, today } from "../today";

export async function connectCalendar(provider: CloudProvider, accessMode: "read" | "write"): Promise<void> {
  await leaveForConsent(await authorizeAiCalendar(provider, accessMode));
}

export async function disconnectCalendar(core: Core, provider: CloudProvider): Promise<void> {
  await deleteAiCalendarConnection(provider);
  today.patch(core, ({ calendars }) => ({
    calendars: {
      ...calendars,
      connections: calendars.connections.filter((connection) => connection.provider !== provider),
    },
  }));
  refreshToday(core);
}
