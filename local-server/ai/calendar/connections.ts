/*
 * Lets a person connect, list and disconnect calendars. Authorizing returns the address of a
 * consent page, and only when that page is accepted does a connection enter the person's calendar
 * state, with the access that was asked for. A provider is offered only while the company's
 * installation allows it.
 */
import { html } from "hono/html";
import * as z from "zod/mini";
import { CalendarConnectionList } from "../../../src/contracts/ai/calendar";
import { AuthorizationUrl, CloudProvider } from "../../../src/contracts/ai/connectors";
import type { Company } from "../../core/company";
import { createConsent } from "../../core/consent";
import { type Route, route } from "../../core/route";
import { sayTo } from "../../core/say-to";
import { installationsOf, needService } from "../installations";
import { calendarOf, connectionTo } from "./calendar";

/**
 * A request that names no mode asks for reading alone, so write access has to be asked for
 * explicitly.
 */
const AccessRequest = z.object({ accessMode: z._default(z.enum(["read", "write"]), "read") });

/**
 * What is remembered between asking for the address and accepting the page, so that `accept`
 * grants the mode which the page showed.
 */
interface Access extends z.infer<typeof AccessRequest> {
  provider: CloudProvider;
}

const consent = createConsent<Access>({
  path: "/ai/calendar/consent",
  ask(person, { provider, accessMode }) {
    const { email } = person;
    const isToWrite = accessMode === "write";
    return html`<h1>${provider === "google" ? "Google Calendar" : "Microsoft Outlook"}</h1>
      <p>
        ${sayTo(
          person,
          `일정(${email})을 ${isToWrite ? "읽고 바꿀" : "읽을"} 수 있게 할까요?`,
          `May your events (${email}) be read${isToWrite ? " and changed" : ""}?`,
        )}
      </p>
      <form method="post"><button>${sayTo(person, "허용", "Allow")}</button></form>`;
  },
  accept(call, person, { provider, accessMode }) {
    const calendar = calendarOf(person);
    // The old connection of this provider is dropped before the new one is added, so there is at
    // most one for each. The latest consent decides: accepting read access after write access
    // takes writing away.
    calendar.connections = [
      ...calendar.connections.filter((connection) => connection.provider !== provider),
      connectionTo(provider, person.email, accessMode),
    ];
    // Status 303 makes the browser load the client with GET after the form was posted, and the
    // query names the calendar that was connected, such as `google_calendar`.
    return call.http.redirect(`/?connector=${provider}_calendar`, 303);
  },
});

/**
 * Both switches must be on: an enabled provider with calendars turned off is not offered.
 */
const isOffered = (company: Company, provider: CloudProvider) => {
  const { enabled, calendarEnabled } = installationsOf(company)[provider];
  return enabled && calendarEnabled;
};

export const connectionRoutes: readonly Route[] = [
  route("GET", "/ai/calendar/connections", (call) =>
    call.answer(CalendarConnectionList, {
      availableProviders: CloudProvider.options.filter((provider) => isOffered(call.company, provider)),
      connections: calendarOf(call.person).connections,
    }),
  ),
  route("POST", "/ai/calendar/:provider/authorize", async (call) => {
    const provider = CloudProvider.parse(call.param("provider"));
    // Checked before the address is made, so a provider that is not offered gets no consent page.
    needService(isOffered(call.company, provider));
    const { accessMode } = await call.body(AccessRequest);
    const authorizationUrl = consent.addressFor(call, { provider, accessMode });
    return call.answer(AuthorizationUrl, { authorizationUrl });
  }),
  route("DELETE", "/ai/calendar/:provider", (call) => {
    const calendar = calendarOf(call.person);
    const provider = call.param("provider");
    // A provider that is not connected leaves the list as it was and still counts as done, so the
    // request can be repeated.
    calendar.connections = calendar.connections.filter((connection) => connection.provider !== provider);
    return call.done();
  }),
  ...consent.routes,
];
