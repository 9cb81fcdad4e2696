import { serverNow } from "../../api/server-clock";
import type { Bootstrap } from "../../contracts/bootstrap";
import type { Core } from "../core";
import { getOpenConversation } from "../navigation/view";
import { findConversation } from "../team/team";
import { findNewest } from "./read";

/** When the latest message came that nobody has told of, in whichever conversation. */
function findLatestUntold(fetched: Bootstrap, now: Bootstrap): number {
  const conversations = [...now.channels, ...now.directMessages];
  const known = new Map(conversations.map(({ id, lastSequence }) => [id, lastSequence]));
  const times = [...fetched.channels, ...fetched.directMessages]
    .filter(({ id, lastSequence }) => lastSequence > (known.get(id) ?? Number.POSITIVE_INFINITY))
    .map(({ lastActivityAt }) => (lastActivityAt === null ? 0 : Date.parse(lastActivityAt)));
  return Math.max(0, ...times);
}

/** An event takes no longer, also where the server is busy. */
const longestWayMs = 10_000;

/** Leaves a connection that was there when something happened and has not told of it. */
export function leaveSilentConnection({ connection }: Pick<Core, "connection">, happenedAt: number): void {
  const { greetedAt = Number.POSITIVE_INFINITY } = connection ?? {};
  const isLate = serverNow() - happenedAt > longestWayMs;
  if (isLate && happenedAt > greetedAt) connection?.renew();
}

/**
 * A connection can be dead though it looks open, as after a device has slept or changed networks. The record then knows of
 * messages that nobody has told of: those of the open conversation are fetched, and nothing there counts as read before.
 */
export function fetchUntold(core: Core, fetched: Bootstrap): void {
  leaveSilentConnection(core, findLatestUntold(fetched, core.state.team.bootstrap));
  const conversation = findConversation(fetched, getOpenConversation(core.state.view)?.id);
  const { messages, endsAt, loadingFirstPage, isCatchingUp } = core.state.timeline;
  if (conversation === undefined || endsAt !== undefined || loadingFirstPage || isCatchingUp) return;
  const { id, lastSequence } = conversation;
  if (lastSequence > findNewest(core, id, messages)) void core.services.resyncNow("reconnect");
}
