/*
 * Works out which announcements are on the board now and sends the result to people. The list in
 * announcementsIn is shared state that other code fills and edits; the board is computed from it
 * afresh on each request and each change. The older banner is kept as a company setting, and a
 * change to it goes out through tellEverybody together with the board.
 */
import {
  type Announcement,
  AnnouncementBanner,
  AnnouncementBoard,
  AnnouncementRevisionRequest,
} from "../../src/contracts/announcements";
import { AnnouncementBannerUpdate } from "../../src/contracts/console/announcements";
import type { Company } from "../core/company";
import { Refusal } from "../core/errors";
import { ownState } from "../core/own-state";
import { openRoute, type Route, route } from "../core/route";
import { companySettings } from "../core/settings";

export const announcementsIn = ownState((_: Company): Announcement[] => []);

/** The announcements that stand on the board at this moment, and when that changes next. */
export function activeBoard(company: Company): AnnouncementBoard {
  const now = company.now();
  const published = announcementsIn(company).filter(
    ({ publicationState }) => publicationState === "published",
  );
  const edges = published.flatMap(({ startsAt, endsAt }) => [startsAt, endsAt]);
  // Finds the next moment at which the board will differ. At 10:00, with one entry running from
  // 09:00 to 12:00 and another starting at 11:00, it is 11:00. Missing edges are dropped, and ISO
  // times sort correctly as text.
  const next = edges.filter((edge) => edge !== null && edge > now).toSorted()[0];
  // An entry shows from its start up to, but not at, its end, and a missing edge leaves that side
  // open. Sorting is stable, so entries with equal displayOrder keep their order in the list; the
  // cut to 20 comes last.
  return {
    announcements: published
      .filter(({ startsAt, endsAt }) => (startsAt ?? "") <= now && (endsAt === null || endsAt > now))
      .toSorted((one, other) => one.displayOrder - other.displayOrder)
      .slice(0, 20),
    rotationIntervalSeconds: 8,
    nextTransitionAt: next ?? null,
  };
}

/** Everybody sees a change at once. */
export function tellEverybody(company: Company): void {
  // The banner is declared further down and names this function as its onChange. That works
  // because it is read when a change happens, not while the module loads.
  const news = {
    type: "platform.announcement.changed",
    banner: banner.of(company),
    board: activeBoard(company),
  } as const;
  company.publish(news, company.people.keys());
}

/** The banner of servers that have no board yet. */
export const banner = companySettings({
  path: "/admin/announcement-banner",
  record: AnnouncementBanner,
  method: "PUT",
  change: AnnouncementBannerUpdate,
  initial: {
    enabled: false,
    title: "",
    text: "",
    backgroundColor: "#1D2433",
    textColor: "#FFFFFF",
    allowDismissal: true,
    attachments: [],
  },
  onChange: tellEverybody,
});

export const announcementRoutes: readonly Route[] = [
  ...banner.routes,
  openRoute("GET", "/announcements/active", (call) =>
    call.answer(AnnouncementBoard, activeBoard(call.company)),
  ),
  route("POST", "/announcements/:announcementId/dismiss", async (call) => {
    const { expectedRevision } = await call.body(AnnouncementRevisionRequest);
    const announcement = call.pick(announcementsIn(call.company), "announcementId");
    // A dismissal counts for the revision that the person saw. If the text has changed since, the
    // refusal lets the client show the new one first.
    if (announcement.revision !== expectedRevision) {
      throw new Refusal(409, "ANNOUNCEMENT_CHANGED", "The announcement has changed");
    }
    return call.answer(AnnouncementBoard, activeBoard(call.company));
  }),
];
