import { loadChunkWithRetry } from "../../lib/lazy";
import type { Core } from "../core";
import { getOpenConversation } from "../navigation/view";
import type { PresenceTracking } from "../people/desktop-presence";
import { startPresence } from "../people/presence";
import { checkSession } from "../team/load";
import { startTeams } from "../team/teams";
import { watch } from "../watch";
import { getClientInstanceId } from "./client-instance-id";
import { buildRealtimeUrl, RealtimeConnection } from "./connection";
import { dispatchRealtimeEvent } from "./dispatch";
import { createResync } from "./resync";
import { ResyncScheduler } from "./resync-scheduler";
import { idleServices } from "./services";

/** Starts what keeps the workspace true to the server: the realtime connection, the polls and the resync. */
export function startConnection(core: Core): () => void {
  const clientInstanceId = getClientInstanceId();
  let reporting: PresenceTracking | undefined;
  const connection = new RealtimeConnection(buildRealtimeUrl(location, clientInstanceId), {
    onEvent(event) {
      if (event.type === "session.ready") reporting?.refresh();
      dispatchRealtimeEvent(core, event);
    },
    onStateChange: (connected) => core.patch("connection", { connected }),
    onCapacityChange: (refusedForCapacity) => core.patch("connection", { refusedForCapacity }),
    onRetryFailure: () => teams.refreshNow(),
  });
  const resync = new ResyncScheduler(createResync(core));
  const teams = startTeams(core);
  const presence = startPresence(core, (userIds) => connection.followPeople(userIds));

  const guard = core.guards.workspace();
  loadChunkWithRetry(() => import("../people/desktop-presence")).then(
    ({ startPresenceTracking }) =>
      guard.apply(() => {
        reporting = startPresenceTracking(
          (message) => connection.sendWhenReady(message),
          (error) => checkSession(core, error),
        );
      }),
    () => {
      // The person shows as away; everything else works.
    },
  );

  core.services = {
    clientInstanceId,
    sendTypingChange: (conversationId, active) => connection.sendTypingChange(conversationId, active),
    retryConnection: () => connection.retry(),
    scheduleResync: (mode) => resync.schedule(mode),
    resyncNow: (mode) => resync.runNow(mode),
    refreshTeamsAndInvitations: teams.refreshNow,
    refreshPresenceNow: presence.refreshNow,
  };
  const stopWatching = watch(
    core,
    ({ view }) => getOpenConversation(view)?.id,
    () => resync.reset(),
  );

  return () => {
    core.services = idleServices;
    stopWatching();
    reporting?.stop();
    presence.stop();
    teams.stop();
    resync.dispose();
    connection.stop();
  };
}
