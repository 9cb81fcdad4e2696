/*
 * Wires the resync, the polls and the presence reports of an open team to its connection, and
 * returns what stops them. Events are parsed by readEvent and go on to the dispatcher, whose
 * handlers reach the resync and the polls through core.services.
 */
import type { Core } from "../core";
import { getOpenConversation } from "../navigation/view";
import { startPresenceTracking } from "../people/desktop-presence";
import { startPresence } from "../people/presence";
import { startTeams } from "../team/follow-teams";
import { watch } from "../watch";
import { claimClientInstanceId } from "./claim-client-instance-id";
import { dispatchRealtimeEvent } from "./dispatch";
import { readEvent } from "./read-event";
import { createResync } from "./resync";
import { ResyncScheduler } from "./resync-scheduler";

/** Keeps the open team true to the server: by what the connection tells, the polls and the resync. */
export function keepUp(core: Core): () => void {
  claimClientInstanceId();
  const { connection } = core;
  const resync = new ResyncScheduler(createResync(core));
  const teams = startTeams(core);
  const presence = startPresence(core, (userIds) => connection?.followPeople(userIds));
  const reporting = startPresenceTracking((message) => connection?.sendWhenReady(message));
  // The spread keeps the services that others have put there. They are set before listening
  // starts, because dispatched events call them.
  core.services = {
    ...core.services,
    scheduleResync: (mode) => resync.schedule(mode),
    resyncNow: (mode) => resync.runNow(mode),
    refreshTeamsAndInvitations: teams.refreshNow,
    refreshPresenceNow: presence.refreshNow,
  };
  // Drops what is planned or under way for the conversation or connection that was there before.
  const reset = () => resync.reset();
  const stops = [
    watch(core, ({ view }) => getOpenConversation(view)?.id, reset),
    // Each connection begins with a resync of its own.
    watch(core, ({ connection }) => connection.connected, reset),
  ];
  connection?.listen(readEvent, (event) => {
    // Presence reporting is refreshed before the handlers of the greeting run.
    if (event.type === "session.ready") reporting.refresh();
    dispatchRealtimeEvent(core, event);
  });
  return () => {
    for (const stop of stops) stop();
    reporting.stop();
    presence.stop();
    teams.stop();
    resync.dispose();
  };
}
