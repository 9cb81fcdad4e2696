/*
 * Shows a list of announcements in a dialog, one button for each. It holds no state of its own:
 * the entries, the time format and the reactions to choosing and closing all come from the caller.
 * Choosing an entry hands the whole announcement to `onOpen`.
 */
import "./ChannelAnnouncementsDialog.css";
import type { ChannelAnnouncement } from "../../contracts/resources";
import { useTranslate } from "../../language/useTranslate";
import { getMessagePreviewText } from "../../lib/message-text";
import { Dialog } from "../../ui/Dialog";
import { Icon } from "../../ui/Icon";

interface ChannelAnnouncementsDialogProps {
  /** Latest first. */
  announcements: readonly ChannelAnnouncement[];
  /**
   * Gets `announcedAt` just as it stands in the announcement, so the caller does the parsing.
   */
  formatTime: (time: string) => string;
  /**
   * Choosing an entry calls this alone, not `onClose`; a caller that wants the dialog gone must
   * close it here.
   */
  onOpen: (announcement: ChannelAnnouncement) => void;
  onClose: () => void;
}

/** The messages that a channel holds up as its announcements; each leads to itself. */
export function ChannelAnnouncementsDialog({
  announcements,
  formatTime,
  onOpen,
  onClose,
}: ChannelAnnouncementsDialogProps) {
  const t = useTranslate();
  return (
    <Dialog
      escape="own"
      eyebrow={t("채널 공지")}
      title={t("공지 목록")}
      description={t("공지를 선택하면 해당 원문으로 이동합니다.")}
      onClose={onClose}
    >
      <ul className="channel-announcements">
        {announcements.map((announcement, index) => {
          // The "latest" label goes to index 0 without comparing any times, so it is right only
          // while the caller keeps the order of the list.
          const { message, announcedAt, announcedBy } = announcement;
          return (
            <li key={message.id}>
              <button type="button" onClick={() => onOpen(announcement)}>
                <Icon name="bell" />
                <span className="channel-announcements-text">
                  <strong>{getMessagePreviewText(message)}</strong>
                  <span>
                    {index === 0 && `${t("최신 공지")} · `}
                    {announcedBy.displayName} · {formatTime(announcedAt)}
                  </span>
                </span>
                <Icon name="chevron-right" size={16} />
              </button>
            </li>
          );
        })}
      </ul>
    </Dialog>
  );
}
