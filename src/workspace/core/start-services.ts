/*
 * Builds the realtime connection, the resync scheduler and the teams and presence services, and
 * publishes what others may call on them as `core.services`. Events from the connection go to the
 * dispatcher, its state goes into the `connection` slice, and presence tells it which people to
 * follow. Presence tracking joins later, as its code is loaded apart. The returned function puts
 * the idle services back and then stops the parts.
 */
import { loadChunkWithRetry } from "../../lib/lazy";
import { startPresence } from "../operations/presence";
import { startTeams } from "../operations/teams";
import { getClientInstanceId } from "../realtime/client-instance-id";
import { buildRealtimeUrl, RealtimeConnection } from "../realtime/connection";
import type { PresenceTracking } from "../realtime/desktop-presence";
import { dispatchRealtimeEvent } from "../realtime/dispatch";
import { getOpenConversation } from "../state/view";
import { createResync } from "../sync/resync";
import { ResyncScheduler } from "../sync/resync-scheduler";
import type { Core } from "./core";
import { idleServices } from "./services";
import { watch } from "./watch";

/** Starts what keeps the workspace true to the server: the realtime connection, the polls and the resync. */
export function startServices(core: Core): () => void {
  const clientInstanceId = getClientInstanceId();
  // Stays undefined until its chunk has loaded; a `session.ready` that comes earlier refreshes
  // nothing here but is still dispatched.
  let reporting: PresenceTracking | undefined;
  const connection = new RealtimeConnection(buildRealtimeUrl(location, clientInstanceId), {
    onEvent(event) {
      if (event.type === "session.ready") reporting?.refresh();
      dispatchRealtimeEvent(core, event);
    },
    onStateChange: (connected) => core.patch("connection", { connected }),
    onCapacityChange: (refusedForCapacity) => core.patch("connection", { refusedForCapacity }),
  });
  const resync = new ResyncScheduler(createResync(core));
  const teams = startTeams(core);
  const presence = startPresence(core, (userIds) => connection.followPeople(userIds));

  // Taken before the import starts, as the chunk may arrive much later: the tracking begins inside
  // this guard's `apply`, not straight in the callback.
  const guard = core.guards.workspace();
  loadChunkWithRetry(() => import("../realtime/desktop-presence")).then(
    ({ startPresenceTracking }) =>
      guard.apply(() => {
        reporting = startPresenceTracking((message) => connection.sendWhenReady(message));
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
  // Closing a conversation counts as a change too, as the id then turns to undefined.
  const stopWatching = watch(
    core,
    ({ view }) => getOpenConversation(view)?.id,
    () => resync.reset(),
  );

  return () => {
    // Comes first, so that a service called during the rest of the teardown is an idle one and
    // does not reach a connection that is being stopped.
    core.services = idleServices;
    stopWatching();
    reporting?.stop();
    presence.stop();
    teams.stop();
    resync.dispose();
    connection.stop();
  };
}
