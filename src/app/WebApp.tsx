/*
 * Picks the screen that fits the state in the root's store. `WebApp` subscribes to that store,
 * supplies the language and holds the attention count, which the workspace reports upwards and
 * which ends in the page's title and icon. `Screen` switches over `app.status` and passes the
 * root's methods down as callbacks. Most screens are chunks fetched together with their English,
 * with the outer `Suspense` covering the wait; the loading and connection-error screens are
 * imported directly, so they can show when no chunk arrives.
 */
import { Suspense, useEffect, useState } from "react";
import { useStore } from "zustand";
import { prepareMarkdown } from "../conversation/markdown/MarkdownMessageWithFallback";
import { withEnglish } from "../language/english-tables";
import { initialLanguage } from "../language/initial-language";
import { LanguageProvider } from "../language/LanguageProvider";
import type { BrowserAttention } from "../lib/browser-attention";
import { lazyScreen } from "../lib/lazy";
import { WorkspaceLoadingScreen } from "../ui/WorkspaceLoadingScreen";
import { ConnectionErrorScreen } from "./ConnectionErrorScreen";
import { applyPageMetadata } from "./page-metadata";
import type { WebRoot } from "./web-root";

// Whoever is signed in, which is nearly everybody, never sees these.
const AppViewChoiceScreen = lazyScreen(
  () => withEnglish(import("./sign-in/AppViewChoiceScreen"), () => import("./english")),
  (module) => module.AppViewChoiceScreen,
);
const Interruption = lazyScreen(
  () => withEnglish(import("./sign-in/Interruption"), () => import("./english")),
  (module) => module.Interruption,
);
/**
 * Comes out of the same module as `Interruption`, so the early fetch in `prepareInterruption`
 * brings the code of this screen too.
 */
const LostTeamScreen = lazyScreen(
  () => withEnglish(import("./sign-in/Interruption"), () => import("./english")),
  (module) => module.LostTeamScreen,
);
const SignInRouter = lazyScreen(
  () => withEnglish(import("./sign-in/SignInRouter"), () => import("./english")),
  (module) => module.SignInRouter,
);
const Workspace = lazyScreen(
  () => withEnglish(import("../workspace/Workspace"), () => import("../workspace/chat-english")),
  (module) => module.Workspace,
);

/** Fetches what it takes to read a conversation; the sign-in screens do without. */
export function prepareWorkspace(): Promise<unknown> {
  // Both fetches run side by side, and the promise rejects as soon as one of them fails.
  return Promise.all([Workspace.prepare(), prepareMarkdown()]);
}

const prepareAfterMs = 30_000;

/** A session ends days later, when the server may have another version and what is written holds up a reload. */
function prepareInterruption(): () => void {
  // The caller must run the returned function when the workspace closes: one that was open for
  // less than 30 seconds then fetches nothing.
  const timer = setTimeout(() => {
    // Without a handler here a failed early fetch would surface as an unhandled rejection, though
    // nobody is waiting for it yet.
    Interruption.prepare().catch(() => {
      // It is fetched again when it is needed.
    });
  }, prepareAfterMs);
  return () => clearTimeout(timer);
}

/** Everything that the web client shows, from the first answer of the server on. */
export function WebApp({ root }: { root: WebRoot }) {
  const { branding } = useStore(root.store);
  const [attention, setAttention] = useState<BrowserAttention>({ kind: "none", count: 0 });
  // What `applyPageMetadata` returns serves as the effect's cleanup, so an icon still being drawn
  // for the former count is dropped before the next one is begun.
  useEffect(() => applyPageMetadata(branding, attention), [branding, attention]);
  // Reduced to a boolean, so the effect below starts its timer anew only when the workspace opens
  // or closes, and not whenever some other part of `app` changes.
  const isOpen = useStore(root.store, ({ app }) => app.status === "ready");
  useEffect(() => (isOpen ? prepareInterruption() : undefined), [isOpen]);
  return (
    <LanguageProvider language={initialLanguage()} productName={branding.serviceName}>
      <Suspense fallback={<WorkspaceLoadingScreen />}>
        <Screen root={root} onAttentionChange={setAttention} />
      </Suspense>
    </LanguageProvider>
  );
}

interface ScreenProps {
  root: WebRoot;
  onAttentionChange: (attention: BrowserAttention) => void;
}

function Screen({ root, onAttentionChange }: ScreenProps) {
  const { app, entrance, branding, announcementBoard } = useStore(root.store);
  switch (app.status) {
    case "loading":
      return <WorkspaceLoadingScreen />;
    case "error":
      return <ConnectionErrorScreen isSigningOut={app.isSigningOut} retry={root.load} />;
    case "team-lost":
      // Loading from the start again is also the way to the next team; there is no separate call
      // for it.
      return <LostTeamScreen bootstrap={app.bootstrap} openNext={root.load} />;
    case "app-choice":
      return (
        <AppViewChoiceScreen
          branding={branding}
          autoLaunchDesktop={app.autoLaunchDesktop}
          onContinueInBrowser={root.continueInBrowser}
          onRememberDesktop={root.rememberDesktop}
        />
      );
    case "unauthenticated":
      return <SignInRouter {...entrance} branding={branding} onSignIn={root.signIn} />;
    case "ready":
      // The organization's id is the key, so another team mounts a fresh workspace and no
      // component state of the former one carries over. An interruption is drawn beside the
      // workspace, not in its place, which keeps unsent words mounted. It has a `Suspense` of its
      // own because the outer one would hide the whole workspace while the chunk is on its way.
      return (
        <>
          <Workspace
            key={app.bootstrap.organization.id}
            bootstrap={app.bootstrap}
            initialTeams={app.teams}
            earlySocket={app.earlySocket}
            branding={branding}
            announcementBoard={announcementBoard}
            onBrowserAttentionChange={onAttentionChange}
            onBrandingSaved={root.saveBranding}
            onAnnouncementBoardSaved={root.saveAnnouncementBoard}
            onTeamSwitched={root.switchTeam}
            onTeamLost={root.leaveTeam}
            onLogout={root.logOut}
          />
          {app.interruption && (
            <Suspense>
              <Interruption
                reason={app.interruption}
                {...entrance}
                branding={branding}
                onSignIn={root.signIn}
              />
            </Suspense>
          )}
        </>
      );
  }
}
