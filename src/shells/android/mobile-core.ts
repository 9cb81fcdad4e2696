import { createStore, type StoreApi } from "zustand/vanilla";
import { type Guard, Guards } from "../../core/guard";
import type { RegisteredServer, ServerDiscovery, ServerRegistryState } from "../../lib/native-plugins";
import type { NativeSessionState } from "../../lib/native-session";
import { describeNativeFailure } from "./native-failures";
import type { PendingPush, ResolvedPush } from "./push/push-records";
import { defaultServerUrl } from "./servers/default-server";
import type { MobileUpdateState } from "./updates/update-state";

export interface MobileState {
  registry: ServerRegistryState;
  registryLoading: boolean;
  registryBusy: boolean;
  /** The address field. */
  serverUrl: string;
  discovery: ServerDiscovery | undefined;
  invitation: { serverUrl: string } | undefined;
  errorMessage: string | undefined;
  settingsOpen: boolean;

  /** Of the server that was asked last, which may not be the active one any more. */
  session: NativeSessionState | undefined;
  /** The server whose session was last read, if it has any. */
  resolvedServerId: string | undefined;
  /** How many requests for or about a session are under way. */
  authRuns: number;
  /** Grows when the person has become somebody else on a server that stays the same. */
  sessionGeneration: number;
  deviceName: string;
  /** The server that a sign-in in the system's browser has begun for. */
  browserSignInServerId: string | undefined;

  /** The person who is signed in. */
  accountName: string | undefined;
  accountLoading: boolean;
  realtimeStatus: "idle" | "connecting" | "retrying" | "connected" | "blocked";

  pushRegistrationStatus: "idle" | "syncing" | "retrying" | "registered" | "blocked";
  /** The registration takes long: the person reads what they wait for. */
  pushIsLate: boolean;
  /** The conversations open although this device gets no notifications yet. */
  opensWithoutPush: boolean;
  /** Whether the app has said once if a notification waits to be opened. */
  pushChecked: boolean;
  pendingPush: PendingPush | undefined;
  pushNavigationStatus: "idle" | "waiting-login" | "waiting-network" | "resolving" | "resolved" | "failed";
  /** Where the web client is to open. */
  pushTarget: ResolvedPush | undefined;

  /** What the web client was last opened with; it is opened once for each. */
  handOffKey: string | undefined;
  handOffError: string | undefined;

  update: MobileUpdateState | undefined;
  updateMessage: string | undefined;
  installing: boolean;
}

/** The state of the app's own screen. It begins anew each time the app shows it. */
export class MobileCore {
  readonly store: StoreApi<MobileState> = createStore(() => ({
    registry: { servers: [], activeServerId: null },
    registryLoading: true,
    registryBusy: false,
    serverUrl: defaultServerUrl,
    discovery: undefined,
    invitation: undefined,
    errorMessage: undefined,
    settingsOpen: false,
    session: undefined,
    resolvedServerId: undefined,
    authRuns: 0,
    sessionGeneration: 0,
    deviceName: "Android",
    browserSignInServerId: undefined,
    accountName: undefined,
    accountLoading: false,
    realtimeStatus: "idle",
    pushRegistrationStatus: "idle",
    pushIsLate: false,
    opensWithoutPush: false,
    pushChecked: false,
    pendingPush: undefined,
    pushNavigationStatus: "idle",
    pushTarget: undefined,
    handOffKey: undefined,
    handOffError: undefined,
    update: undefined,
    updateMessage: undefined,
    installing: false,
  }));
  readonly guards = new Guards();

  get state(): MobileState {
    return this.store.getState();
  }

  patch(change: Partial<MobileState> | ((state: MobileState) => Partial<MobileState>)): void {
    this.store.setState(change);
  }

  fail(error: unknown): void {
    this.patch({ errorMessage: describeNativeFailure(error) });
  }

  /** Runs the effect now and after every change of a selected value; returns the way to stop. */
  follow(select: (state: MobileState) => readonly unknown[], effect: () => void): () => void {
    let selected = select(this.state);
    effect();
    return this.store.subscribe(() => {
      // Another effect may have changed the state again before this one hears of it.
      const next = select(this.state);
      if (next.every((value, index) => Object.is(value, selected[index]))) return;
      selected = next;
      effect();
    });
  }
}

/** Follows the selected values with a task, whose guard ends with the next run; returns the way to stop. */
export function runAnew(
  app: MobileCore,
  name: string,
  select: (state: MobileState) => readonly unknown[],
  task: (guard: Guard) => void,
): () => void {
  const stop = app.follow(select, () => task(app.guards.latest(name)));
  return () => {
    stop();
    app.guards.bump(name);
  };
}

/** Every answer of the registry brings a new record, also for a server that stays the active one. */
export function getActiveServer({ registry }: MobileState): RegisteredServer | undefined {
  return registry.servers.find(({ serverId }) => serverId === registry.activeServerId);
}

/** The session of the active server, once it is known; servers without a mobile sign-in have none. */
export function getSession(state: MobileState): NativeSessionState | undefined {
  const server = getActiveServer(state);
  return server?.features.mobileTokenAuth && state.session?.serverId === server.serverId
    ? state.session
    : undefined;
}

/** The active server while somebody is signed in to it and it can be reached. */
export function getOnlineServer(state: MobileState): RegisteredServer | undefined {
  return getSession(state)?.online ? getActiveServer(state) : undefined;
}

/** All that makes a connection to the active server another one. */
export function selectConnection(state: MobileState): readonly unknown[] {
  return [getOnlineServer(state), state.sessionGeneration, getSession(state)?.accessExpiresAt];
}

export function selectMobileScreen(state: MobileState): "loading" | "workspace" | "settings" {
  const server = getActiveServer(state);
  if (state.registryLoading) return "loading";
  if (server?.features.mobileTokenAuth && state.resolvedServerId !== server.serverId) return "loading";
  return getSession(state)?.authenticated && !state.settingsOpen ? "workspace" : "settings";
}
