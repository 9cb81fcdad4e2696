/*
 * Creates the realtime connection, hangs it and the services that need it on the core, and ties it
 * to the browser's session: it retries when the session is this person's, and otherwise pauses and
 * reports the loss. The returned function undoes all of this.
 */
import { browserSession } from "../../lib/browser-session";
import type { Core } from "../core";
import { getClientInstanceId } from "./client-instance-id";
import { RealtimeConnection } from "./connection";
import { buildRealtimeUrl } from "./realtime-url";
import { idleServices } from "./services";

/** Opens the realtime connection. What it tells at first waits for the code that keeps the team up to date. */
export function startConnection(core: Core): () => void {
  const handlers = {
    onStateChange: (connected: boolean) => core.patch("connection", { connected }),
    onCapacityChange: (refusedForCapacity: boolean) => core.patch("connection", { refusedForCapacity }),
    // Looks the service up at the time of the failure, so a later replacement of `core.services`
    // is used.
    onRetryFailure: () => core.services.refreshTeamsAndInvitations(),
  };
  const buildUrl = () => buildRealtimeUrl(location, getClientInstanceId());
  const connection = new RealtimeConnection(buildUrl, handlers, core.props.earlySocket);
  core.connection = connection;
  core.services = {
    ...idleServices,
    sendTypingChange: (conversationId, active) => connection.sendTypingChange(conversationId, active),
    retryConnection: () => connection.retry(),
  };
  const stopWatching = browserSession.watch((owner) => {
    if (owner === "this-person") return connection.retry();
    connection.pause();
    core.tell("sessionLost");
  });
  // Idle services go in before the connection stops, so later calls through the core no longer
  // reach it.
  return () => {
    stopWatching();
    core.connection = undefined;
    core.services = idleServices;
    connection.stop();
  };
}
