/*
 * Ties the call state to the browser page. One function holds back events that would take the page
 * away during a call; the other raises a system notification while a call rings and takes it down
 * afterwards. Both read the call state kept for the given core.
 */
import { closeSystemNotifications, showSystemNotification } from "../core/alerts/system-notifications";
import type { Core } from "../core/core";
import { leavePageEvent } from "../lib/leave-page";
import { isPageInFocus } from "../lib/page-focus";
import { buildDirectMessagePath } from "../lib/routes";
import { prepareUpdateRestartEvent } from "../lib/update-restart";
import { type CallState, callState, isInCall } from "./call-state";
import { getCallController } from "./controller";

/** Keeps the page from going in the middle of a call, unless the person would rather end it. */
export function startGuardingCalls(core: Core): () => void {
  const life = new AbortController();
  const { signal } = life;
  const refuseIf = (isNeeded: (state: CallState) => boolean) => (question: Event) => {
    if (isNeeded(callState.get(core))) question.preventDefault();
  };
  // The confirm dialog blocks, so the answer is there before the event has finished and can still
  // be refused. After a yes the event goes on without waiting for the call to end.
  const ask = (question: Event) => {
    if (!isInCall(callState.get(core))) return;
    if (confirm(core.t("통화 중입니다. 계속하면 통화가 종료됩니다. 계속할까요?"))) {
      void getCallController(core).end();
    } else question.preventDefault();
  };
  addEventListener(leavePageEvent, ask, { signal });
  addEventListener("beforeunload", refuseIf(isInCall), { signal });
  addEventListener(
    prepareUpdateRestartEvent,
    refuseIf(({ phase }) => phase !== "none"),
    { signal },
  );
  return () => life.abort();
}

/** Tells a person who looks elsewhere that somebody calls, once for each call and for as long as it rings. */
export function startAnnouncingCalls(core: Core): () => void {
  let announcedId: string | undefined;
  let announcing = Promise.resolve();
  // Waits for the showing first, since closing any earlier could find nothing to close and leave
  // the notification standing.
  const takeBack = async (tag: string) => {
    await announcing;
    await closeSystemNotifications((shown) => shown === tag);
  };
  return callState.watch(
    core,
    ({ phase, call }) => (phase === "ringing" ? call : null),
    (call) => {
      if (call?.id === announcedId) return;
      if (announcedId !== undefined) void takeBack(`call-${announcedId}`);
      if (call === null) return;
      // Noted before the checks below, so a call that began to ring while the page was in focus is
      // not announced later, when its record changes.
      announcedId = call.id;
      if (core.state.account.me?.preferences.desktopNotifications === false || isPageInFocus()) return;
      const { displayName } = call.caller;
      announcing = showSystemNotification(core, {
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
