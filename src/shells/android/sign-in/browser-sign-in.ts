/*
 * Carries a sign-in through the system's browser and back. Beginning one records its server in
 * browserSignInServerId; when the native plugin reports a callback, the sign-in is completed, its
 * server selected and the session adopted. Failures travel through runAuth into the shared state.
 * The pending server is kept or cleared depending on whether the same attempt can still succeed.
 */
import { holdListener } from "../../../lib/hold-listener";
import { getNativeErrorCode, getNativePlugin, type RegisteredServer } from "../../../lib/native-plugins";
import { parseNativeSessionState } from "../../../lib/native-session";
import type { MobileCore } from "../mobile-core";
import { parseBegunSignIn, parseCallbackState } from "./browser-answers";
import { adoptSession, runAuth } from "./session";

/** Failures after which the same sign-in can still be completed. */
const passingCodes = new Set([
  "MOBILE_AUTH_NETWORK_FAILED",
  "MOBILE_AUTH_TIMEOUT",
  "MOBILE_OIDC_UNAVAILABLE",
  "MOBILE_LOGIN_LIMITED",
  "MOBILE_AUTH_BUSY",
]);

/** Sends the person to the system's browser, which gives the app back what it needs. */
export async function beginBrowserSignIn(app: MobileCore, { serverId }: RegisteredServer): Promise<void> {
  app.patch({ errorMessage: undefined });
  await runAuth(app, async () => {
    const deviceName = app.state.deviceName.trim();
    try {
      // Parsing happens inside the try as well, so a malformed answer clears the pending server
      // just as a refused request does.
      const answer = await getNativePlugin("MobileAuth").beginOidcLogin({ serverId, deviceName });
      app.patch({ browserSignInServerId: parseBegunSignIn(answer).serverId });
    } catch (error) {
      app.patch({ browserSignInServerId: undefined });
      throw error;
    }
  });
}

export async function cancelBrowserSignIn(app: MobileCore): Promise<void> {
  const serverId = app.state.browserSignInServerId;
  if (serverId === undefined) return;
  app.patch({ errorMessage: undefined });
  await runAuth(app, async () => {
    await getNativePlugin("MobileAuth").cancelOidcLogin({ serverId });
    // Cleared only once the plugin has canceled; if that fails, the sign-in stays pending and can
    // be canceled again.
    app.patch({ browserSignInServerId: undefined });
  });
}

async function complete(app: MobileCore): Promise<void> {
  try {
    const session = parseNativeSessionState(await getNativePlugin("MobileAuth").completeOidcLogin());
    const { serverId } = session;
    // The server is selected before the session is adopted, because adoptSession compares the
    // session with the registry passed along here. Against the old registry, a sign-in to another
    // server would be dropped.
    const registry = await getNativePlugin("ServerRegistry").selectServer({ serverId });
    adoptSession(app, session, {
      registry,
      sessionGeneration: app.state.sessionGeneration + 1,
      browserSignInServerId: undefined,
      settingsOpen: false,
    });
  } catch (error) {
    // A timeout keeps the sign-in pending, while a code outside the set, such as
    // MOBILE_OIDC_CANCELED, ends it. Either way the error is rethrown for runAuth to show.
    if (!passingCodes.has(getNativeErrorCode(error))) app.patch({ browserSignInServerId: undefined });
    throw error;
  }
}

/** Completes sign-ins that come back from the system's browser; returns the end. */
export function followBrowserSignIn(app: MobileCore): () => void {
  const { signal, apply } = app.guards.latest("browser-sign-in");
  const plugin = getNativePlugin("MobileAuth");
  const fail = (error: unknown) => apply(() => app.fail(error));
  // The first look and later events can overlap; this flag lets one completion run at a time.
  let isCompleting = false;

  async function lookForCallback(): Promise<void> {
    const { available, serverId } = parseCallbackState(await plugin.getOidcCallbackState());
    if (signal.aborted) return;
    app.patch({ browserSignInServerId: serverId ?? undefined });
    if (!available || isCompleting) return;
    isCompleting = true;
    app.patch({ errorMessage: undefined });
    await runAuth(app, () => complete(app));
    // Reached after a failure too, since runAuth catches what complete throws.
    isCompleting = false;
  }

  const look = () => void lookForCallback().catch(fail);
  // Looks once without waiting for an event, so a callback that was already there is found.
  look();
  holdListener(signal, plugin.addListener("oidcCallbackAvailable", look)).catch(fail);
  return () => app.guards.bump("browser-sign-in");
}
