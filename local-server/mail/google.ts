/*
 * Lets a person link a Google account through a consent page served from here. The authorize route
 * answers with the page's address, the page offers two accounts as buttons, and the posted choice
 * links the account and then has it connect.
 */
import { html } from "hono/html";
import * as z from "zod/mini";
import { GoogleConsent } from "../../src/contracts/mail";
import { createConsent, showPage } from "../core/consent";
import { type Route, route } from "../core/route";
import { sayTo } from "../core/say-to";
import { connect } from "./connect";
import { relinkAccount } from "./mailbox";

const ChosenAccount = z.object({ email: z.email() });

const consent = createConsent({
  path: "/mail/google/consent",
  ask(person) {
    const { username } = person;
    const addresses = [username, `${username}.family`].map((name) => `${name}@gmail.example`);
    return html`<h1>${sayTo(person, "계정 선택", "Choose an account")}</h1>
      <p>
        ${sayTo(
          person,
          "메일을 읽고 보낼 수 있게 할 계정을 선택하세요.",
          "Choose the account whose mail may be read and sent.",
        )}
      </p>
      <form method="post">
        ${addresses.map((address) => html`<button name="email" value="${address}">${address}</button>`)}
      </form>`;
  },
  async accept(call, person) {
    const { email } = z.parse(ChosenAccount, await call.http.req.parseBody());
    // The parse above throws on a malformed address before any account changes. Relinking assigns
    // these fields onto an account already known by this address, so the null lifts an earlier
    // fault.
    connect(call.company, relinkAccount(person, { provider: "google", email, name: email, fault: null }));
    return showPage(
      call.http,
      html`<h1>${sayTo(person, "연결했습니다", "Connected")}</h1>
        <p>${sayTo(person, "이 창을 닫고 돌아가세요.", "Close this window to go back.")}</p>`,
    );
  },
});

/** People choose their account at Google and let the server read it. */
export const googleRoutes: readonly Route[] = [
  route("POST", "/mail/google/authorize", (call) =>
    call.answer(GoogleConsent, { url: consent.addressFor(call, undefined) }),
  ),
  ...consent.routes,
];
