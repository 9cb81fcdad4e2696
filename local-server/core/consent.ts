import { randomUUID } from "node:crypto";
import type { Context } from "hono";
import { html } from "hono/html";
import * as z from "zod/mini";
import type { Company, Person } from "./company";
import { found } from "./errors";
import { ownState } from "./own-state";
import { type Call, type OpenCall, openRoute, type Route } from "./route";

type Content = ReturnType<typeof html>;

/** A page of somebody else's, as far as the client can tell. */
export function showPage(http: Context, content: Content): Response | Promise<Response> {
  http.header("content-security-policy", "default-src 'none'; style-src 'unsafe-inline'; form-action 'self'");
  return http.html(html`<!doctype html>
    <meta name="viewport" content="width=device-width" />
    <title>Pellora</title>
    <style>
      body { font: 16px/1.6 system-ui, sans-serif; max-width: 420px; margin: 12vh auto; padding: 0 24px; word-break: keep-all; }
      button { display: block; font: inherit; padding: 10px 16px; margin: 8px 0; border: 1px solid #c6ccd8; border-radius: 8px; background: #fff; }
    </style>
    ${content}`);
}

interface ConsentPage<Wish> {
  path: string;
  /** What the person reads, with a form to say yes. */
  ask: (person: Person, wish: Wish) => Content;
  accept: (call: OpenCall, person: Person, wish: Wish) => Response | Promise<Response>;
}

const StateQuery = z.object({ state: z.string() });

/** Stands in for the page on which a provider asks people whether this server may read something of theirs. */
export function createConsent<Wish>({ path, ask, accept }: ConsentPage<Wish>) {
  const requestsOf = ownState((_: Company) => new Map<string, { person: Person; wish: Wish }>());
  const requestOf = (call: OpenCall) =>
    found(requestsOf(call.company).get(call.query(StateQuery).state), "Request");
  const routes: readonly Route[] = [
    openRoute("GET", path, (call) => {
      const { person, wish } = requestOf(call);
      return showPage(call.http, ask(person, wish));
    }),
    openRoute("POST", path, (call) => {
      const { person, wish } = requestOf(call);
      requestsOf(call.company).delete(call.query(StateQuery).state);
      return accept(call, person, wish);
    }),
  ];
  return {
    routes,
    /** The address at which the one who calls is asked. */
    addressFor({ company, person, http }: Pick<Call, "company" | "person" | "http">, wish: Wish): string {
      const state = randomUUID();
      requestsOf(company).set(state, { person, wish });
      return `${new URL(http.req.url).origin}/api/v1${path}?state=${state}`;
    },
  };
}
