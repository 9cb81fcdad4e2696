import { beforeEach, expect, it, vi } from "vitest";
import type { RegisteredServer } from "../../../lib/native-plugins";
import { getSession, MobileCore, selectMobileScreen } from "../mobile-core";
import { followBrowserSignIn } from "./browser-sign-in";
import { followSession, signIn } from "./session";

const native = vi.hoisted(() => ({
  getSessionState: vi.fn(),
  loginLdap: vi.fn(),
  getOidcCallbackState: vi.fn(),
  completeOidcLogin: vi.fn(),
  selectServer: vi.fn(),
  addListener: vi.fn(),
}));
vi.mock("@capacitor/core", () => ({ registerPlugin: () => native }));

const first = "7f0c0d5e-9b1a-4c7e-8a55-0d6c9f2e1b34";
const second = "2b6e4a10-53d7-4f0c-9c1e-7a90b3f4d821";
const aServer = (serverId: string): RegisteredServer => ({
  serverId,
  displayName: "해온 본사",
  serverOrigin: "https://chat.haeon.example",
  authenticationMode: "ldap",
  features: { mobileTokenAuth: true, pushRelay: false },
});
const servers = [aServer(first), aServer(second)] as const;

const signedOut = { authenticated: false, online: false, accessExpiresAt: null };
const nobody = { ...signedOut, userId: null, accountId: null, organizationId: null };
const somebody = { ...signedOut, authenticated: true, userId: "u", accountId: "a", organizationId: "o" };
const credentials = { isLocal: false, username: "seoyeon", password: "haeon-2026" };

function openApp(): MobileCore {
  const app = new MobileCore();
  app.patch({ registry: { servers, activeServerId: first }, registryLoading: false });
  followSession(app);
  return app;
}

function answerLater(): (answer: unknown) => void {
  let answer: (answer: unknown) => void = () => {};
  native.loginLdap.mockReturnValueOnce(
    new Promise((resolve) => {
      answer = resolve;
    }),
  );
  return answer;
}

beforeEach(() => {
  vi.resetAllMocks();
  native.getSessionState.mockImplementation(async ({ serverId }) => ({ serverId, ...nobody }));
  native.addListener.mockResolvedValue({ remove: vi.fn() });
});

it("leads from a server without a session to the sign-in, and from there to the conversations", async () => {
  const app = openApp();
  expect(selectMobileScreen(app.state)).toBe("loading");
  await vi.waitFor(() => expect(selectMobileScreen(app.state)).toBe("settings"));
  native.loginLdap.mockResolvedValueOnce({ serverId: first, ...somebody });
  await signIn(app, servers[0], credentials);
  expect(selectMobileScreen(app.state)).toBe("workspace");
  app.patch({ settingsOpen: true });
  expect(selectMobileScreen(app.state)).toBe("settings");
});

it("neither waits for nor enters a server that lets no apps in", () => {
  const app = openApp();
  const features = { mobileTokenAuth: false, pushRelay: false };
  app.patch({ registry: { servers: [{ ...servers[0], features }], activeServerId: first } });
  expect(selectMobileScreen(app.state)).toBe("settings");
  app.patch({ session: { serverId: first, ...somebody } });
  expect(selectMobileScreen(app.state)).toBe("settings");
});

it("drops a sign-in that is answered after another server was chosen", async () => {
  const app = openApp();
  const answer = answerLater();
  const signingIn = signIn(app, servers[0], credentials);
  app.patch({ registry: { servers, activeServerId: second } });
  await vi.waitFor(() => expect(getSession(app.state)).toEqual({ serverId: second, ...nobody }));
  answer({ serverId: first, ...somebody });
  await signingIn;
  expect(getSession(app.state)).toEqual({ serverId: second, ...nobody });
  expect(app.state).toMatchObject({ resolvedServerId: second, authRuns: 0, errorMessage: undefined });
});

it("keeps what a sign-in has brought from an older answer", async () => {
  let answerRead = (_: unknown) => {};
  native.getSessionState.mockReturnValueOnce(
    new Promise((resolve) => {
      answerRead = resolve;
    }),
  );
  const app = openApp();
  native.loginLdap.mockResolvedValueOnce({ serverId: first, ...somebody });
  await signIn(app, servers[0], credentials);
  answerRead({ serverId: first, ...nobody });
  await vi.waitFor(() => expect(app.state.authRuns).toBe(0));
  expect(selectMobileScreen(app.state)).toBe("workspace");
});

it.each([
  ["MOBILE_AUTH_TIMEOUT", second],
  ["MOBILE_OIDC_CANCELED", undefined],
])("after %s the browser's sign-in stays with %s", async (code, pending) => {
  const app = openApp();
  native.getOidcCallbackState.mockResolvedValue({ available: true, serverId: second });
  native.completeOidcLogin.mockRejectedValueOnce(Object.assign(new Error(code), { code }));
  followBrowserSignIn(app);
  await vi.waitFor(() => expect(app.state.errorMessage).toBeDefined());
  expect(app.state.browserSignInServerId).toBe(pending);
});

it("enters the server that the browser has signed in to", async () => {
  const app = openApp();
  native.getOidcCallbackState.mockResolvedValue({ available: true, serverId: second });
  native.completeOidcLogin.mockResolvedValue({ serverId: second, ...somebody });
  native.getSessionState.mockImplementation(async ({ serverId }) => ({ serverId, ...somebody }));
  native.selectServer.mockResolvedValue({ servers, activeServerId: second });
  followBrowserSignIn(app);
  await vi.waitFor(() => expect(selectMobileScreen(app.state)).toBe("workspace"));
  expect(app.state).toMatchObject({ sessionGeneration: 1, browserSignInServerId: undefined });
});
