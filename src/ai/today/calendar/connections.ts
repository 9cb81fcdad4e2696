import { authorizeAiCalendar, deleteAiCalendarConnection } from "../../../api/ai/calendar";
import type { CloudProvider } from "../../../contracts/ai/connectors";
import type { Core } from "../../../core/core";
import { parseHttpUrl } from "../../../lib/http-url";
import { refreshToday, today } from "../today";

/** Leaves for the page on which the provider asks for the person's consent. */
export async function connectCalendar(provider: CloudProvider, accessMode: "read" | "write"): Promise<void> {
  const url = parseHttpUrl(await authorizeAiCalendar(provider, accessMode));
  if (url === undefined) throw new Error("The consent page has no web address");
  location.assign(url);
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
