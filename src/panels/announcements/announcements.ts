import { dismissAnnouncement, getActiveAnnouncements } from "../../api/announcements";
import type { Core } from "../../core/core";
import {
  changeAnnouncements,
  getCurrentAnnouncement,
  getVisibleAnnouncements,
  turnAnnouncements,
} from "../../core/team/site";
import { watch } from "../../core/watch";
import { computeSpread, computeTransitionWait } from "./announcement-times";
import { addDismissedAnnouncement } from "./dismissed-announcements";

/** Fetches the site's announcements; after a failure the old ones stay. */
async function refreshAnnouncements(core: Core): Promise<void> {
  const guard = core.guards.latest("announcements");
  try {
    const board = await getActiveAnnouncements();
    guard.apply(() => core.props.onAnnouncementBoardSaved(board));
  } catch {
    // The next connection brings them.
  }
}

/** Fetches the announcements after the server has told of a change; a newer change begins the wait anew. */
export function refreshAnnouncementsSoon(core: Core, requestId: string): void {
  const guard = core.guards.latest("changed announcements");
  const wait = computeSpread(`${core.userId}:${requestId}`);
  const timer = setTimeout(() => void refreshAnnouncements(core), wait);
  guard.signal.addEventListener("abort", () => clearTimeout(timer), { once: true });
}

/** Lets the announcements take turns, and fetches them again when one of them begins or ends. */
export function startAnnouncements(core: Core): () => void {
  let turn: ReturnType<typeof setTimeout> | undefined;
  let transition: ReturnType<typeof setTimeout> | undefined;
  let askedFor: string | null = null;

  function takeTurns(): void {
    const { site } = core.state;
    const { rotationIntervalSeconds } = site.announcementBoard;
    clearTimeout(turn);
    const isRead = site.paused || site.openAnnouncementId !== undefined;
    if (isRead || getVisibleAnnouncements(site).length < 2) return;
    turn = setTimeout(
      () => core.patch("site", (now) => turnAnnouncements(now, 1)),
      rotationIntervalSeconds * 1000,
    );
  }

  function awaitTransition(): void {
    clearTimeout(transition);
    const { nextTransitionAt } = core.state.site.announcementBoard;
    if (nextTransitionAt === null) return;
    const isSecondTry = nextTransitionAt === askedFor;
    const wait = computeTransitionWait(nextTransitionAt, core.userId, Date.now(), isSecondTry);
    transition = setTimeout(() => {
      askedFor = nextTransitionAt;
      void refreshAnnouncements(core);
    }, wait);
  }

  takeTurns();
  awaitTransition();
  const stops = [
    watch(core, ({ site }) => site, takeTurns),
    watch(core, ({ site }) => site.announcementBoard, awaitTransition),
  ];
  return () => {
    for (const stop of stops) stop();
    clearTimeout(turn);
    clearTimeout(transition);
  };
}

/** Closes the announcement on screen for good, until it is written anew. */
export async function dismissCurrentAnnouncement(core: Core): Promise<void> {
  const announcement = getCurrentAnnouncement(core.state.site);
  if (!announcement?.allowDismissal) return;
  const { id, revision } = announcement;
  core.patch("site", { openAnnouncementId: undefined });
  try {
    const board = await dismissAnnouncement(id, revision);
    const dismissed = addDismissedAnnouncement(core.userId, id, revision);
    core.patch("site", (site) =>
      changeAnnouncements(site, { dismissed: { ...site.dismissed, ...dismissed } }),
    );
    core.props.onAnnouncementBoardSaved(board);
  } catch {
    core.fail("공지 배너를 닫지 못했습니다. 잠시 후 다시 시도해 주세요.");
  }
}
