/*
 * Follows a notification from the tap to a target in the app's state. read fetches the pending one
 * at the start and upon plugin events; a watcher over parts of the state then calls
 * openWhenPossible, which notes an obstacle or starts findPushTarget. Separate named guards for
 * listening, reading and searching keep late results of replaced runs from being applied. dropPush
 * completes a notification without opening it.
 */
import { holdListener } from "../../../lib/hold-listener";
import { getNativePlugin } from "../../../lib/native-plugins";
import { getActiveServer, getSession, type MobileCore, type MobileState, runAnew } from "../mobile-core";
import { describeNativeFailure } from "../native-failures";
import { findPushTarget } from "./find-push-target";
import { type PendingPush, readPendingPush } from "./push-records";

/** Everything that decides whether a notification can be opened now. */
const selectCircumstances = (state: MobileState): readonly unknown[] => [
  state.pendingPush,
  state.registryLoading,
  state.registry.servers,
  getActiveServer(state),
  state.session,
  state.authRuns > 0,
];

const isSamePush = (one: PendingPush, other: PendingPush | undefined) =>
  one.serverId === other?.serverId && one.eventId === other.eventId;

/** Finds out where the notifications lead that the person taps; returns the end. */
export function followPushNavigation(app: MobileCore): () => void {
  const plugin = getNativePlugin("MobileAuth");
  const { signal, apply } = app.guards.latest("push-navigation");
  // The search started last, kept even after it has ended; its signal tells whether it still
  // counts.
  let search: { push: PendingPush; signal: AbortSignal } | undefined;

  async function read(): Promise<void> {
    const guard = app.guards.latest("push-read");
    try {
      const pendingPush = readPendingPush(await plugin.getPushNavigation());
      guard.apply(() => {
        if (pendingPush === undefined) return;
        // Ends the search for an older notification at once, even if an obstacle keeps the new one
        // from being searched for. Reading the same notification again leaves its search running.
        if (!isSamePush(pendingPush, app.state.pendingPush)) app.guards.bump("push-target");
        app.patch({ pendingPush, pushTarget: undefined, pushNavigationStatus: "idle" });
      });
    } catch (error) {
      guard.apply(() => app.fail(error));
    }
    // Also runs after an error or when nothing was pending: pushChecked means that a read has
    // ended, not that it found something.
    guard.apply(() => app.patch({ pushChecked: true }));
  }

  function openWhenPossible(): void {
    const { pendingPush } = app.state;
    if (pendingPush === undefined || app.state.registryLoading) return;
    const obstacle = findObstacle(app.state, pendingPush);
    if (obstacle === undefined) void open(pendingPush);
    else if (obstacle !== "unknown-session") app.patch({ pushNavigationStatus: obstacle });
  }

  async function open(push: PendingPush): Promise<void> {
    // A running search can change the watched state itself, for example by selecting a server, and
    // that leads here again. The same notification must not start a second search then.
    if (search && !search.signal.aborted && isSamePush(push, search.push)) return;
    const { signal, apply } = app.guards.latest("push-target");
    search = { push, signal };
    const change = await findPushTarget(app, push, signal).catch(
      (error): Partial<MobileState> => ({
        pushNavigationStatus: "failed",
        errorMessage: describeNativeFailure(error),
      }),
    );
    apply(() => {
      // Must come before the patch. If only the registry has changed, the patch leads to open
      // again, which would return at once if this search still counted as running.
      app.guards.bump("push-target");
      app.patch(change);
    });
  }

  void read();
  const listening = plugin.addListener("pushNavigationAvailable", () => void read());
  holdListener(signal, listening).catch((error) => apply(() => app.fail(error)));
  const stop = runAnew(app, "push-circumstances", selectCircumstances, openWhenPossible);
  return () => {
    stop();
    for (const name of ["push-navigation", "push-read", "push-target"]) app.guards.bump(name);
  };
}

/** Why a notification of the active server cannot be opened yet. */
function findObstacle(
  state: MobileState,
  { serverId }: PendingPush,
): "unknown-session" | "waiting-login" | "waiting-network" | undefined {
  // Login and network do not matter yet for another server: findPushTarget first has to select it,
  // or give up if it is no longer registered.
  if (state.registry.activeServerId !== serverId) return undefined;
  // Until the ids match, the session in the state may not be that of this server, so it is not
  // judged.
  if (state.authRuns > 0 || state.resolvedServerId !== serverId) return "unknown-session";
  const session = getSession(state);
  if (!session?.authenticated) return "waiting-login";
  return session.online ? undefined : "waiting-network";
}

/** Gives a notification up that cannot be opened, so that the web client opens without it. */
export async function dropPush(app: MobileCore): Promise<void> {
  const { pendingPush } = app.state;
  try {
    if (pendingPush) {
      const { serverId, eventId } = pendingPush;
      await getNativePlugin("MobileAuth").completePushNavigation({ serverId, eventId });
      // The person may have tapped another one meanwhile.
      if (!isSamePush(pendingPush, app.state.pendingPush)) return;
    }
    // Ends a search that is still running, whose result could otherwise bring a pushTarget back
    // after the drop.
    app.guards.bump("push-target");
    app.patch({ pendingPush: undefined, pushNavigationStatus: "idle", errorMessage: undefined });
  } catch (error) {
    app.fail(error);
  }
}
