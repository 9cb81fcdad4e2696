import { createStore } from "zustand/vanilla";
import { HttpError } from "../api/request";
import { checkCurrentSession } from "../api/session";
import { getMeta } from "../api/site";
import type { AnnouncementBoard } from "../contracts/announcements";
import type { Bootstrap } from "../contracts/bootstrap";
import type { Branding, Meta } from "../contracts/site";
import type { TeamMembership } from "../contracts/teams";
import { EarlySocket } from "../core/live/early-socket";
import type { WorkspaceProps } from "../core/props";
import { browserSession, type SessionOwner } from "../lib/browser-session";
import { isPageInFocus } from "../lib/page-focus";
import { getAccountKey } from "../lib/people";
import { isDownloadsPath } from "../lib/public-pages";
import { askShell } from "../lib/shell";
import {
  convertBannerToAnnouncementBoard,
  defaultBranding,
  defaultRegistrationFlags,
  emptyAnnouncementBoard,
} from "../lib/site";
import { readStorageItem, removeStorageItem, writeStorageItem } from "../lib/storage";
import { finishSignOn } from "./sign-in/finish-sign-on";
import { startOver } from "./start-over";

export type WebAppState =
  | { status: "loading" }
  | { status: "app-choice"; autoLaunchDesktop: boolean }
  | { status: "unauthenticated" }
  /** With a sign-out that the server has yet to hear of, nothing else opens. */
  | { status: "error"; isSigningOut: boolean }
  /** The open team was closed to the person. */
  | { status: "team-lost"; bootstrap: Bootstrap }
  | OpenTeam;

interface OpenTeam extends Pick<WorkspaceProps, "bootstrap" | "earlySocket"> {
  status: "ready";
  teams?: TeamMembership[];
  interruption?: Interruption | undefined;
}

/** Why an open team rests: its person is signed in no more, or somebody else is. */
export type Interruption = Extract<SessionOwner, "nobody" | "somebody-else">;

/** Opens a session in one of the ways that there are, and then the person's team. */
export type SignIn = (openSession: () => Promise<void>) => Promise<void>;

export interface WebRootState {
  app: WebAppState;
  /** How people sign in here. */
  entrance: Pick<Meta, "authMode" | "registration">;
  branding: Branding;
  announcementBoard: AnnouncementBoard;
}

const preferenceKey = "pellora:app-view-preference";
const browserChosenKey = "pellora:browser-view-selected";
const teamKey = ({ user }: Bootstrap) => `pellora:open-team:${getAccountKey(user)}`;

/** What keeps the session of the app around the page in step with this one. */
const loadNativeSession = () => (askShell("keepsSession") ? import("../lib/native-session") : undefined);

/** Whether the page goes, as people sign in to the app itself, which then opens it for them. */
async function goToAppSignIn(): Promise<boolean> {
  const going = loadNativeSession()?.then(({ openAppSignIn }) => openAppSignIn());
  return (await going?.catch(() => false)) ?? false;
}

/** A reloaded page opens its own team again, wherever another window has taken the session meanwhile. */
async function returnToTeam(bootstrap: Bootstrap): Promise<Bootstrap> {
  const teamId = readStorageItem("tab", teamKey(bootstrap));
  if (teamId === undefined || teamId === bootstrap.organization.id) return bootstrap;
  try {
    return await browserSession.enter(teamId);
  } catch (error) {
    // The team is not the person's any more.
    if (error instanceof HttpError) return bootstrap;
    throw error;
  }
}

/**
 * The way from an empty page to a signed-in team. `prepareWorkspace` fetches the workspace's code as soon as a
 * session is known, alongside the team's data.
 */
export function createWebRoot(prepareWorkspace: () => Promise<unknown>) {
  const store = createStore<WebRootState>(() => ({
    app: { status: "loading" },
    entrance: { authMode: "development", registration: defaultRegistrationFlags },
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

  async function openSession(): Promise<Pick<OpenTeam, "bootstrap" | "earlySocket"> | undefined> {
    if (browserSession.isSigningOut) {
      await browserSession.finishSignOut();
      // The page may go with this, so all else is done before.
      await loadNativeSession()
        ?.then(({ logoutNativeSession }) => logoutNativeSession())
        .catch(() => {});
    }
    // Whoever listens before they ask need not ask again for what has changed meanwhile.
    const isRemembered = browserSession.remember();
    const earlySocket = isRemembered && new EarlySocket();
    if (!(await checkCurrentSession())) {
      browserSession.noteEnd();
      return undefined;
    }
    // Whoever draws the workspace asks for its code again and deals with a failure.
    const prepared = prepareWorkspace().catch(() => {});
    await earlySocket?.listen();
    const found = await browserSession.find();
    const bootstrap = await returnToTeam(found);
    await prepared;
    if (bootstrap === found && isRemembered?.(found)) return { bootstrap, earlySocket };
    // It may be somebody else's, or of another team.
    earlySocket?.close();
    return { bootstrap };
  }

  /** Finds out what to show now; it never fails. */
  async function load(): Promise<void> {
    latestRun += 1;
    const run = latestRun;
    const show = (app: WebAppState) => {
      if (run === latestRun) store.setState({ app });
    };
    show({ status: "loading" });
    try {
      const entry = chooseEntry();
      // Asked for alongside the site's description; whichever fails, the description's failure counts first.
      const session = entry === "session" ? openSession() : undefined;
      session?.catch(() => {});

      const meta = await getMeta();
      store.setState({
        entrance: { authMode: meta.authMode, registration: meta.registration },
        branding: meta.branding,
        announcementBoard:
          meta.announcementBoard ?? convertBannerToAnnouncementBoard(meta.announcementBanner),
      });
      if (typeof entry === "object") return show(entry);

      const opened = await session;
      if (opened === undefined) {
        const isLeaving = entry === "session" && (await goToAppSignIn());
        return isLeaving ? undefined : show({ status: "unauthenticated" });
      }
      if (run !== latestRun) return;
      // What the page still knows of the person before must not reach this one.
      if (!openTeam(opened.bootstrap)) return startOver();
      finishSignOn();
      show({ status: "ready", ...opened });
    } catch (error) {
      const isSignedOut = error instanceof HttpError && error.status === 401;
      const { isSigningOut } = browserSession;
      show(isSignedOut ? { status: "unauthenticated" } : { status: "error", isSigningOut });
    }
  }

  /** Makes the page that of this person and team; false where it has been somebody else's. */
  function openTeam(bootstrap: Bootstrap): boolean {
    writeStorageItem("tab", teamKey(bootstrap), bootstrap.organization.id);
    return browserSession.open(bootstrap);
  }

  browserSession.watch((owner) => {
    const { app } = store.getState();
    if (app.status === "ready") {
      if (owner === "signed-out") void load();
      else store.setState({ app: { ...app, interruption: owner === "this-person" ? undefined : owner } });
    } else if (app.status === "unauthenticated" && (owner === "this-person" || owner === "somebody-else")) {
      // Whoever has signed in did so in the page in front, not in this one.
      if (chooseEntry() === "session" && !isPageInFocus()) void load();
    }
  });

  return {
    store,
    load,

    signIn: (async (openSession) => {
      await browserSession.change(openSession);
      if (store.getState().app.status !== "ready") return load();
      await browserSession.ask();
      // Somebody else has come instead.
      const { app } = store.getState();
      if (app.status === "ready" && app.interruption !== undefined) startOver();
    }) satisfies SignIn,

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
      openTeam(bootstrap);
      history.replaceState(null, "", path);
      const { app } = store.getState();
      if (app.status === "ready") store.setState({ app: { status: "ready", bootstrap, teams } });
      // The person works in the new team already; the app's own session follows when it can.
      const teamId = bootstrap.organization.id;
      void loadNativeSession()
        ?.then(({ switchNativeTeam }) => switchNativeTeam(teamId))
        .catch(() => {});
    },

    /** Takes the open team away, which is not the person's any more: whatever they type now must not reach the next one. */
    leaveTeam(): void {
      const { app } = store.getState();
      if (app.status !== "ready") return;
      removeStorageItem("tab", teamKey(app.bootstrap));
      history.replaceState(null, "", "/");
      store.setState({ app: { status: "team-lost", bootstrap: app.bootstrap } });
    },

    logOut: () => browserSession.signOut(),
  };
}

export type WebRoot = ReturnType<typeof createWebRoot>;
