import { dismissAnnouncement, getActiveAnnouncements } from "../../api/announcements";
import { serverNow } from "../../api/server-clock";
import type { Announcement, AnnouncementBoard } from "../../contracts/announcements";
import type { Core, WorkspaceState } from "../../core/core";
import { FeatureState } from "../../core/feature-state";
import { closeDialog, openTeamDialog } from "../../core/navigation/dialogs";
import { watch } from "../../core/watch";
import { lazyScreen } from "../../lib/lazy";
import { computeSpread, computeTransitionWait } from "./announcement-times";
import { addDismissedAnnouncement, readDismissedAnnouncements } from "./dismissed-announcements";

const AnnouncementDetailDialog = lazyScreen(
  () => import("./AnnouncementDetailDialog"),
  (module) => module.AnnouncementDetailDialog,
);

interface AnnouncementState {
  /** The revision in which the person has closed an announcement; a newer one shows again. */
  dismissed: Readonly<Record<string, number>>;
  /** The place of the announcement on screen among those that take turns. */
  turn: number;
  /** Somebody points at the one on screen, or stands in it. */
  paused: boolean;
}

/** How far the person has followed the site's announcements. */
export const announcementState = new FeatureState<AnnouncementState>(({ userId }) => ({
  dismissed: readDismissedAnnouncements(userId),
  turn: 0,
  paused: false,
}));

/** The announcements that the person has not closed. */
export function findVisibleAnnouncements(
  { announcements }: AnnouncementBoard,
  { dismissed }: Pick<AnnouncementState, "dismissed">,
): Announcement[] {
  return announcements.filter(
    ({ id, revision, allowDismissal }) => !allowDismissal || dismissed[id] !== revision,
  );
}

const listVisible = (core: Core) =>
  findVisibleAnnouncements(core.state.site.announcementBoard, announcementState.get(core));

/** Gives the turn to the next announcement, or back to the one before. */
export function turnAnnouncements(core: Core, steps: 1 | -1): void {
  const count = listVisible(core).length;
  announcementState.patch(core, ({ turn }) => ({ turn: (turn + steps + count) % Math.max(1, count) }));
}

const isDetailOpen = ({ view }: WorkspaceState) =>
  view.dialogs.some(({ Dialog }) => Dialog === AnnouncementDetailDialog);

/** Shows an announcement in full. */
export function openAnnouncement(core: Core, id: string): void {
  openTeamDialog(core, AnnouncementDetailDialog, { id });
}

/** Closes the announcement on screen for good, until it is written anew. */
export async function dismissCurrentAnnouncement(core: Core): Promise<void> {
  const announcement = listVisible(core)[announcementState.get(core).turn];
  if (!announcement?.allowDismissal) return;
  const { id, revision } = announcement;
  closeDialog(core, AnnouncementDetailDialog);
  try {
    const board = await dismissAnnouncement(id, revision);
    const dismissed = addDismissedAnnouncement(core.userId, id, revision);
    announcementState.patch(core, (state) => ({ dismissed: { ...state.dismissed, ...dismissed } }));
    core.props.onAnnouncementBoardSaved(board);
  } catch {
    core.fail("공지 배너를 닫지 못했습니다. 잠시 후 다시 시도해 주세요.");
  }
}

/** Fetches the site's announcements; after a failure the old ones stay until the next try. */
async function refreshAnnouncements(core: Core, failures = 0): Promise<void> {
  const guard = core.guards.latest("announcements");
  try {
    const board = await getActiveAnnouncements();
    guard.apply(() => core.props.onAnnouncementBoardSaved(board));
  } catch {
    // One whose time is over must not stand there until the next connection.
    guard.retry(() => void refreshAnnouncements(core, failures + 1), failures);
  }
}

/** Fetches the announcements after the server has told of a change; a newer change begins the wait anew. */
export function refreshAnnouncementsSoon(core: Core, requestId: string): void {
  const guard = core.guards.latest("changed announcements");
  const wait = computeSpread(`${core.userId}:${requestId}`);
  setTimeout(() => guard.apply(() => void refreshAnnouncements(core)), wait);
}

/** Lets the announcements take turns, and fetches them again when one of them begins or ends. */
export function startAnnouncements(core: Core): () => void {
  let turn: ReturnType<typeof setTimeout> | undefined;
  let transition: ReturnType<typeof setTimeout> | undefined;
  let askedFor: string | null = null;

  function takeTurns(): void {
    const count = listVisible(core).length;
    announcementState.patch(core, (state) => ({
      // The next announcement moves into the place of one that has gone.
      turn: state.turn % Math.max(1, count),
      // A banner that goes away under the pointer cannot tell when the pointer leaves it.
      paused: state.paused && count > 0,
    }));
    clearTimeout(turn);
    const isRead = announcementState.get(core).paused || isDetailOpen(core.state);
    if (isRead || count < 2) return;
    const { rotationIntervalSeconds } = core.state.site.announcementBoard;
    turn = setTimeout(() => turnAnnouncements(core, 1), rotationIntervalSeconds * 1000);
  }

  function awaitTransition(): void {
    clearTimeout(transition);
    const { nextTransitionAt } = core.state.site.announcementBoard;
    if (nextTransitionAt === null) return;
    const isSecondTry = nextTransitionAt === askedFor;
    const wait = computeTransitionWait(nextTransitionAt, core.userId, serverNow(), isSecondTry);
    transition = setTimeout(() => {
      askedFor = nextTransitionAt;
      void refreshAnnouncements(core);
    }, wait);
  }

  takeTurns();
  awaitTransition();
  const stops = [
    watch(core, ({ site }) => site.announcementBoard, takeTurns),
    watch(core, ({ site }) => site.announcementBoard, awaitTransition),
    watch(core, isDetailOpen, takeTurns),
    announcementState.watch(core, (state) => state, takeTurns),
  ];
  return () => {
    for (const stop of stops) stop();
    clearTimeout(turn);
    clearTimeout(transition);
  };
}
