/*
 * Reads, takes in and ends the session of the active server. Requests run inside runAuth, which
 * counts them and reports failures. Two ways lead into the state: a read is applied only while its
 * "session" guard holds, whereas a sign-in or sign-out goes through adoptSession, which bumps that
 * guard and so outdates any read still under way.
 */
import { getNativePlugin, type RegisteredServer } from "../../../lib/native-plugins";
import { type NativeSessionState, parseNativeSessionState } from "../../../lib/native-session";
import { getActiveServer, getSession, type MobileCore, type MobileState } from "../mobile-core";

/** Runs a request about a session; its failure shows in the settings. */
export async function runAuth(app: MobileCore, ask: () => Promise<void>): Promise<void> {
  // A count and not a flag, because runs overlap: with a read and a sign-in it goes 0, 1, 2, 1, 0,
  // and the app stays busy until the last one ends.
  app.patch(({ authRuns }) => ({ authRuns: authRuns + 1 }));
  try {
    await ask();
  } catch (error) {
    app.fail(error);
  } finally {
    app.patch(({ authRuns }) => ({ authRuns: authRuns - 1 }));
  }
}

/** Takes a session that is newer than whatever is being read, unless the person has gone to another server. */
export function adoptSession(
  app: MobileCore,
  session: NativeSessionState,
  change: Partial<MobileState> = {},
): void {
  // A browser sign-in may switch servers in the same patch, so the registry about to be stored
  // takes precedence over the current one.
  const { activeServerId } = change.registry ?? app.state.registry;
  if (session.serverId !== activeServerId) return;
  // Bumped only after the check, so a late session of another server does not cancel the active
  // server's read.
  app.guards.bump("session");
  app.patch({ ...change, session, resolvedServerId: session.serverId });
}

/** Asks the app who is signed in to the active server. */
export async function readSession(app: MobileCore): Promise<void> {
  const { serverId, features } = getActiveServer(app.state) ?? {};
  // Taken before the early return, so moving to a server without mobile sign-in also outdates the
  // previous server's read.
  const { apply } = app.guards.latest("session");
  if (serverId === undefined || !features?.mobileTokenAuth) return app.patch({ resolvedServerId: serverId });
  await runAuth(app, async () => {
    try {
      const session = parseNativeSessionState(
        await getNativePlugin("MobileAuth").getSessionState({ serverId }),
      );
      apply(() => {
        // The failure of an earlier try is over.
        if (getSession(app.state) === undefined) app.patch({ errorMessage: undefined });
        app.patch({ session });
      });
    } catch (error) {
      // Caught here and not left to runAuth, which would show the failure even of an outdated
      // read.
      apply(() => app.fail(error));
    }
    // Runs after success and failure alike; otherwise a failed read would leave the server
    // unresolved.
    apply(() => app.patch({ resolvedServerId: serverId }));
  });
}

export function followSession(app: MobileCore): () => void {
  const stop = app.follow(
    (state) => [getActiveServer(state)],
    () => void readSession(app),
  );
  return () => {
    stop();
    // Stopping also outdates a read under way, so its answer no longer reaches the state.
    app.guards.bump("session");
  };
}

/** What the person has typed to sign in with. */
export interface Credentials {
  isLocal: boolean;
  username: string;
  password: string;
}

export async function signIn(
  app: MobileCore,
  { serverId }: RegisteredServer,
  { isLocal, username, password }: Credentials,
): Promise<void> {
  app.patch({ errorMessage: undefined });
  await runAuth(app, async () => {
    const plugin = getNativePlugin("MobileAuth");
    const given = { serverId, password, deviceName: app.state.deviceName.trim() };
    // Only the name is trimmed; spaces in a password are sent as typed.
    const name = username.trim();
    try {
      const answer = isLocal
        ? await plugin.loginLocal({ ...given, email: name })
        : await plugin.loginLdap({ ...given, username: name });
      adoptSession(app, parseNativeSessionState(answer), { settingsOpen: false });
    } catch (error) {
      // A failure is dropped once the person has gone to another server, where it would make no
      // sense.
      if (app.state.registry.activeServerId === serverId) throw error;
    }
  });
}

export async function signOut(app: MobileCore, { serverId }: RegisteredServer): Promise<void> {
  app.patch({ errorMessage: undefined });
  await runAuth(app, async () => {
    adoptSession(app, parseNativeSessionState(await getNativePlugin("MobileAuth").logout({ serverId })));
  });
}
