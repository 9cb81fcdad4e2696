/*
 * Tests the session's whole way through a real MobileCore, with only the native plugins mocked:
 * reading, signing in and out, and coming back from the browser. Much of it is about order, as
 * answers are held back until the active server or the session has changed, and must then leave
 * the newer state alone. The screen that the state selects often serves as the result.
 */
import { beforeEach, expect, it, vi } from "vitest";
import { getSession, MobileCore, selectMobileScreen } from "../mobile-core";
import { aSession, headquarters, laboratory } from "../test-app";
import { followBrowserSignIn } from "./browser-sign-in";
import { followSession, signIn, signOut } from "./session";

/**
 * One object stands for all plugins, since registerPlugin returns it whatever the name; MobileAuth
 * and ServerRegistry calls therefore land on the same mocks.
 */
const native = vi.hoisted(() => ({
  getSessionState: vi.fn(),
  loginLdap: vi.fn(),
  logout: vi.fn(),
  getOidcCallbackState: vi.fn(),
  completeOidcLogin: vi.fn(),
  selectServer: vi.fn(),
  addListener: vi.fn(),
}));
vi.mock("@capacitor/core", () => ({ registerPlugin: () => native }));

const first = headquarters.serverId;
const second = laboratory.serverId;
const servers = [headquarters, laboratory];
const nobody = {
  authenticated: false,
  online: false,
  accessExpiresAt: null,
  userId: null,
  accountId: null,
  organizationId: null,
};
const credentials = { isLocal: false, username: "seoyeon", password: "haeon-2026" };

function openApp(): MobileCore {
  const app = new MobileCore();
  // The registry is filled before followSession starts, so the first read already has an active
  // server to ask about.
  app.patch({ registry: { servers, activeServerId: first }, registryLoading: false });
  followSession(app);
  return app;
}

/**
 * Holds back one answer of the operation and returns the function that gives it, so a test can
 * change the state in between.
 */
function answerLater(operation: "loginLdap" | "logout"): (answer: unknown) => void {
  let answer: (answer: unknown) => void = () => {};
  native[operation].mockReturnValueOnce(
    new Promise((resolve) => {
      answer = resolve;
    }),
  );
  // A promise runs its executor at once, so by now answer is the real resolve and no longer the
  // empty placeholder.
  return answer;
}

beforeEach(() => {
  vi.resetAllMocks();
  // Resetting the mocks has removed their behavior, so the default is set anew: each server asked
  // answers that nobody is signed in.
  native.getSessionState.mockImplementation(async ({ serverId }) => ({ serverId, ...nobody }));
  native.addListener.mockResolvedValue({ remove: vi.fn() });
});

it("leads from a server without a session to the sign-in, and from there to the conversations", async () => {
  const app = openApp();
  // The read has begun but not been answered, so the server is not yet resolved and the screen
  // waits.
  expect(selectMobileScreen(app.state)).toBe("loading");
  await vi.waitFor(() => expect(selectMobileScreen(app.state)).toBe("settings"));
  native.loginLdap.mockResolvedValueOnce(aSession());
  await signIn(app, headquarters, credentials);
  expect(selectMobileScreen(app.state)).toBe("workspace");
  app.patch({ settingsOpen: true });
  expect(selectMobileScreen(app.state)).toBe("settings");
});

// Nothing is awaited here: with mobileTokenAuth off there is no answer to wait for, and even a
// session put into the state by hand does not open the workspace.
it("neither waits for nor enters a server that lets no apps in", () => {
  const app = openApp();
  const features = { mobileTokenAuth: false, pushRelay: false };
  app.patch({ registry: { servers: [{ ...headquarters, features }], activeServerId: first } });
  expect(selectMobileScreen(app.state)).toBe("settings");
  app.patch({ session: aSession() });
  expect(selectMobileScreen(app.state)).toBe("settings");
});

it.each([
  ["sign-in", "loginLdap", (app: MobileCore) => signIn(app, headquarters, credentials)],
  ["sign-out", "logout", (app: MobileCore) => signOut(app, headquarters)],
] as const)("drops a %s that is answered after another server was chosen", async (_, operation, act) => {
  const app = openApp();
  const answer = answerLater(operation);
  const acting = act(app);
  app.patch({ registry: { servers, activeServerId: second } });
  await vi.waitFor(() => expect(getSession(app.state)).toEqual({ serverId: second, ...nobody }));
  // The late answer names headquarters while the laboratory is active, so adoptSession drops it
  // and the laboratory's session stays.
  answer(aSession());
  await acting;
  expect(getSession(app.state)).toEqual({ serverId: second, ...nobody });
  expect(app.state).toMatchObject({ resolvedServerId: second, authRuns: 0, errorMessage: undefined });
});

// The first read hangs while the sign-in succeeds. Adopting the new session bumps the "session"
// guard, so the old "nobody" answer is no longer applied.
it("keeps what a sign-in has brought from an older answer", async () => {
  let answerRead = (_: unknown) => {};
  native.getSessionState.mockReturnValueOnce(
    new Promise((resolve) => {
      answerRead = resolve;
    }),
  );
  const app = openApp();
  native.loginLdap.mockResolvedValueOnce(aSession());
  await signIn(app, headquarters, credentials);
  answerRead({ serverId: first, ...nobody });
  // The hanging read still counts as one run; zero means that its answer has been handled, so the
  // check below is not made too early.
  await vi.waitFor(() => expect(app.state.authRuns).toBe(0));
  expect(selectMobileScreen(app.state)).toBe("workspace");
});

// Both codes are shown as errors, but only the timeout is among the passing codes, so only there
// does the laboratory's sign-in stay pending.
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
  native.completeOidcLogin.mockResolvedValue(aSession({ serverId: second }));
  // Selecting the laboratory makes followSession read its session again; with the default answer,
  // that read would sign the person out.
  native.getSessionState.mockImplementation(async ({ serverId }) => aSession({ serverId }));
  native.selectServer.mockResolvedValue({ servers, activeServerId: second });
  followBrowserSignIn(app);
  await vi.waitFor(() => expect(selectMobileScreen(app.state)).toBe("workspace"));
  expect(app.state).toMatchObject({ sessionGeneration: 1, browserSignInServerId: undefined });
});
