import type { MobileCore } from "./mobile-core";
import { followInvitations } from "./servers/invitations";
import { loadServers } from "./servers/registry";
import { followBrowserSignIn } from "./sign-in/browser-sign-in";
import { followSession } from "./sign-in/session";
import { followUpdates } from "./updates/updates";

/** Everything that goes on behind the screen, whatever it shows; returns the end. */
export function startMobileApp(app: MobileCore): () => void {
  const ends = [loadServers, followInvitations, followSession, followBrowserSignIn, followUpdates].map(
    (start) => start(app),
  );
  return () => {
    for (const end of ends) end();
  };
}
