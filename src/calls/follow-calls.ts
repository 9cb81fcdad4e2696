import { showSystemNotification } from "../core/alerts/system-notifications";
import type { Core } from "../core/core";
import { isPageInFocus } from "../lib/page-focus";
import { buildDirectMessagePath } from "../lib/routes";
import { prepareUpdateRestartEvent } from "../lib/update-restart";
import { callState, isIncoming } from "./call-state";
import { getCallController } from "./controller";
import { watchCalls } from "./watch-calls";

/** Listens for the person's calls for as long as the team is open. */
export function followCalls(core: Core): () => void {
  const stops = [startAnnouncingCalls(core), startGuardingCalls(core), watchCalls(getCallController(core))];
  return () => {
    for (const stop of stops) stop();
  };
}

/** Keeps the desktop shell from restarting in the middle of a call. */
function startGuardingCalls(core: Core): () => void {
  const refuse = (question: Event) => {
    const { busy, call } = callState.get(core);
    if (busy || call !== null) question.preventDefault();
  };
  addEventListener(prepareUpdateRestartEvent, refuse);
  return () => removeEventListener(prepareUpdateRestartEvent, refuse);
}

/** Tells a person who looks elsewhere that somebody calls, once for each call. */
function startAnnouncingCalls(core: Core): () => void {
  let announcedId: string | undefined;
  return callState.watch(
    core,
    ({ call }) => call,
    (call) => {
      if (call === null || !isIncoming(core, call) || call.id === announcedId) return;
      announcedId = call.id;
      if (core.state.account.me?.preferences.desktopNotifications === false || isPageInFocus()) return;
      const { displayName } = call.caller;
      void showSystemNotification(core, {
        title: core.t(`${displayName} · 수신 통화`, `${displayName} · Incoming call`),
        body: core.t(
          call.mode === "video" ? "화상 통화 요청이 도착했습니다." : "음성 통화 요청이 도착했습니다.",
        ),
        tag: `call-${call.id}`,
        target: buildDirectMessagePath(call.conversationId),
        organizationId: call.organizationId,
      });
    },
  );
}
