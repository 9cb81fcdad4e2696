import { getMeta } from "../../api/site";
import { isSame } from "../../lib/is-same";
import { convertBannerToAnnouncementBoard } from "../../lib/site";
import type { Core } from "../core";
import { retryOpening } from "../messages/open";
import { readWhatIsSeen, tellMissedReadings } from "../messages/read";
import { getOpenConversation } from "../navigation/view";
import { loadMissingRecords, reloadBootstrap } from "../team/load";
import { findConversation } from "../team/team";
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
  core.services.refreshTeamsAndInvitations();
  core.services.refreshPresenceNow();
  loadMissingRecords(core);
}

async function catchUpOnMessages(core: Core, mode: ResyncMode): Promise<void> {
  tellMissedReadings(core);
  retryOpening(core);
  await Promise.all([core.services.resyncNow(mode), reloadBootstrap(core)]);
  // What has come into view now has no new message and no focus that would mark it as read.
  const open = getOpenConversation(core.state.view);
  const unread = findConversation(core.state.team.bootstrap, open?.id)?.unreadCount ?? 0;
  if (unread > 0) await readWhatIsSeen(core);
}

/**
 * Takes the site's look and announcements as they are now. What has not changed stays the same value: announcements go on
 * taking turns, and the page's icon is not drawn anew.
 */
export async function refreshSite(core: Core): Promise<void> {
  const guard = core.guards.latest("site");
  const before = core.state.site.announcementBoard;
  try {
    const { branding, announcementBoard, announcementBanner } = await getMeta();
    const board = announcementBoard ?? convertBannerToAnnouncementBoard(announcementBanner);
    guard.apply(() => {
      const { site } = core.state;
      if (!isSame(branding, site.branding)) core.props.onBrandingSaved(branding);
      // An event may have brought newer ones.
      const isNews = site.announcementBoard === before && !isSame(board, before);
      if (isNews) core.props.onAnnouncementBoardSaved(board);
    });
  } catch {
    // The site keeps the look and the announcements that it has.
  }
}
