import { getCallConfig } from "../api/calls";
import type { Core } from "../core/core";
import { startPolling } from "../lib/polling";
import { callState } from "./call-state";
import { getCallController } from "./controller";
import { movingCall } from "./moving-call";

const configMs = 30_000;
const idleMs = 15_000;
const longestAnswerMs = 15_000;
/** How long another team may take to open: a call without a window must not go on for ever. */
const betweenTeamsMs = 20_000;

function findNetworkInformation(): EventTarget | undefined {
  const connection: unknown = "connection" in navigator ? navigator.connection : undefined;
  return connection instanceof EventTarget ? connection : undefined;
}

/** Asks what administrators allow; after a failure the last settings hold. */
async function refreshConfig(core: Core): Promise<void> {
  const ask = () => getCallConfig({ signal: AbortSignal.timeout(longestAnswerMs) });
  // Until it is known, nobody can be called.
  const { enabled, audioEnabled, videoEnabled } = await ask().catch(ask);
  callState.patch(core, { hasAudio: enabled && audioEnabled, hasVideo: enabled && videoEnabled });
}

/** Looks for this person's calls, and after the one that they are in, until the returned function ends that. */
export function watchCalls(core: Core): () => void {
  const controller = getCallController(core);
  controller.serve(core);
  movingCall.exists = false;
  const life = new AbortController();
  const { signal } = life;
  const config = startPolling(() => refreshConfig(core), { intervalMs: configMs });
  const lookOut = startPolling(
    async () => {
      const { phase, hasAudio, hasVideo } = callState.get(core);
      if (phase === "none" && (hasAudio || hasVideo)) await controller.sync();
    },
    { intervalMs: idleMs },
  );
  const wake = () => {
    if (!document.hidden || callState.get(core).phase !== "none") void controller.sync();
  };
  const changeNetwork = () => {
    if (!controller.recover(true)) wake();
  };

  wake();
  addEventListener("focus", wake, { signal });
  document.addEventListener("visibilitychange", wake, { signal });
  addEventListener("pellora:call-wake", config.runNow, { signal });
  addEventListener("pellora:call-wake", wake, { signal });
  addEventListener("online", changeNetwork, { signal });
  addEventListener("pellora:call-network-change", changeNetwork, { signal });
  findNetworkInformation()?.addEventListener("change", changeNetwork, { signal });
  return () => {
    life.abort();
    config.stop();
    lookOut.stop();
    // The call goes on in the team to which the person goes.
    movingCall.exists = core.state.team.switchingTeamId !== undefined && callState.get(core).phase !== "none";
    if (!movingCall.exists) controller.quit();
    else setTimeout(() => controller.serves(core) && controller.quit(), betweenTeamsMs);
  };
}
