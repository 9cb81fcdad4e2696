import { useRef, useState } from "react";
import type { Announcement } from "../../../contracts/announcements";
import type { AnnouncementResult } from "../../../contracts/console/announcements";
import { adoptAttachments } from "./announcement-form";

/**
 * The announcement in the editor, none until a new one has first been saved, and the way to change it. Each change
 * waits for the one before: it must name the revision to which that has led.
 */
export function useOpenedAnnouncement(
  opened: Announcement | undefined,
  onSaved: (result: AnnouncementResult) => void,
) {
  const [announcement, setAnnouncement] = useState(opened);
  const latest = useRef(opened);
  const changes = useRef<Promise<void>>(Promise.resolve());

  const change = (
    request: (announcement: Announcement | undefined) => Promise<AnnouncementResult>,
    adopt = (answer: Announcement) => answer,
  ): Promise<void> => {
    const send = async () => {
      const result = await request(latest.current);
      latest.current = adopt(result.announcement);
      setAnnouncement(latest.current);
      onSaved(result);
    };
    changes.current = changes.current.then(send, send);
    return changes.current;
  };

  return {
    announcement,
    /** Saves what was written, or archives it. */
    change,
    /** Shows what another administrator has made of it. */
    renew(newest: Announcement): void {
      if (!latest.current || newest.revision <= latest.current.revision) return;
      latest.current = newest;
      setAnnouncement(newest);
    },
    /** Adds or removes a file, which leaves alone what is being written. */
    changeAttachments: (request: () => Promise<AnnouncementResult>) =>
      change(request, (answer) => (latest.current ? adoptAttachments(latest.current, answer) : answer)),
  };
}
