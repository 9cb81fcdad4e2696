import type { Announcement, AnnouncementBoard } from "../../contracts/announcements";
import type { Branding } from "../../contracts/site";

/** What the site tells everybody, and how far this person has followed it. */
export interface SiteState {
  branding: Branding;
  announcementBoard: AnnouncementBoard;
  /** The revision in which the person has closed an announcement; a newer one shows again. */
  dismissed: Readonly<Record<string, number>>;
  /** The place of the announcement on screen among those that take turns. */
  turn: number;
  /** Somebody is reading it. */
  paused: boolean;
  openAnnouncementId: string | undefined;
}

export function createSiteState(
  { branding, announcementBoard }: Pick<SiteState, "branding" | "announcementBoard">,
  dismissed: SiteState["dismissed"],
): SiteState {
  return {
    branding,
    announcementBoard,
    dismissed,
    turn: 0,
    paused: false,
    openAnnouncementId: undefined,
  };
}

type Announcements = Pick<SiteState, "announcementBoard" | "dismissed">;

export function getVisibleAnnouncements({ announcementBoard, dismissed }: Announcements): Announcement[] {
  return announcementBoard.announcements.filter(
    ({ id, revision, allowDismissal }) => !allowDismissal || dismissed[id] !== revision,
  );
}

/** The one whose turn it is. */
export function getCurrentAnnouncement(site: SiteState): Announcement | undefined {
  return getVisibleAnnouncements(site)[site.turn];
}

/** The one that shows in full, which may have left the banner meanwhile. */
export function getOpenAnnouncement(site: SiteState): Announcement | undefined {
  return site.announcementBoard.announcements.find(({ id }) => id === site.openAnnouncementId);
}

/** Takes in a new board or a dismissal; the next announcement moves into the place of one that has gone. */
export function changeAnnouncements(site: SiteState, change: Partial<Announcements>): Partial<SiteState> {
  const next = { ...site, ...change };
  const count = getVisibleAnnouncements(next).length;
  return {
    ...change,
    turn: site.turn % Math.max(1, count),
    // A banner that goes away under the pointer cannot tell when the pointer leaves it.
    paused: site.paused && count > 0,
    openAnnouncementId: getOpenAnnouncement(next)?.id,
  };
}

/** Gives the turn to the next announcement, or back to the one before. */
export function turnAnnouncements(site: SiteState, steps: 1 | -1): Partial<SiteState> {
  const count = getVisibleAnnouncements(site).length;
  return { turn: (site.turn + steps + count) % Math.max(1, count) };
}
