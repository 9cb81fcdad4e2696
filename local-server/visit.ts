import { vi } from "vitest";
import type { LocalServer } from "./server";

const realFetch = globalThis.fetch;

/** Lets the client's own requests go to the server in this person's name, and gives the cookie that says so. */
export function visitAs(server: LocalServer, name: string): string {
  const { name: cookie, value } = server.signIn(name);
  const headers = { cookie: `${cookie}=${value}` };
  vi.stubGlobal("fetch", (path: string, { headers: own, ...init }: RequestInit = {}) =>
    realFetch(new URL(path, server.url), {
      ...init,
      headers: { ...Object.fromEntries(new Headers(own)), ...headers },
    }),
  );
  return headers.cookie;
}
