/*
 * Runs the real web root against mocked server calls and checks which app state its store ends in.
 * The tests arrange address, storage and shell, let `start` build a root and load it, and then
 * read the state. They begin from the same answers, a live session and the team `team-1`, and
 * override just what they are about. The browser session is not mocked, and storage lasts for a
 * whole test, so one start affects the next within it.
 */
import { beforeEach, expect, it, vi } from "vitest";
import { getBootstrap, switchSessionTeam } from "../api/bootstrap";
import { HttpError } from "../api/request";
import { checkCurrentSession } from "../api/session";
import { getMeta } from "../api/site";
import type { Bootstrap } from "../contracts/bootstrap";
import type { Meta } from "../contracts/site";
import { EarlySocket } from "../core/live/early-socket";
import { switchNativeTeam } from "../lib/native-session";
import { defaultBranding } from "../lib/site";
import { createWebRoot } from "./web-root";

// Vitest hoists these calls above the imports, so the web root gets the mocks as well.
vi.mock("../api/bootstrap");
vi.mock("../api/session");
vi.mock("../api/site");
vi.mock("../core/live/early-socket");
vi.mock("../lib/native-session");

const banner: Meta["announcementBanner"] = {
  enabled: true,
  title: "Maintenance",
  text: "Tonight",
  backgroundColor: "#FFFFFF",
  textColor: "#000000",
  allowDismissal: true,
  revision: 3,
  updatedAt: null,
  attachments: [],
};
/**
 * There is no `announcementBoard` here, so the board in the store has to be converted from the
 * banner.
 */
const meta: Meta = {
  authMode: "ldap",
  fileStorageEnabled: true,
  branding: { ...defaultBranding, serviceName: "Acme Talk" },
  registration: { localLoginEnabled: true, localSignupEnabled: false, invitationSignupEnabled: false },
  announcementBanner: banner,
};
const signIn = { status: "unauthenticated" };
const user = { id: "user-1", accountId: "account-1" };
const bootstrap = { user, organization: { id: "team-1" } } as Bootstrap;

function memoryStorage() {
  const items = new Map<string, string>();
  return {
    getItem: (key: string) => items.get(key) ?? null,
    setItem: (key: string, value: string) => items.set(key, value),
    removeItem: (key: string) => items.delete(key),
  };
}

beforeEach(() => {
  // The reset also wipes mocked answers, so it must come before the ones set below.
  vi.resetAllMocks();
  vi.unstubAllGlobals();
  vi.stubGlobal("navigator", { language: "ko-KR" });
  vi.stubGlobal("document", { visibilityState: "visible", hasFocus: () => true });
  // A plain object, so `start` can set another path without any navigation.
  vi.stubGlobal("location", { pathname: "/channels/c1" });
  vi.stubGlobal("history", { replaceState: vi.fn() });
  vi.stubGlobal("localStorage", memoryStorage());
  vi.stubGlobal("sessionStorage", memoryStorage());
  vi.mocked(getMeta).mockResolvedValue(meta);
  vi.mocked(checkCurrentSession).mockResolvedValue(true);
  vi.mocked(getBootstrap).mockResolvedValue(bootstrap);
});

/**
 * Storage and shell must be in place before `load`, which reads them at once to choose the entry.
 * `chosen` is true unless a case turns it off, so a case about an undecided browser has to say so.
 */
async function start(
  arrange: { path?: string; preference?: string; chosen?: boolean; shell?: boolean } = {},
) {
  const { path, preference, chosen = true, shell } = arrange;
  if (path) location.pathname = path;
  if (preference) localStorage.setItem("pellora:app-view-preference", preference);
  if (chosen) sessionStorage.setItem("pellora:browser-view-selected", "true");
  if (shell) vi.stubGlobal("pelloraDesktop", {});
  const root = createWebRoot(async () => {});
  await root.load();
  return root;
}

// The order of the checks in `chooseEntry` decides these cases. The sign-up path comes before the
// shell, and the downloads path before any stored choice, so a remembered "browser" does not open
// the team there.
it.each([
  ["a sign-up link, whoever is signed in", { path: "/register", shell: true }, signIn],
  [
    "a browser that was not chosen yet",
    { chosen: false },
    { status: "app-choice", autoLaunchDesktop: false },
  ],
  [
    "a remembered desktop app",
    { chosen: false, preference: "desktop" },
    { status: "app-choice", autoLaunchDesktop: true },
  ],
  [
    "the downloads page, whatever was chosen",
    { path: "/downloads/", preference: "browser" },
    { status: "app-choice", autoLaunchDesktop: false },
  ],
])("asks nothing about the session for %s", async (_, arrangement, app) => {
  const root = await start(arrangement);
  expect(root.store.getState().app).toEqual(app);
  expect(checkCurrentSession).not.toHaveBeenCalled();
});

// The shell is asked about before the downloads path, so the same address that offers the choice
// in a browser opens the team here.
it.each([
  ["a browser chosen in this tab", {}],
  ["a remembered browser", { chosen: false, preference: "browser" }],
  ["the desktop shell, even on the downloads page", { chosen: false, shell: true, path: "/downloads" }],
])("opens the team for %s", async (_, arrangement) => {
  const root = await start(arrangement);
  expect(root.store.getState()).toMatchObject({
    app: { status: "ready", bootstrap },
    branding: { serviceName: "Acme Talk" },
    announcementBoard: {
      rotationIntervalSeconds: 8,
      announcements: [{ title: "Maintenance", revision: 3, createdAt: "1970-01-01T00:00:00.000Z" }],
    },
  });
});

const expired = new HttpError(401, "UNAUTHENTICATED", "Sign in");
const unreachable = { status: "error" };

// A 401 from any of the calls leads to the sign-in, even when it is the site's description that
// fails; a network failure or a 503 becomes the error state. The match is partial because that
// state also carries `isSigningOut`.
it.each([
  ["no session", () => vi.mocked(checkCurrentSession).mockResolvedValue(false), signIn],
  ["a session that ends meanwhile", () => vi.mocked(getBootstrap).mockRejectedValue(expired), signIn],
  [
    "a server that does not even describe itself",
    () => vi.mocked(getMeta).mockRejectedValue(expired),
    signIn,
  ],
  ["no server", () => vi.mocked(getMeta).mockRejectedValue(new TypeError("Failed to fetch")), unreachable],
  [
    "a broken team",
    () => vi.mocked(getBootstrap).mockRejectedValue(new HttpError(503, "DOWN", "Down")),
    unreachable,
  ],
])("copes with %s", async (_, arrange, app) => {
  arrange();
  const root = await start();
  expect(root.store.getState().app).toMatchObject(app);
});

it("drops the answer of an earlier attempt", async () => {
  const root = await start();
  let answerLate = (_: boolean) => {};
  // `load` reaches the session check before its first await, so the early attempt takes this
  // pending answer and the next one gets the usual true.
  vi.mocked(checkCurrentSession).mockReturnValueOnce(
    new Promise((resolve) => {
      answerLate = resolve;
    }),
  );
  const early = root.load();
  await root.load();
  // By now the later attempt shows the team. The late "no session" belongs to a superseded run, so
  // `show` ignores it.
  answerLate(false);
  await early;
  expect(root.store.getState().app.status).toBe("ready");
});

it("hears nothing from before the session has come back from another team", async () => {
  // This first start leaves a remembered session behind; without one, no early socket is made.
  await start();
  const hasHeard = async (answer: Bootstrap) => {
    vi.mocked(getBootstrap).mockResolvedValue(answer);
    const { app } = (await start()).store.getState();
    return app.status === "ready" && app.earlySocket !== undefined;
  };
  vi.mocked(switchSessionTeam).mockResolvedValue(bootstrap);
  // The tab still remembers `team-1`, so an answer of `team-2` makes the root switch the session
  // back. What the socket heard belonged to the other team, so it is closed and not handed on.
  const elsewhere = { user, organization: { id: "team-2" } } as Bootstrap;
  const heard = [await hasHeard(bootstrap), await hasHeard(elsewhere), await hasHeard(bootstrap)];
  expect(heard).toEqual([true, false, true]);
  const closed = vi.mocked(EarlySocket).mock.instances.map(({ close }) => vi.mocked(close).mock.calls.length);
  // Three sockets for four starts: the very first had nothing remembered. Only the one that met
  // `team-2` was closed.
  expect(closed).toEqual([0, 1, 0]);
});

it("moves to another team although the Android app does not follow", async () => {
  const root = await start();
  const next = { user, organization: { id: "team-2" } } as Bootstrap;
  // Set after the start, since `switchTeam` asks about the shell anew when it is called.
  vi.stubGlobal("androidBridge", {});
  vi.mocked(switchNativeTeam).mockRejectedValue(new Error("busy"));
  root.switchTeam(next, [], "/dm/d1");
  // The native module is imported on demand, so the call comes some time after `switchTeam` has
  // returned. Its rejection is swallowed, and the new team stays open.
  await vi.waitFor(() => expect(switchNativeTeam).toHaveBeenCalledWith("team-2"));
  expect(history.replaceState).toHaveBeenCalledWith(null, "", "/dm/d1");
  expect(root.store.getState().app).toMatchObject({ status: "ready", bootstrap: next, teams: [] });
});
