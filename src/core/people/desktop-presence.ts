import { sendPresenceHeartbeat } from "../../api/presence";
import type { RealtimeClientMessage } from "../../contracts/realtime";
import { type DesktopBridge, getDesktopBridge } from "../../lib/desktop";
import { type DesktopPresenceState, isDesktopPresenceState } from "../../lib/desktop-reports";
import { isPageInFocus } from "../../lib/page-focus";

const reportIntervalMs = 30_000;
const longestIdleSeconds = 86_400;
const activityEvents = ["pointerdown", "pointermove", "keydown", "input", "wheel", "touchstart"];

type SendReport = (message: RealtimeClientMessage) => void;

export interface PresenceTracking {
  /** A new connection knows nothing yet: tells it anew. */
  refresh(): void;
  stop(): void;
}

/** Tells the server that the person is at work: by the desktop shell's word, or else by what they do here. */
export function startPresenceTracking(send: SendReport): PresenceTracking {
  const bridge = getDesktopBridge("getPresenceState", "onPresenceState");
  if (bridge !== undefined) return trackDesktopPresence(bridge, send);
  const report = () => {
    sendPresenceHeartbeat().catch(() => {
      // The next one makes up for it.
    });
  };
  const stop = trackUserActivity(report, true);
  return { refresh() {}, stop };
}

/**
 * Runs the action when the person does something in the page, at once after a quiet spell and then every
 * 30 seconds at most. With `startCounts`, having the page open is doing something.
 */
function trackUserActivity(act: () => void, startCounts: boolean): () => void {
  const life = new AbortController();
  let lastAct = Number.NEGATIVE_INFINITY;
  let lastActivity = Number.NEGATIVE_INFINITY;
  let reported = true;
  let timer: ReturnType<typeof setTimeout> | undefined;

  function report(): void {
    timer = undefined;
    if (reported || !isPageInFocus() || Date.now() - lastActivity > reportIntervalMs) return;
    reported = true;
    lastAct = Date.now();
    act();
  }

  function noteActivity(): void {
    if (!isPageInFocus()) return;
    lastActivity = Date.now();
    reported = false;
    if (timer !== undefined) return;
    const wait = lastAct + reportIntervalMs - lastActivity;
    // The device's clock may have been put back since.
    if (wait > 0) timer = setTimeout(report, Math.min(wait, reportIntervalMs));
    else report();
  }

  for (const type of activityEvents) {
    // Events made by scripts are not the person's.
    const listener = ({ isTrusted }: Event) => isTrusted && noteActivity();
    addEventListener(type, listener, { capture: true, passive: true, signal: life.signal });
  }
  if (startCounts) noteActivity();
  return () => {
    life.abort();
    clearTimeout(timer);
  };
}

/** Passes on what the desktop shell knows: it sees the person in other windows, and a locked screen. */
function trackDesktopPresence(bridge: DesktopBridge, send: SendReport): PresenceTracking {
  let shell: DesktopPresenceState | undefined;
  let lastActivity: number | undefined;

  function countIdleSeconds(): number | null {
    if (lastActivity === undefined) return null;
    const seconds = Math.floor((Date.now() - lastActivity) / 1000);
    return Math.min(Math.max(seconds, 0), longestIdleSeconds);
  }

  function report(): void {
    if (shell === undefined) return;
    const { offline, idleSeconds } = shell;
    send({ type: "presence.desktop", offline, idleSeconds: idleSeconds ?? countIdleSeconds() });
  }

  function accept(state: unknown): void {
    if (!isDesktopPresenceState(state)) return;
    shell = state;
    report();
  }

  async function refresh(): Promise<void> {
    const known = shell;
    try {
      const state = await bridge.getPresenceState?.();
      // What the shell has reported by itself meanwhile is newer.
      if (shell === known) accept(state);
    } catch {
      shell ??= { offline: false, idleSeconds: null };
    }
  }

  const unsubscribe = bridge.onPresenceState?.(accept);
  const stopActivity = trackUserActivity(() => {
    if (shell?.offline) return;
    lastActivity = Date.now();
    if (shell?.idleSeconds === null) report();
  }, false);
  void refresh();
  return {
    refresh: () => void refresh(),
    stop() {
      unsubscribe?.();
      stopActivity();
    },
  };
}
