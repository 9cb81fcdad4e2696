/*
 * Takes one step, or all that remain, from a tapped notification to its message, and returns the
 * state change for the caller to apply. It checks that the server is registered, selects it if
 * another is active, finds the target, switches the team if needed and has the plugin complete the
 * notification. The "resolving" status and a new session go into the state directly, before the
 * end.
 */
import * as z from "zod/mini";
import type { KnownText } from "../../../language/texts";
import { getNativePlugin } from "../../../lib/native-plugins";
import { parseNativeSessionState } from "../../../lib/native-session";
import { getSession, type MobileCore, type MobileState } from "../mobile-core";
import { parseAnswer } from "../parse-answer";
import { adoptSession } from "../sign-in/session";
import {
  type PendingPush,
  pushTargetFromNavigation,
  type ResolvedPush,
  resolvePushTargetResponse,
} from "./push-records";

const CompletedPush = z.object({ completed: z.literal(true) });

/**
 * Takes the app to the server and the team of a notification and finds out which message it is about. Gives the change
 * that this makes: when only the server has changed, the search goes on with the session there.
 */
export async function findPushTarget(
  app: MobileCore,
  push: PendingPush,
  signal: AbortSignal,
): Promise<Partial<MobileState>> {
  const { serverId, eventId } = push;
  const plugin = getNativePlugin("MobileAuth");
  const giveUp = async (errorMessage: KnownText): Promise<Partial<MobileState>> => {
    // Comes before the change is returned: if the plugin fails, the error reaches the caller and
    // pendingPush stays.
    await plugin.completePushNavigation({ serverId, eventId });
    return { pendingPush: undefined, pushNavigationStatus: "failed", errorMessage };
  };
  const { servers, activeServerId } = app.state.registry;
  if (!servers.some((server) => server.serverId === serverId)) {
    return giveUp("알림을 보낸 서버가 이 앱에서 제거되어 대화를 열 수 없습니다.");
  }
  if (activeServerId !== serverId) {
    // Ends early with pendingPush still set. The new active server changes the watched state,
    // which starts the next search.
    return { registry: await getNativePlugin("ServerRegistry").selectServer({ serverId }) };
  }

  app.patch({ pushNavigationStatus: "resolving" });
  const pushTarget = pushTargetFromNavigation(push) ?? (await askServer(push));
  // A search that was replaced while it waited stops here, before it could switch the team or
  // complete the notification.
  signal.throwIfAborted();
  if (pushTarget === undefined) {
    return giveUp("이 알림은 만료되었거나 현재 계정에서 더 이상 열 수 없습니다.");
  }
  const teamId = pushTarget.organizationId;
  // Without a session the left side is undefined, so the team is switched then, too.
  if (getSession(app.state)?.organizationId !== teamId) {
    const session = parseNativeSessionState(await plugin.switchTeam({ serverId, teamId }));
    signal.throwIfAborted();
    adoptSession(app, session, { sessionGeneration: app.state.sessionGeneration + 1 });
  }
  const answer = await plugin.completePushNavigation({ opened: true, serverId, eventId });
  // Throws unless the completion is confirmed, so an unconfirmed one never counts as resolved.
  parseAnswer(CompletedPush, answer, "알림 처리 상태를 안전하게 저장하지 못했습니다.");
  return { pushTarget, pendingPush: undefined, pushNavigationStatus: "resolved", errorMessage: undefined };
}

async function askServer(push: PendingPush): Promise<ResolvedPush | undefined> {
  const { serverId, eventId } = push;
  const path = `/api/v1/mobile/events/${encodeURIComponent(eventId)}`;
  const answer = await getNativePlugin("MobileAuth").requestJson({ serverId, path, method: "GET" });
  return resolvePushTargetResponse(push, answer);
}
