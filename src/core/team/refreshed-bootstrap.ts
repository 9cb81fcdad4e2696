import type { Bootstrap } from "../../contracts/bootstrap";
import { browserSession } from "../../lib/browser-session";
import { findChanges } from "../../lib/find-changes";
import { isSame } from "../../lib/is-same";
import { restoreOrder } from "../../lib/list-order";
import type { Core } from "../core";
import { fetchUntold } from "../messages/fetch-untold";
import { followMark } from "../messages/follow-mark";
import { leaveClosedConsole } from "./leave-closed-console";
import { changeConversations } from "./leave-conversation";
import { type Conversation, findConversation, markReadThrough, maxUnread } from "./team";

function refreshCounts(fetched: Conversation, before: Conversation, now: Conversation) {
  // How far one of them is ahead: only the messages in between can be missing in the other's count. Where none has
  // come since, the server is right, also when it has gone back to an earlier state.
  const hasArrived = now.lastSequence > before.lastSequence;
  const ahead = Math.min(now.lastSequence - fetched.lastSequence, hasArrived ? Number.POSITIVE_INFINITY : 0);
  const { lastSequence, lastActivityAt } = ahead > 0 ? now : fetched;
  const added = now.unreadCount - before.unreadCount;
  const isMarkedUnread = added > 0 && !hasArrived;
  const unreadCount =
    added < 0 || isMarkedUnread
      ? now.unreadCount + Math.min(fetched.unreadCount, Math.max(0, -ahead))
      : fetched.unreadCount + Math.min(added, Math.max(0, ahead));
  return { lastSequence, lastActivityAt, unreadCount: Math.min(unreadCount, maxUnread) };
}

function refreshList<Entry extends Conversation>(fetched: Entry[], before: Entry[], now: Entry[]): Entry[] {
  const known = new Map(before.map((entry) => [entry.id, entry]));
  const current = new Map(now.map((entry) => [entry.id, entry]));
  const added = now.filter(({ id }) => !known.has(id) && !fetched.some((entry) => entry.id === id));
  const refreshed = fetched.flatMap((entry) => {
    const shown = current.get(entry.id);
    const earlier = known.get(entry.id) ?? shown;
    if (shown === undefined || earlier === undefined) return known.has(entry.id) ? [] : entry;
    const merged = { ...entry, ...findChanges(earlier, shown), ...refreshCounts(entry, earlier, shown) };
    // Hundreds of rows are drawn again only where there is something new to show.
    return isSame(merged, shown) ? shown : merged;
  });
  const hasMoved = now.some(({ id }, index) => id !== before[index]?.id);
  return hasMoved ? restoreOrder([...added, ...refreshed], now, ({ id }) => id) : refreshed;
}

/**
 * A start-up record fetched anew. Whatever has changed here since it was asked for stays as it is now: the
 * answer was written before that.
 */
export function refreshBootstrap(fetched: Bootstrap, before: Bootstrap, now: Bootstrap): Bootstrap {
  return {
    ...fetched,
    ...findChanges(before, now),
    channels: refreshList(fetched.channels, before.channels, now.channels),
    directMessages: refreshList(fetched.directMessages, before.directMessages, now.directMessages),
  };
}

/** What somebody has read on another device while nobody could tell this page of it is no news any more. */
function tellReadElsewhere(core: Core, before: Bootstrap, now: Bootstrap): void {
  for (const { id, unreadCount } of [...before.channels, ...before.directMessages]) {
    const conversation = unreadCount > 0 ? findConversation(now, id) : undefined;
    if (conversation?.unreadCount === 0) core.tell("conversationRead", id, conversation.lastSequence);
  }
}

/**
 * Takes in a record that was fetched anew, and what the page has missed until then. `before` is the one that the page had when
 * it asked, `readSince` how far the person has read conversations meanwhile. One of another team or person is not taken: the
 * session has gone elsewhere.
 */
export function takeInBootstrap(
  core: Core,
  fetched: Bootstrap,
  before: Bootstrap,
  readSince: readonly [string, number][],
): void {
  const { user, organization } = fetched;
  if (organization.id !== core.organizationId || !core.isMe(user)) {
    browserSession.doubt();
    return;
  }
  const refreshed = readSince.reduce(
    (bootstrap, [id, sequence]) => markReadThrough(bootstrap, id, sequence),
    refreshBootstrap(fetched, before, core.state.team.bootstrap),
  );
  fetchUntold(core, fetched);
  const shown = core.state.team.bootstrap;
  changeConversations(core, refreshed);
  tellReadElsewhere(core, shown, refreshed);
  followMark(core, fetched, readSince);
  leaveClosedConsole(core);
}
