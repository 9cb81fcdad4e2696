import { endCallOnLeaving, getCallConfig } from "../api/calls";
import type { CallController } from "./controller";
import { loadMedia } from "./load-media";

const tickMs = 1000;
const configEveryMs = 30_000;
const idleSyncMs = 15_000;

function findNetworkInformation(): EventTarget | undefined {
  const connection: unknown = "connection" in navigator ? navigator.connection : undefined;
  return connection instanceof EventTarget ? connection : undefined;
}

/** Asks what administrators allow; after a failure the last settings hold. */
async function refreshConfig(controller: CallController): Promise<void> {
  const { runtime } = controller;
  if (runtime.configPending) return;
  runtime.configPending = true;
  runtime.lastConfig = Date.now();
  try {
    const { enabled, audioEnabled, videoEnabled } = await controller.request(getCallConfig, false);
    controller.show({ enabled, audioEnabled, videoEnabled });
  } catch {
    // The next look makes up for it.
  }
  runtime.configPending = false;
}

async function tick(controller: CallController): Promise<void> {
  const { runtime } = controller;
  const isSeen = !document.hidden;
  const now = Date.now();
  if (isSeen && now - runtime.lastConfig >= configEveryMs) void refreshConfig(controller);
  if (runtime.call === null) {
    const isDue = now - runtime.lastSync >= idleSyncMs;
    if (controller.state.enabled && isSeen && isDue) void controller.sync();
    return;
  }
  const { generation } = runtime;
  const { pollCall } = await loadMedia();
  if (controller.isCurrent(generation)) pollCall(controller);
}

/** Ends the call that this device is in, as when the page goes away. */
function leave(controller: CallController): void {
  const { call, deviceId } = controller.runtime;
  if (call && [call.callerDeviceId, call.calleeDeviceId].includes(deviceId)) {
    endCallOnLeaving(call.id, deviceId).catch(() => {
      // The server ends a call that it hears nothing of.
    });
  }
  controller.releaseMedia();
}

/** Looks for this person's calls, and after the one that they are in, until the returned function ends that. */
export function watchCalls(controller: CallController): () => void {
  const { runtime } = controller;
  const life = new AbortController();
  const { signal } = life;
  const wake = () => {
    if (!document.hidden) void refreshConfig(controller);
    if (!document.hidden || runtime.call !== null) void controller.sync();
  };
  const changeNetwork = () => {
    if (!controller.recover(true)) wake();
  };

  runtime.live = true;
  void refreshConfig(controller);
  void controller.sync();
  addEventListener("focus", wake, { signal });
  document.addEventListener("visibilitychange", wake, { signal });
  addEventListener("pellora:call-wake", wake, { signal });
  addEventListener("online", changeNetwork, { signal });
  addEventListener("pellora:call-network-change", changeNetwork, { signal });
  findNetworkInformation()?.addEventListener("change", changeNetwork, { signal });
  addEventListener("pagehide", () => leave(controller), { signal });
  const timer = setInterval(() => void tick(controller), tickMs);
  return () => {
    life.abort();
    clearInterval(timer);
    leave(controller);
    runtime.call = null;
    controller.show({ call: null, status: "", error: "" });
    runtime.live = false;
  };
}
