/*
 * Starts the page: it chooses between the web client and the Android screens, installs the
 * handlers that serve the whole page, and renders the choice into `#root` inside the last error
 * boundary. The order counts, as `recoverFromMissingChunks` must be listening before the first
 * lazy screen can miss its chunk.
 */
import "../ui/base.css";
import { StrictMode, Suspense } from "react";
import { createRoot } from "react-dom/client";
import { withEnglish } from "../language/english-tables";
import { initialLanguage } from "../language/initial-language";
import { translate } from "../language/translate";
import { browserSession } from "../lib/browser-session";
import { lazyScreen, loadChunkWithRetry } from "../lib/lazy";
import { askShell } from "../lib/shell";
import { installUpdateRestartGuard } from "../lib/update-restart";
import { tellLateFailure } from "../ui/late-failures";
import { recoverFromMissingChunks } from "./chunk-recovery";
import { followViewportHeight } from "./viewport-height";
import { prepareWorkspace, WebApp } from "./WebApp";
import { WebRootErrorBoundary } from "./WebRootErrorBoundary";
import { showsWebClient } from "./web-client";
import { createWebRoot } from "./web-root";

const MobileRoot = lazyScreen(
  () => withEnglish(import("./MobileRoot"), () => import("../workspace/chat-english")),
  (module) => module.MobileRoot,
);

const element = document.getElementById("root");
if (element === null) throw new Error("Root element is missing");

installUpdateRestartGuard(element);
const isWebClient = showsWebClient();
// Only a web client inside a shell that keeps the session needs this chunk, so other pages do not
// fetch it.
if (isWebClient && askShell("keepsSession")) {
  void loadChunkWithRetry(() => import("../lib/native-push")).then((native) =>
    native.watchPushNavigation(() =>
      tellLateFailure(
        translate(
          initialLanguage(),
          "지금은 연결이 없어 알림을 열 수 없습니다.",
          "The notification cannot be opened without a connection.",
        ),
      ),
    ),
  );
}
document.documentElement.lang = initialLanguage();
recoverFromMissingChunks();
followViewportHeight();

/**
 * Not a component: it runs once, while the argument of `render` is put together. Inside a
 * component, the double rendering of `StrictMode` in development would create the root twice.
 */
function startWebApp() {
  const root = createWebRoot(prepareWorkspace);
  // A shell with a session of its own renews it, and shows one page alone.
  if (!askShell("keepsSession")) browserSession.guard();
  void root.load();
  return <WebApp root={root} />;
}

/**
 * Creating this element renders nothing yet; in the web client it is simply left unused.
 */
const mobileApp = (
  <Suspense
    fallback={
      <main className="center-screen">
        {translate(initialLanguage(), "Pellora를 준비하는 중…", "Preparing Pellora…")}
      </main>
    }
  >
    <MobileRoot />
  </Suspense>
);
createRoot(element).render(
  <StrictMode>
    <WebRootErrorBoundary>{isWebClient ? startWebApp() : mobileApp}</WebRootErrorBoundary>
  </StrictMode>,
);

// Registration waits for the `load` event, so it does not compete with the first fetches. A
// refusal is swallowed, and the page goes on without a worker.
if ("serviceWorker" in navigator && askShell("takesServiceWorker")) {
  addEventListener("load", () => void navigator.serviceWorker.register("/sw.js").catch(() => {}));
}
