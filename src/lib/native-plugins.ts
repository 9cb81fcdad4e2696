import { App } from "@capacitor/app";
import { type PluginListenerHandle, registerPlugin } from "@capacitor/core";
import type { AuthMode } from "../contracts/site";

/** A server that the app knows. */
export interface RegisteredServer {
  serverId: string;
  displayName: string;
  serverOrigin: string;
  authenticationMode: AuthMode;
  features: {
    /** People sign in to the app itself, which then lets them into the web client. */
    mobileTokenAuth: boolean;
    pushRelay: boolean;
  };
}

export interface ServerRegistryState {
  servers: readonly RegisteredServer[];
  activeServerId: string | null;
}

/** What the app has found at an address; it is registered only once it is saved. */
export interface ServerDiscovery {
  discoveryId: string;
  capabilities: Pick<RegisteredServer, "serverId" | "serverOrigin" | "authenticationMode"> & {
    features: Pick<RegisteredServer["features"], "pushRelay">;
  };
  /** The server refuses apps as old as this one. */
  updateRequired: boolean;
  updateRecommended: boolean;
}

interface OfServer {
  serverId: string;
}

interface SignIn extends OfServer {
  password: string;
  deviceName: string;
}

/** For whom the web client asks; the app refuses when it is signed in as somebody else. */
export interface ExpectedSession {
  userId: string;
  accountId: string;
  organizationId: string;
}

interface ExportedFile extends OfServer {
  attachmentId: string;
  fileName: string;
  contentType: string;
  sizeBytes: number;
}

/** The message that the web client is to open with. */
export interface WebAppTarget {
  conversationId: string;
  conversationKind: "channel" | "direct" | "mail";
  messageId: string;
  messageSequence: number;
}

interface EventSource<Event extends string> {
  addListener(event: Event, listener: () => void): Promise<PluginListenerHandle>;
}

interface ServerRegistry {
  listServers(): Promise<ServerRegistryState>;
  discoverServer(options: { url: string }): Promise<ServerDiscovery>;
  saveDiscoveredServer(options: {
    discoveryId: string;
    displayName?: string | undefined;
  }): Promise<ServerRegistryState>;
  selectServer(options: OfServer): Promise<ServerRegistryState>;
  removeServer(options: OfServer): Promise<ServerRegistryState>;
}

/** Apps differ in age, so whoever asks checks the answer. */
export interface MobileAuth extends EventSource<"oidcCallbackAvailable" | "pushNavigationAvailable"> {
  getSessionState(options: OfServer): Promise<unknown>;
  loginLdap(options: SignIn & { username: string }): Promise<unknown>;
  loginLocal(options: SignIn & { email: string }): Promise<unknown>;
  logout(options: OfServer): Promise<unknown>;
  switchTeam(options: OfServer & { teamId: string }): Promise<unknown>;

  beginOidcLogin(options: OfServer & { deviceName: string }): Promise<unknown>;
  cancelOidcLogin(options: OfServer): Promise<unknown>;
  getOidcCallbackState(): Promise<unknown>;
  completeOidcLogin(): Promise<unknown>;

  /** Asks the server as the person who is signed in to the app; every status is an answer. */
  requestJson(
    options: OfServer & { path: string; method: "GET" | "POST"; body?: unknown },
  ): Promise<{ status: number; body: unknown }>;
  syncPushRegistration(options: OfServer & { deviceName: string }): Promise<unknown>;

  getPushNavigation(): Promise<unknown>;
  completePushNavigation(options: OfServer & { eventId: string; opened?: boolean }): Promise<unknown>;
  hasPushNavigation(): Promise<unknown>;
  /** Leaves the web client for the app's own screens. */
  returnToBootstrap(): Promise<unknown>;
  /** Leaves the app's own screens for the server's web client. */
  openWebApp(options: OfServer & { target?: WebAppTarget | undefined }): Promise<unknown>;

  downloadAttachment(options: ExportedFile): Promise<unknown>;
  shareAttachment(options: ExportedFile): Promise<unknown>;

  sendOrQueueMessage(
    options: OfServer & { path: string; body: unknown; expectedSession: ExpectedSession },
  ): Promise<unknown>;
  flushQueuedMessages(options: OfServer & { expectedSession: ExpectedSession }): Promise<unknown>;
  acknowledgeFailedMessage(
    options: OfServer & { queueId: string; expectedSession: ExpectedSession },
  ): Promise<unknown>;
}

interface MobileUpdate {
  checkForUpdate(options: OfServer): Promise<unknown>;
  downloadAndInstall(options: OfServer): Promise<unknown>;
}

const plugins = Object.freeze({
  App,
  ServerRegistry: registerPlugin<ServerRegistry>("ServerRegistry"),
  MobileAuth: registerPlugin<MobileAuth>("MobileAuth"),
  MobileUpdate: registerPlugin<MobileUpdate>("MobileUpdate"),
});

/** One of the app's own plug-ins. */
export function getNativePlugin<Name extends keyof typeof plugins>(name: Name): (typeof plugins)[Name] {
  return plugins[name];
}

/** The code of a failed plug-in call; empty for any other failure. */
export function getNativeErrorCode(error: unknown): string {
  const code = typeof error === "object" && error !== null && "code" in error ? error.code : undefined;
  return typeof code === "string" ? code : "";
}
