/*
 * Lets administrators read and change the cloud installations of a company, and see or cut the
 * services that its people have connected. Calendars are kept apart from the other connectors, so
 * listing and disconnecting look in both places and derive a calendar's service name from its
 * provider. A change is first written to the installation and then applied to all people of the
 * company.
 */
import { CloudProvider, ConnectorService } from "../../src/contracts/ai/connectors";
import {
  CalendarConnectorInstallation,
  CalendarConnectorInstallationList,
  CalendarConnectorUpdate,
  ConnectorAccountList,
  ConnectorAccountQuery,
} from "../../src/contracts/console/connectors";
import type { Company, Person } from "../core/company";
import { contains } from "../core/lists";
import { adminRoute, type Route } from "../core/route";
import { calendarOf } from "./calendar/calendar";
import { connectorsOf, disconnect } from "./connectors";
import { installationsOf } from "./installations";

/**
 * The inner keys are also the names of the installation's switches, so one key finds both the
 * switch and its service.
 */
const servicesOf = {
  google: { calendarEnabled: "google_calendar", driveEnabled: "google_drive", mailEnabled: "gmail" },
  microsoft: {
    calendarEnabled: "microsoft_calendar",
    driveEnabled: "microsoft_drive",
    mailEnabled: "outlook_mail",
  },
} as const;

/**
 * The result keeps the order of servicesOf. A calendar connection with the provider google counts
 * as google_calendar.
 */
function listConnected(person: Person, provider: CloudProvider): ConnectorService[] {
  const services: readonly ConnectorService[] = Object.values(servicesOf[provider]);
  const calendars = calendarOf(person).connections.map((connection) => `${connection.provider}_calendar`);
  const others = connectorsOf(person).flatMap(({ connection }) =>
    connection.connected ? [connection.connector] : [],
  );
  return services.filter((service) => [...calendars, ...others].includes(service));
}

/**
 * For google_drive the calendar filter removes nothing and only the second lookup acts. A service
 * that is not connected is passed over, so a repeated call does no harm.
 */
function disconnectService(person: Person, service: ConnectorService): void {
  const calendar = calendarOf(person);
  calendar.connections = calendar.connections.filter(({ provider }) => `${provider}_calendar` !== service);
  const other = connectorsOf(person).find(({ connection }) => connection.connector === service);
  if (other) disconnect(other);
}

/** Whatever is switched off is cut for everybody at once. */
function applyInstallation(company: Company, provider: CloudProvider): void {
  const installation = installationsOf(company)[provider];
  for (const setting of ["calendarEnabled", "driveEnabled", "mailEnabled"] as const) {
    // Both switches have to be on: with the provider off, its three services are unavailable
    // whatever their own switches say.
    const available = installation.enabled && installation[setting];
    const service = servicesOf[provider][setting];
    for (const person of company.people.values()) {
      // Switching a service on again makes it available but brings no cut connection back.
      if (!available) disconnectService(person, service);
      for (const { connection } of connectorsOf(person)) {
        if (connection.connector === service) connection.available = available;
      }
    }
  }
}

export const adminConnectorRoutes: readonly Route[] = [
  adminRoute("GET", "/admin/ai/calendar-connectors", (call) => {
    const { google, microsoft } = installationsOf(call.company);
    return call.answer(CalendarConnectorInstallationList, { installations: [google, microsoft] });
  }),
  adminRoute("PUT", "/admin/ai/calendar-connectors/:provider", async (call) => {
    const provider = CloudProvider.parse(call.param("provider"));
    // The secret is taken out before the rest is copied, because the installation is sent back in
    // the answer. Only the fact that one is configured is kept.
    const { clientSecret, clearClientSecret, ...settings } = await call.body(CalendarConnectorUpdate);
    const installation = installationsOf(call.company)[provider];
    Object.assign(installation, settings, { updatedAt: call.company.now() });
    if (clientSecret !== undefined) installation.clientSecretConfigured = true;
    // Comes second, so clearing wins when a request both sets and clears the secret.
    if (clearClientSecret) installation.clientSecretConfigured = false;
    applyInstallation(call.company, provider);
    return call.answer(CalendarConnectorInstallation, installation);
  }),
  adminRoute("GET", "/admin/ai/connector-accounts", (call) => {
    const { q } = call.query(ConnectorAccountQuery);
    // The line break between name and email keeps a one-line search from matching across both. A
    // person has one entry for each provider with a connected service, and empty entries go before
    // the cut at 100.
    const accounts = [...call.company.people.values()]
      .filter(({ displayName, email }) => contains(`${displayName}\n${email}`, q))
      .flatMap((person) =>
        CloudProvider.options.map((provider) => ({
          userId: person.accountId,
          displayName: person.displayName,
          provider,
          email: person.email,
          connectors: listConnected(person, provider),
          connectedAt: call.company.now(),
          updatedAt: call.company.now(),
        })),
      )
      .filter(({ connectors }) => connectors.length > 0)
      .slice(0, 100);
    return call.answer(ConnectorAccountList, { accounts });
  }),
  adminRoute("DELETE", "/admin/ai/connector-accounts/:userId/:connector", (call) => {
    disconnectService(
      call.company.person(call.param("userId")),
      ConnectorService.parse(call.param("connector")),
    );
    return call.done();
  }),
];
