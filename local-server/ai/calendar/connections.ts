import { randomUUID } from "node:crypto";
import { html } from "hono/html";
import * as z from "zod/mini";
import { CalendarConnectionList } from "../../../src/contracts/ai/calendar";
import { AuthorizationUrl, CloudProvider } from "../../../src/contracts/ai/connectors";
import type { Company, Person } from "../../core/company";
import { found } from "../../core/errors";
import { ownState } from "../../core/own-state";
import { openRoute, type Route, route } from "../../core/route";
import { installationsOf } from "../installations";
import { calendarOf, connectionTo } from "./calendar";

const AccessRequest = z.object({ accessMode: z._default(z.enum(["read", "write"]), "read") });

interface Asked {
  person: Person;
  provider: CloudProvider;
  accessMode: "read" | "write";
}

/** Who has been sent to the consent page, by what its address carries. */
const askedForConsent = ownState((_: Company) => new Map<string, Asked>());

const consentPath = "/ai/calendar/consent";
const StateQuery = z.object({ state: z.string() });

export const connectionRoutes: readonly Route[] = [
  route("GET", "/ai/calendar/connections", (call) =>
    call.answer(CalendarConnectionList, {
      availableProviders: CloudProvider.options.filter((provider) => {
        const { enabled, calendarEnabled } = installationsOf(call.company)[provider];
        return enabled && calendarEnabled;
      }),
      connections: calendarOf(call.person).connections,
    }),
  ),
  route("POST", "/ai/calendar/:provider/authorize", async (call) => {
    const provider = CloudProvider.parse(call.param("provider"));
    const { accessMode } = await call.body(AccessRequest);
    const state = randomUUID();
    askedForConsent(call.company).set(state, { person: call.person, provider, accessMode });
    const { origin } = new URL(call.http.req.url);
    return call.answer(AuthorizationUrl, {
      authorizationUrl: `${origin}/api/v1${consentPath}?state=${state}`,
    });
  }),
  route("DELETE", "/ai/calendar/:provider", (call) => {
    const calendar = calendarOf(call.person);
    const provider = call.param("provider");
    calendar.connections = calendar.connections.filter((connection) => connection.provider !== provider);
    return call.done();
  }),
  // Stands in for the page on which people let the server read their calendar.
  openRoute("GET", consentPath, (call) => {
    const { person, provider, accessMode } = found(
      askedForConsent(call.company).get(call.query(StateQuery).state),
      "Request",
    );
    const wish = accessMode === "write" ? "읽고 바꿀" : "읽을";
    call.http.header(
      "content-security-policy",
      "default-src 'none'; style-src 'unsafe-inline'; form-action 'self'",
    );
    return call.http.html(html`<!doctype html>
      <html lang="ko">
        <meta name="viewport" content="width=device-width" />
        <title>캘린더 권한</title>
        <style>
          body { font: 16px/1.6 system-ui, sans-serif; max-width: 420px; margin: 12vh auto; padding: 0 24px; word-break: keep-all; }
          button { font: inherit; padding: 10px 16px; border: 1px solid #c6ccd8; border-radius: 8px; background: #fff; }
        </style>
        <h1>${provider === "google" ? "Google Calendar" : "Microsoft Outlook"}</h1>
        <p>${person.displayName} 님의 일정(${person.email})을 ${wish} 수 있게 할까요?</p>
        <form method="post"><button>허용</button></form>
      </html>`);
  }),
  openRoute("POST", consentPath, (call) => {
    const { state } = call.query(StateQuery);
    const { person, provider, accessMode } = found(askedForConsent(call.company).get(state), "Request");
    askedForConsent(call.company).delete(state);
    const calendar = calendarOf(person);
    calendar.connections = [
      ...calendar.connections.filter((connection) => connection.provider !== provider),
      connectionTo(provider, person.email, accessMode),
    ];
    return call.http.redirect(`/?connector=${provider}_calendar`, 303);
  }),
];
