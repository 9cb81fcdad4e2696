import type { Core } from "../../core/core";
import { openNotificationTarget } from "../../core/team/notification-target";
import { loadChunkWithRetry } from "../../lib/lazy";
import { decideMessagePipAction } from "./decisions";
import { OtherTabs } from "./other-tabs";
import { type MessagePipItem, type MessagePipWindow, messageWindowState, switchMessagePip } from "./state";
import { buildMessagePipKey, readMessagePipEnabled } from "./stored-choice";

const visibilityDelayMs = 100;

const loadWindows = () => loadChunkWithRetry(() => import("./open-message-pip"));

/** Shows a new message in the small window, now or when it opens. */
export function showInMessagePip(core: Core, latest: MessagePipItem): void {
  const { enabled, window } = messageWindowState.get(core);
  if (!enabled) return;
  messageWindowState.patch(core, { latest });
  window?.update(latest);
}

/** Shows the latest message as it is now, if it is this one. Without a preview it has been deleted. */
export function renewInMessagePip(core: Core, messageId: string, preview?: string): void {
  const { latest, window } = messageWindowState.get(core);
  if (latest?.messageId !== messageId) return;
  const renewed = preview === undefined ? undefined : { ...latest, preview };
  messageWindowState.patch(core, { latest: renewed });
  window?.update(renewed);
}

const isHidden = () => document.visibilityState === "hidden";

/** Follows the switch: the page may be out of sight when it is turned on. */
async function applySwitch(core: Core, enabled: boolean): Promise<void> {
  if (!enabled) closeMessagePip(core);
  // Where another tab has turned it on, it opens when somebody leaves the page.
  else if (isHidden() && navigator.userActivation.isActive && !(await openWindow(core))) {
    core.fail("PiP 알림 창을 열지 못했습니다. 브라우저의 PiP 권한을 확인해 주세요.");
  }
}

/** Tells whether a window is there, or will be in a moment. */
async function openWindow(core: Core): Promise<boolean> {
  const { mode, opening, otherTabs, window: present } = messageWindowState.get(core);
  if (mode === undefined) return false;
  if (present !== undefined || opening) return true;

  const guard = core.guards.workspace();
  messageWindowState.patch(core, { opening: true });
  otherTabs?.tell("message-pip-opening");
  try {
    const { openMessagePip } = await loadWindows();
    const window = await openMessagePip(
      mode,
      core.state.site.branding.serviceName,
      (target, organizationId) => void openNotificationTarget(core, target, organizationId),
      core.t,
    );
    // The person may have come back meanwhile.
    if (guard.signal.aborted || document.visibilityState === "visible") {
      window.close();
      return true;
    }
    window.update(messageWindowState.get(core).latest);
    messageWindowState.patch(core, { window });
    otherTabs?.tell("message-pip-opened");
    void window.closed.then(() => forgetClosedWindow(core, window));
    return true;
  } catch {
    // Most browsers refuse when the page has not been used for some seconds; the next time may be better.
    if (!guard.signal.aborted) otherTabs?.tell("message-pip-refused");
    return false;
  } finally {
    messageWindowState.patch(core, { opening: false });
  }
}

async function forgetClosedWindow(core: Core, window: MessagePipWindow): Promise<void> {
  // The page lets go of a window before it closes it.
  if (messageWindowState.get(core).window !== window) return;
  messageWindowState.patch(core, { window: undefined });
  const hasGivenWay = await messageWindowState.get(core).otherTabs?.haveTakenOver();
  // Whoever closes it wants no more of them.
  if (!hasGivenWay) switchMessagePip(core, false);
}

export function closeMessagePip(core: Core): void {
  const { window } = messageWindowState.get(core);
  messageWindowState.patch(core, { window: undefined });
  window?.close();
}

/** Keeps the latest message in sight while the page is not. Of several tabs, the last one to leave does. */
export function startMessagePip(core: Core): () => void {
  if (messageWindowState.get(core).mode === undefined) return () => {};

  const life = new AbortController();
  const { signal } = life;
  let hasUserGesture = false;
  let timer: ReturnType<typeof setTimeout> | undefined;
  const rememberGesture = () => {
    if (hasUserGesture) return;
    hasUserGesture = true;
    // The browser allows a window only for some seconds after a press, too short to fetch its code then.
    if (messageWindowState.get(core).enabled) loadWindows().catch(() => {});
  };
  const follow = () => {
    clearTimeout(timer);
    timer = setTimeout(() => {
      const { enabled, opening, window } = messageWindowState.get(core);
      const isVisible = document.visibilityState === "visible";
      const isOpen = opening || window !== undefined;
      const action = decideMessagePipAction({ enabled, hasUserGesture, isOpen, isVisible });
      if (action === "open") void openWindow(core);
      if (action === "close") closeMessagePip(core);
    }, visibilityDelayMs);
  };
  for (const type of ["pointerdown", "keydown"]) {
    addEventListener(type, rememberGesture, { capture: true, passive: true, signal });
  }
  if (navigator.userActivation.hasBeenActive) rememberGesture();
  document.addEventListener("visibilitychange", follow, { signal });
  const followChoice = ({ key }: StorageEvent) => {
    if (key !== buildMessagePipKey(core.userId)) return;
    messageWindowState.patch(core, { enabled: readMessagePipEnabled(core.userId) });
  };
  addEventListener("storage", followChoice, { signal });
  // The person may have gone elsewhere before this code was there.
  follow();

  const otherTabs = new OtherTabs(`pellora:${buildMessagePipKey(core.userId)}:message-pip`, () =>
    closeMessagePip(core),
  );
  messageWindowState.patch(core, { otherTabs });
  const stopFollowing = messageWindowState.watch(
    core,
    ({ enabled }) => enabled,
    (enabled) => void applySwitch(core, enabled),
  );
  return () => {
    stopFollowing();
    otherTabs.close();
    clearTimeout(timer);
    life.abort();
    closeMessagePip(core);
  };
}
