import { serverBackEvent } from "../../lib/browser-session";
import type { Core } from "../core";
import { retryOpening } from "../messages/open";
import { readWhatIsSeen, tellMissedReadings } from "../messages/read";
import { getOpenConversation } from "../navigation/view";
import { loadMissingRecords, reloadBootstrap } from "../team/load";
import { findConversation } from "../team/team";
import { refreshSite } from "./refresh-site";
import type { ResyncMode } from "./services";

const timeoutMs = 2000;

/** The first connection loads what the first messages could do without. Where none comes, nobody waits for it. */
export function startCatchingUp(core: Core): () => void {
  const timer = setTimeout(() => {
    if (!core.hasCaughtUp) catchUp(core);
  }, timeoutMs);
  return () => clearTimeout(timer);
}

/** Fetches all that may have changed while nobody told us: every new connection begins with it. */
export function catchUp(core: Core): void {
  const isFirst = !core.hasCaughtUp;
  core.hasCaughtUp = true;
  if (isFirst && core.props.earlySocket?.hasHeardAll) {
    const open = getOpenConversation(core.state.view);
    if (open !== undefined) core.tell("conversationOpened", open);
  } else {
    // A page that has just been loaded lacks a few messages at most.
    void catchUpOnMessages(core, isFirst ? "refresh" : "reconnect");
    void refreshSite(core);
  }
  core.tell("changesMissed");
  // The browser itself knows only of its own line.
  if (!isFirst) dispatchEvent(new Event(serverBackEvent));
  core.services.refreshTeamsAndInvitations();
  core.services.refreshPresenceNow();
  loadMissingRecords(core);
}

async function catchUpOnMessages(core: Core, mode: ResyncMode): Promise<void> {
  tellMissedReadings(core);
  // What was asked for over the last connection may have gone with it.
  const { timeline, thread } = core.state;
  if (mode === "reconnect" || timeline.firstPageFailed || thread.error) retryOpening(core);
  await Promise.all([core.services.resyncNow(mode), reloadBootstrap(core)]);
  // What has come into view now has no new message and no focus that would mark it as read.
  const open = getOpenConversation(core.state.view);
  const unread = findConversation(core.state.team.bootstrap, open?.id)?.unreadCount ?? 0;
  if (unread > 0) await readWhatIsSeen(core);
}
