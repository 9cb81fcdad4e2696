import { randomUUID } from "node:crypto";
import type { Context } from "hono";
import { html } from "hono/html";
import * as z from "zod/mini";
import { GoogleConsent } from "../../src/contracts/mail";
import type { Company, Person } from "../core/company";
import { found } from "../core/errors";
import { ownState } from "../core/own-state";
import { openRoute, type Route, route } from "../core/route";
import { connect } from "./connect";
import { linkAccount } from "./mailbox";

/** Who has been sent to the consent page, by what its address carries. */
const askedForConsent = ownState((_: Company) => new Map<string, Person>());

const consentPath = "/mail/google/consent";

function page(http: Context, body: ReturnType<typeof html>) {
  http.header("content-security-policy", "default-src 'none'; style-src 'unsafe-inline'; form-action 'self'");
  return http.html(html`<!doctype html>
    <html lang="ko">
      <meta name="viewport" content="width=device-width" />
      <title>계정 권한</title>
      <style>
        body { font: 16px/1.6 system-ui, sans-serif; max-width: 420px; margin: 12vh auto; padding: 0 24px; word-break: keep-all; }
        button { display: block; width: 100%; font: inherit; padding: 12px 16px; margin: 8px 0; text-align: left; border: 1px solid #c6ccd8; border-radius: 8px; background: #fff; }
      </style>
      ${body}
    </html>`);
}

/** Stands in for the page on which people choose their account at Google and let the server read it. */
export const googleRoutes: readonly Route[] = [
  route("POST", "/mail/google/authorize", (call) => {
    const state = randomUUID();
    askedForConsent(call.company).set(state, call.person);
    const { origin } = new URL(call.http.req.url);
    return call.answer(GoogleConsent, { url: `${origin}/api/v1${consentPath}?state=${state}` });
  }),
  openRoute("GET", consentPath, async (call) => {
    const { state } = call.query(z.object({ state: z.string() }));
    const { username, displayName } = found(askedForConsent(call.company).get(state), "Request");
    const addresses = [username, `${username}.family`].map((name) => `${name}@gmail.example`);
    return page(
      call.http,
      html`<h1>계정 선택</h1>
        <p>${displayName} 님, 메일을 읽고 보낼 수 있게 할 계정을 선택하세요.</p>
        <form method="post">
          ${addresses.map((address) => html`<button name="email" value="${address}">${address}</button>`)}
        </form>`,
    );
  }),
  openRoute("POST", consentPath, async (call) => {
    const { state } = call.query(z.object({ state: z.string() }));
    const person = found(askedForConsent(call.company).get(state), "Request");
    askedForConsent(call.company).delete(state);
    const { email } = z.parse(z.object({ email: z.email() }), await call.http.req.parseBody());
    connect(call.company, linkAccount(person, { provider: "google", email, name: email }));
    return page(call.http, html`<h1>연결했습니다</h1><p>이 창을 닫고 돌아가세요.</p>`);
  }),
];
