/*
 * Shows one notice of the open channel with two buttons: one goes to its message, the other opens
 * the full list in a dialog that is loaded on demand. The strip has no timer of its own; it
 * follows the shared `shownIndex`, which the notice rotation moves on.
 */
import "./NoticeStrip.css";
import { useCore } from "../../core/context";
import { useFeatureState } from "../../core/feature-state";
import { openDialog } from "../../core/navigation/dialogs";
import { useTranslate } from "../../language/useTranslate";
import { lazyScreen } from "../../lib/lazy";
import { Icon } from "../../ui/Icon";
import { getMessagePreviewText } from "../markdown/plain-text";
import { openChannelNotice } from "./channel-notices";
import { noticeState } from "./notice-state";

const ChannelNoticesDialog = lazyScreen(
  () => import("./ChannelNoticesDialog"),
  (module) => module.ChannelNoticesDialog,
);

/** What a channel holds up as its notices, one at a time. */
export function NoticeStrip() {
  const t = useTranslate();
  const core = useCore();
  const notices = useFeatureState(noticeState, ({ list }) => list);
  // The list can shrink before the index is set back: with index 2 and one notice left, 2 % 1
  // gives 0. The lower bound of 1 avoids a remainder by zero, which would be NaN, when the list is
  // empty.
  const index = useFeatureState(noticeState, ({ shownIndex }) => shownIndex) % Math.max(1, notices.length);
  const notice = notices[index];
  // With an empty list the index is 0 and finds nothing, so the strip takes up no room.
  if (notice === undefined) return null;

  const text = getMessagePreviewText(notice.message, t);
  // Also part of the button's spoken label, together with the total. The visible counter, such as
  // 2/3, is hidden from screen readers.
  const listTitle = t("공지 목록");
  return (
    <section className="channel-notice-strip" data-subject={notice.message.id} aria-label={t("채널 공지")}>
      <button
        type="button"
        className="channel-notice-strip-source"
        title={text}
        onClick={() => openChannelNotice(core, notice)}
      >
        <Icon name="bell" size={16} />
        <strong>{t("공지")}</strong>
        <span className="channel-notice-strip-text">{text}</span>
      </button>
      <button
        type="button"
        className="channel-notice-strip-list"
        title={listTitle}
        aria-label={`${listTitle} · ${notices.length}`}
        onClick={() => openDialog(core, ChannelNoticesDialog, {})}
      >
        <span aria-hidden="true">
          {index + 1}/{notices.length}
        </span>
        <Icon name="chevron-right" size={16} />
      </button>
    </section>
  );
}
