import { useCore, useSlice } from "../../core/context";
import { getOpenAnnouncement } from "../../core/team/site";
import { AnnouncementDetailDialog } from "./AnnouncementDetailDialog";

/** The announcement that the person wants to read in full. */
export function OpenAnnouncement() {
  const core = useCore();
  const announcement = useSlice(({ site }) => getOpenAnnouncement(site));
  if (announcement === undefined) return null;

  const close = () => {
    core.patch("site", { openAnnouncementId: undefined });
    requestAnimationFrame(() => {
      document.querySelector<HTMLElement>(".announcement-open-button")?.focus();
      // The focus would hold the turns back until it leaves.
      core.patch("site", { paused: false });
    });
  };
  return <AnnouncementDetailDialog banner={announcement} onClose={close} />;
}
