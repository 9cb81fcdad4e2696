import type { RegisteredServer } from "../../lib/native-plugins";
import type { NativeSessionState } from "../../lib/native-session";
import { MobileCore } from "./mobile-core";

// The app's own screen without a page, for tests of what goes on behind it.

export const headquarters: RegisteredServer = {
  serverId: "7f0c0d5e-9b1a-4c7e-8a55-0d6c9f2e1b34",
  displayName: "해온 본사",
  serverOrigin: "https://chat.haeon.example",
  authenticationMode: "ldap",
  features: { mobileTokenAuth: true, pushRelay: false },
};

export const laboratory: RegisteredServer = {
  ...headquarters,
  serverId: "2b6e4a10-53d7-4f0c-9c1e-7a90b3f4d821",
  displayName: "해온 연구소",
};

export function aSession(change: Partial<NativeSessionState> = {}): NativeSessionState {
  return {
    serverId: headquarters.serverId,
    authenticated: true,
    online: true,
    accessExpiresAt: "2030-01-01T00:15:00Z",
    userId: "user",
    accountId: "account",
    organizationId: "team",
    ...change,
  };
}

/** Somebody is signed in to the headquarters, and no notification waits. */
export function createTestApp(server: RegisteredServer = headquarters): MobileCore {
  const app = new MobileCore();
  app.patch({
    registry: { servers: [server, laboratory], activeServerId: server.serverId },
    registryLoading: false,
    resolvedServerId: server.serverId,
    session: aSession(),
    pushChecked: true,
  });
  return app;
}
