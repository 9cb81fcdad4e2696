import { getMeta } from "../../api/site";
import { isSame } from "../../lib/is-same";
import { convertBannerToAnnouncementBoard } from "../../lib/site";
import type { Core } from "../core";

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
