/*
 * Manages the calendar connectors, one installation per provider, and the accounts that people
 * have connected. Both lists arrive wrapped in an object, and the functions hand out just the
 * array inside.
 */
import type * as z from "zod/mini";
import type { CloudProvider, ConnectorService } from "../../contracts/ai/connectors";
import {
  CalendarConnectorInstallation,
  CalendarConnectorInstallationList,
  type CalendarConnectorUpdate,
  ConnectorAccountList,
} from "../../contracts/console/connectors";
import { get, put, send, url } from "../request";

export const listAdminAiCalendarConnectors = async () =>
  (await get(CalendarConnectorInstallationList, "/api/v1/admin/ai/calendar-connectors")).installations;

export const updateAdminAiCalendarConnector = (
  provider: CloudProvider,
  installation: z.input<typeof CalendarConnectorUpdate>,
) => put(CalendarConnectorInstallation, url`/api/v1/admin/ai/calendar-connectors/${provider}`, installation);

export const listAdminAiConnectorAccounts = async (search = "") => {
  // A search of blanks trims to the empty string and then becomes undefined, so `"  "` asks for
  // the plain path without `q`.
  const query = { q: search.trim() || undefined };
  return (await get(ConnectorAccountList, "/api/v1/admin/ai/connector-accounts", { query })).accounts;
};

/**
 * User and service together name the account; it has no id of its own here.
 */
export const deleteAdminAiConnectorAccount = (userId: string, connector: ConnectorService) =>
  send("DELETE", url`/api/v1/admin/ai/connector-accounts/${userId}/${connector}`);
