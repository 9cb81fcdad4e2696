import "./NoticeStrip.css";
import { useActions, useCore, usePreferences, useSlice } from "../../core/context";
import { useTranslate } from "../../language/useTranslate";
import { dateTimeFormat } from "../../lib/format";
import { getMessagePreviewText } from "../../lib/message-text";
import { Icon } from "../../ui/Icon";
import { ChannelAnnouncementsDialog } from "./ChannelAnnouncementsDialog";

/** What a channel holds up as its notices, one at a time. */
export function NoticeStrip() {
  const t = useTranslate();
  const core = useCore();
  const { openChannelNotice } = useActions();
  const notices = useSlice(({ conversation }) => conversation.notices);
  const index = useSlice(({ conversation }) => conversation.noticeIndex) % Math.max(1, notices.length);
  const isListOpen = useSlice(({ conversation }) => conversation.noticesOpen);
  const clock = usePreferences();
  const notice = notices[index];
  if (notice === undefined) return null;

  const text = getMessagePreviewText(notice.message);
  const listTitle = t("공지 목록");
  return (
    <section className="channel-announcement-strip" aria-label={t("채널 공지")}>
      <button
        type="button"
        className="channel-announcement-source"
        title={text}
        onClick={() => openChannelNotice(notice)}
      >
        <Icon name="bell" size={16} />
        <strong>{t("공지")}</strong>
        <span className="channel-announcement-text">{text}</span>
      </button>
      <button
        type="button"
        className="channel-announcement-list-button"
        title={listTitle}
        aria-label={`${listTitle} · ${notices.length}`}
        onClick={() => core.patch("conversation", { noticesOpen: true })}
      >
        <span aria-hidden="true">
          {index + 1}/{notices.length}
        </span>
        <Icon name="chevron-right" size={16} />
      </button>
      {isListOpen && (
        <ChannelAnnouncementsDialog
          announcements={notices}
          formatTime={(time) => dateTimeFormat("time", clock).format(Date.parse(time))}
          onOpen={openChannelNotice}
          onClose={() => core.patch("conversation", { noticesOpen: false })}
        />
      )}
    </section>
  );
}
