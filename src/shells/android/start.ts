/*
 * Starts the app's background services on one shared MobileCore and gathers their ends into a
 * single function. The services know each other only through that state, so one that needs a
 * server simply waits until the state has one.
 */
import { handOffWhenSettled } from "./hand-off/hand-off";
import type { MobileCore } from "./mobile-core";
import { followPushNavigation } from "./push/push-navigation";
import { registerForPush } from "./push/registration";
import { holdRealtimeConnection } from "./realtime/realtime";
import { followInvitations } from "./servers/invitations";
import { loadServers } from "./servers/registry";
import { followAccountName } from "./sign-in/account-name";
import { followBrowserSignIn } from "./sign-in/browser-sign-in";
import { keepSessionFresh } from "./sign-in/refresh";
import { followSession } from "./sign-in/session";
import { followUpdates } from "./updates/updates";

const services: readonly ((app: MobileCore) => () => void)[] = [
  loadServers,
  followInvitations,
  followSession,
  keepSessionFresh,
  followBrowserSignIn,
  followAccountName,
  followUpdates,
  registerForPush,
  followPushNavigation,
  holdRealtimeConnection,
  handOffWhenSettled,
];

/** Everything that goes on behind the screen, whatever it shows; returns the end. */
export function startMobileApp(app: MobileCore): () => void {
  // Starts them in list order without waiting for their requests; the returned function ends them
  // in the same order.
  const ends = services.map((start) => start(app));
  return () => {
    for (const end of ends) end();
  };
}
