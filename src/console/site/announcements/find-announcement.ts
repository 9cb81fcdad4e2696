import { getActiveAnnouncements } from "../../../api/announcements";
import { listAdminAnnouncements } from "../../../api/console/announcements";
import type { Announcement } from "../../../contracts/announcements";
import type { AnnouncementResult } from "../../../contracts/console/announcements";

/** What a change has led to whose answer was lost: nothing unless an announcement shows that it was made. */
export async function findAnnouncement(
  isIt: (announcement: Announcement) => boolean,
): Promise<AnnouncementResult | undefined> {
  let [offset, total] = [0, 1];
  while (offset < total) {
    const page = await listAdminAnnouncements(100, offset);
    const announcement = page.announcements.find(isIt);
    if (announcement) return { announcement, board: await getActiveAnnouncements() };
    offset += 100;
    total = page.total;
  }
  return undefined;
}
