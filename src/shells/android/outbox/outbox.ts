/*
 * Sends messages through the app's own queue and mirrors the state of that queue into outboxState.
 * Sending, acknowledging and polling share the client of the current sending session, which
 * getClient creates on demand. The client reports through showState, which updates the state,
 * dismisses the pending copies of delivered messages and schedules a resync. startDelivering polls
 * with flush, and a failure there becomes a text and a remedy in the state.
 */
import { HttpError } from "../../../api/request";
import type { Core } from "../../../core/core";
import { getOpenConversation } from "../../../core/navigation/view";
import type { Outbox } from "../../../core/sending/outbox";
import { dismissPendingMessage } from "../../../core/sending/send-message";
import type { KnownText } from "../../../language/texts";
import { mayPageGo } from "../../../lib/leave-page";
import { getNativePlugin } from "../../../lib/native-plugins";
import { ForeignSessionError, OutdatedAppError, signedOutMessage } from "../../../lib/native-session";
import { startPolling } from "../../../lib/polling";
import { NativeWebOutbox, type OutboxState } from "./native-web-outbox";
import { outboxState, type Remedy } from "./outbox-state";

const intervalMs = 5000;

function getClient(core: Core, signal: AbortSignal): NativeWebOutbox {
  const { client } = outboxState.get(core);
  // The signal identifies the sending session. A client with another signal belongs to an earlier
  // session and is replaced, so that the user is read anew.
  if (client?.signal === signal) return client;
  const { user } = core.state.team.bootstrap;
  const created = new NativeWebOutbox(user, signal, (state, ids) => showState(core, state, ids));
  outboxState.patch(core, { client: created });
  return created;
}

function showState(core: Core, state: OutboxState, deliveredIds: readonly string[]): void {
  const { pendingCount } = state;
  const isKnown = pendingCount !== null;
  // A null count means unknown: after 3 and then null, pendingCount is null while waitingCount
  // stays 3 and an earlier error remains. A count of 0 is known, so it resets both.
  outboxState.patch(core, { ...state, ...(isKnown && { waitingCount: pendingCount, error: undefined }) });
  for (const id of deliveredIds) dismissPendingMessage(core, id);
  if (deliveredIds.length > 0) core.services.scheduleResync("refresh");
}

export const sendThroughOutbox: Outbox["send"] = async (core, conversation, request, signal) => {
  try {
    return await getClient(core, signal).send(conversation, request);
  } catch (error) {
    if (!(error instanceof HttpError)) throw error;
    const { status, code, message } = error;
    throw new HttpError(status, code, core.t(message, `Could not send the message. (${status})`));
  }
};

/** Takes a refused message out of the app for good. */
export async function removeFailedMessage(core: Core, queueId: string): Promise<void> {
  await getClient(core, core.sendingSession.signal).acknowledge(queueId);
}

/** Has the app send what waits there, again and again for as long as the team is open. */
export function startDelivering(core: Core): () => void {
  const polling = startPolling((stopped) => deliver(core, stopped), { intervalMs });
  outboxState.patch(core, { retryNow: polling.runNow });
  return polling.stop;
}

function describeFailure(error: unknown): { error: KnownText; remedy: Remedy } {
  if (error instanceof OutdatedAppError) return { error: error.text, remedy: "update" };
  if (error instanceof ForeignSessionError) {
    // Both cases arrive as the same error class, so the text decides: signing in is offered for
    // the signed-out text, reopening for the rest.
    return { error: error.text, remedy: error.text === signedOutMessage ? "sign-in" : "reopen" };
  }
  return { error: "전송함을 확인하지 못했습니다. 연결 후 다시 시도해 주세요.", remedy: "retry" };
}

/** Leaves the page for the app's own screens, which lead back to it with the session that the person has there. */
export async function returnToApp(core: Core): Promise<void> {
  if (!mayPageGo()) return;
  await core.attempt("앱 화면을 열지 못했습니다. 앱을 직접 다시 시작해 주세요.", async () => {
    await getNativePlugin("MobileAuth").returnToBootstrap();
  });
}

async function deliver(core: Core, stopped: AbortSignal): Promise<void> {
  const { signal } = core.sendingSession;
  if (signal.aborted) return;
  try {
    await getClient(core, signal).flush();
  } catch (error) {
    // After a stop or the end of the session, a late error must not overwrite the state. It is
    // thrown in any case, so that the polling learns of the failure.
    if (!stopped.aborted && !signal.aborted) outboxState.patch(core, describeFailure(error));
    throw error;
  }
  // Nothing else would show what has just gone out.
  const isOpen = getOpenConversation(core.state.view) !== undefined;
  if (isOpen && !core.state.connection.connected) await core.services.resyncNow("refresh");
}
