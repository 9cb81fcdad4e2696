import { createStore } from "zustand/vanilla";
import { getBootstrap } from "../api/bootstrap";
import { HttpError } from "../api/request";
import { checkCurrentSession } from "../api/session";
import { getMeta } from "../api/site";
import type { AnnouncementBoard } from "../contracts/announcements";
import type { Bootstrap } from "../contracts/bootstrap";
import type { AuthMode, Branding, RegistrationFlags } from "../contracts/site";
import type { TeamMembership } from "../contracts/teams";
import { withEnglish } from "../language/english-tables";
import { isDownloadsPath } from "../lib/public-pages";
import { askShell } from "../lib/shell";
import {
  convertBannerToAnnouncementBoard,
  defaultBranding,
  defaultRegistrationFlags,
  emptyAnnouncementBoard,
} from "../lib/site";
import { readStorageItem, writeStorageItem } from "../lib/storage";

export type WebAppState =
  | { status: "loading" }
  | { status: "app-choice"; autoLaunchDesktop: boolean }
  | { status: "unauthenticated"; authMode: AuthMode; registration: RegistrationFlags }
  | { status: "error" }
  | { status: "ready"; bootstrap: Bootstrap; teams?: TeamMembership[] };

export interface WebRootState {
  app: WebAppState;
  branding: Branding;
  announcementBoard: AnnouncementBoard;
}

const preferenceKey = "pellora:app-view-preference";
const browserChosenKey = "pellora:browser-view-selected";

/** What keeps the session of the app around the page in step with this one. */
const loadNativeSession = () =>
  askShell("keepsSession")
    ? withEnglish(import("../lib/native-session"), () => import("../shells/android/outbox/english"))
    : undefined;

/**
 * The way from an empty page to a signed-in team. `prepareWorkspace` fetches the workspace's code as soon as a
 * session is known, alongside the team's data.
 */
export function createWebRoot(prepareWorkspace: () => Promise<unknown>) {
  const store = createStore<WebRootState>(() => ({
    app: { status: "loading" },
    branding: defaultBranding,
    announcementBoard: emptyAnnouncementBoard,
  }));
  let browserChosen = false;
  let latestRun = 0;

  /** What the page's address and this browser's earlier choices lead to, whatever the server says. */
  function chooseEntry(): "public-link" | "session" | WebAppState {
    const path = location.pathname;
    if (path === "/register" || path === "/password-reset") return "public-link";
    if (askShell("isApp")) return "session";
    if (isDownloadsPath(path)) return { status: "app-choice", autoLaunchDesktop: false };

    const preference = readStorageItem("persistent", preferenceKey);
    const staysHere = browserChosen || readStorageItem("tab", browserChosenKey) === "true";
    if (staysHere || preference === "browser") return "session";
    return { status: "app-choice", autoLaunchDesktop: preference === "desktop" };
  }

  async function openSession(): Promise<Bootstrap | undefined> {
    if (!(await checkCurrentSession())) return undefined;
    // Whoever draws the workspace asks for its code again and deals with a failure.
    const prepared = prepareWorkspace().catch(() => {});
    const bootstrap = await getBootstrap();
    await prepared;
    return bootstrap;
  }

  /** Finds out what to show now; it never fails. */
  async function load(): Promise<void> {
    latestRun += 1;
    const run = latestRun;
    const show = (app: WebAppState) => {
      if (run === latestRun) store.setState({ app });
    };
    let signIn: WebAppState = {
      status: "unauthenticated",
      authMode: "development",
      registration: defaultRegistrationFlags,
    };

    show({ status: "loading" });
    try {
      const entry = chooseEntry();
      // Asked for alongside the site's description; whichever fails, the description's failure counts first.
      const session = entry === "session" ? openSession() : undefined;
      session?.catch(() => {});

      const meta = await getMeta();
      store.setState({
        branding: meta.branding,
        announcementBoard:
          meta.announcementBoard ?? convertBannerToAnnouncementBoard(meta.announcementBanner),
      });
      signIn = { ...signIn, authMode: meta.authMode, registration: meta.registration };
      if (typeof entry === "object") return show(entry);

      const bootstrap = await session;
      if (bootstrap === undefined) return show(signIn);
      show({ status: "ready", bootstrap });
    } catch (error) {
      const isSignedOut = error instanceof HttpError && error.status === 401;
      show(isSignedOut ? signIn : { status: "error" });
    }
  }

  return {
    store,
    load,

    continueInBrowser(remember: boolean): void {
      browserChosen = true;
      writeStorageItem("tab", browserChosenKey, "true");
      if (remember) writeStorageItem("persistent", preferenceKey, "browser");
      void load();
    },

    rememberDesktop(): void {
      writeStorageItem("persistent", preferenceKey, "desktop");
    },

    saveBranding(branding: Branding): void {
      store.setState({ branding });
    },

    saveAnnouncementBoard(announcementBoard: AnnouncementBoard): void {
      store.setState({ announcementBoard });
    },

    switchTeam(bootstrap: Bootstrap, teams: TeamMembership[], path = "/"): void {
      history.replaceState(null, "", path);
      const { app } = store.getState();
      if (app.status === "ready") store.setState({ app: { ...app, bootstrap, teams } });
      // The person works in the new team already; the app's own session follows when it can.
      const teamId = bootstrap.organization.id;
      void loadNativeSession()
        ?.then(({ switchNativeTeam }) => switchNativeTeam(teamId))
        .catch(() => {});
    },

    async logOut(): Promise<void> {
      store.setState({ app: { status: "loading" } });
      await loadNativeSession()
        ?.then(({ logoutNativeSession }) => logoutNativeSession())
        .catch(() => {});
      await load();
    },
  };
}

export type WebRoot = ReturnType<typeof createWebRoot>;
