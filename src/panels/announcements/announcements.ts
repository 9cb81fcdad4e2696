import { dismissAnnouncement } from "../../api/announcements";
import type { Announcement, AnnouncementBoard } from "../../contracts/announcements";
import type { Core, WorkspaceState } from "../../core/core";
import { FeatureState } from "../../core/feature-state";
import { closeDialog, openTeamDialog } from "../../core/navigation/dialogs";
import { lazyScreen } from "../../lib/lazy";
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

/** The announcements that take turns now. */
export const listVisible = (core: Core) =>
  findVisibleAnnouncements(core.state.site.announcementBoard, announcementState.get(core));

/** Gives the turn to the next announcement, or back to the one before. */
export function turnAnnouncements(core: Core, steps: 1 | -1): void {
  const count = listVisible(core).length;
  announcementState.patch(core, ({ turn }) => ({ turn: (turn + steps + count) % Math.max(1, count) }));
}

export const isDetailOpen = ({ view }: WorkspaceState) =>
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
