import type { Core } from "../../core/core";
import { openNotificationTarget } from "../../core/team/teams";
import { watch } from "../../core/watch";
import { getDesktopBridge } from "../../lib/desktop";
import { loadChunkWithRetry } from "../../lib/lazy";
import { chooseMessagePipMode, decideMessagePipAction } from "./decisions";
import type { MessagePipItem } from "./state";
import { buildMessagePipKey, readMessagePipEnabled, writeMessagePipEnabled } from "./stored-choice";

const visibilityDelayMs = 100;
const takeoverMs = 1000;
const openedMessage = "message-pip-opened";

const loadWindows = () => loadChunkWithRetry(() => import("./open-message-pip"));

function detectMode() {
  const { userAgent } = navigator;
  return chooseMessagePipMode({
    hasDocumentPip: "documentPictureInPicture" in globalThis,
    hasVideoPip:
      /(?:Chrome|Chromium|Edg|OPR)\//.test(userAgent) &&
      document.pictureInPictureEnabled &&
      "requestPictureInPicture" in HTMLVideoElement.prototype &&
      "captureStream" in HTMLCanvasElement.prototype,
    embedded: getDesktopBridge() !== undefined,
    mobile: /android|iphone|ipad|ipod/i.test(userAgent),
  });
}

/** Shows a new message in the small window, now or when it opens. */
export function showInMessagePip(core: Core, latest: MessagePipItem): void {
  const { enabled, window } = core.state.messagePip;
  if (!enabled) return;
  core.patch("messagePip", { latest });
  window?.update(latest);
}

/** Turns the small window on or off; it opens when the page goes out of sight. */
export async function toggleMessagePip(core: Core): Promise<void> {
  const enabled = !core.state.messagePip.enabled;
  switchMessagePip(core, enabled);
  if (!enabled) closeWindow(core);
  else if (document.visibilityState === "hidden" && !(await openWindow(core))) {
    core.fail("PiP 알림 창을 열지 못했습니다. 브라우저의 PiP 권한을 확인해 주세요.");
  }
}

function switchMessagePip(core: Core, enabled: boolean): void {
  core.patch("messagePip", { enabled });
  writeMessagePipEnabled(core.userId, enabled);
}

/** Tells whether a window is there, or will be in a moment. */
async function openWindow(core: Core): Promise<boolean> {
  const { mode, opening, window: present } = core.state.messagePip;
  if (mode === undefined) return false;
  if (present !== undefined || opening) return true;

  const guard = core.guards.workspace();
  core.patch("messagePip", { opening: true });
  try {
    const { openMessagePip } = await loadWindows();
    const window = await openMessagePip(
      mode,
      core.state.site.branding.serviceName,
      (target, organizationId) => void openNotificationTarget(core, target, organizationId),
    );
    // The person may have come back meanwhile.
    if (guard.signal.aborted || document.visibilityState === "visible") {
      window.close();
      return true;
    }
    window.update(core.state.messagePip.latest);
    core.patch("messagePip", { window });
    return true;
  } catch {
    // Most browsers refuse when the page has not been used for some seconds; the next time may be better.
    return false;
  } finally {
    core.patch("messagePip", { opening: false });
  }
}

function closeWindow(core: Core): void {
  const { window } = core.state.messagePip;
  core.patch("messagePip", { window: undefined });
  window?.close();
}

/** Keeps the latest message in sight while the page is not. Of several tabs, the last one to leave does. */
export function startMessagePip(core: Core): () => void {
  const mode = detectMode();
  core.patch("messagePip", { mode, enabled: readMessagePipEnabled(core.userId) });
  if (mode === undefined) return () => {};

  const life = new AbortController();
  const { signal } = life;
  let hasUserGesture = false;
  let timer: ReturnType<typeof setTimeout> | undefined;
  const noticeGesture = () => {
    if (hasUserGesture) return;
    hasUserGesture = true;
    // The browser allows a window only for some seconds after a press, too short to fetch its code then.
    if (core.state.messagePip.enabled) loadWindows().catch(() => {});
  };
  const follow = () => {
    clearTimeout(timer);
    timer = setTimeout(() => {
      const { enabled, opening, window } = core.state.messagePip;
      const isVisible = document.visibilityState === "visible";
      const isOpen = opening || window !== undefined;
      const action = decideMessagePipAction({ enabled, hasUserGesture, isOpen, isVisible });
      if (action === "open") void openWindow(core);
      if (action === "close") closeWindow(core);
    }, visibilityDelayMs);
  };
  for (const type of ["pointerdown", "keydown"]) {
    addEventListener(type, noticeGesture, { capture: true, passive: true, signal });
  }
  document.addEventListener("visibilitychange", follow, { signal });

  const otherTabs = new BroadcastChannel(`pellora:${buildMessagePipKey(core.userId)}:message-pip`);
  let switchOff: ReturnType<typeof setTimeout> | undefined;
  otherTabs.addEventListener("message", ({ data }) => {
    if (data?.type !== openedMessage) return;
    clearTimeout(switchOff);
    closeWindow(core);
  });
  const stopWatching = watch(
    core,
    ({ messagePip }) => messagePip.window,
    (window) => {
      if (window === undefined) return;
      otherTabs.postMessage({ type: openedMessage });
      void window.closed.then(() => {
        // The page lets go of a window before it closes it.
        if (core.state.messagePip.window !== window) return;
        core.patch("messagePip", { window: undefined });
        // The person closed it and wants no more, unless the browser did so for another tab, which soon says so.
        switchOff = setTimeout(() => switchMessagePip(core, false), takeoverMs);
      });
    },
  );
  return () => {
    stopWatching();
    otherTabs.close();
    clearTimeout(timer);
    clearTimeout(switchOff);
    life.abort();
    closeWindow(core);
  };
}
