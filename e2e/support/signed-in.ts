import type { BrowserContext } from "playwright-core";
import type { LocalServer } from "../../local-server/server";

/** What a browser keeps of somebody who has signed in with it and stays in it, without the desktop app. */
export function signedIn(
  server: LocalServer,
  name: string,
): Awaited<ReturnType<BrowserContext["storageState"]>> {
  const cookie = { ...server.signIn(name), domain: "127.0.0.1", path: "/" };
  const localStorage = [{ name: "pellora:app-view-preference", value: "browser" }];
  return {
    cookies: [{ ...cookie, expires: -1, httpOnly: true, secure: false, sameSite: "Lax" }],
    origins: [{ origin: server.url, localStorage }],
  };
}
