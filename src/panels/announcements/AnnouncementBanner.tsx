/*
 * Renders one of the visible announcements, with buttons to read it in full, to step to its
 * neighbours and to close it. The site's board and announcementState together give the list, and
 * the turn in that state picks from it. Pointer and focus write the paused flag into the same
 * state, since the component runs no timer of its own.
 */
import "./AnnouncementBanner.css";
import { useCore, useSlice } from "../../core/context";
import { useFeatureState } from "../../core/feature-state";
import { useTranslate } from "../../language/useTranslate";
import { Icon } from "../../ui/Icon";
import { IconButton } from "../../ui/IconButton";
import {
  announcementState,
  dismissCurrentAnnouncement,
  findVisibleAnnouncements,
  openAnnouncement,
  turnAnnouncements,
} from "./announcements";

/** One of the site's announcements; they take turns while nobody points at it or stands in it. */
export function AnnouncementBanner() {
  const t = useTranslate();
  const core = useCore();
  const board = useSlice(({ site }) => site.announcementBoard);
  const state = useFeatureState(announcementState, (whole) => whole);
  const visible = findVisibleAnnouncements(board, state);
  // The list may shrink while the turn stands, so the remainder brings it back into range: turn 3
  // with 2 announcements shows index 1. Math.max keeps an empty list from giving NaN; index 0 then
  // finds nothing, and no banner is rendered.
  const turn = state.turn % Math.max(1, visible.length);
  const announcement = visible[turn];
  if (announcement === undefined) return null;

  const { id, title, backgroundColor, textColor, allowDismissal } = announcement;
  const pause = (paused: boolean) => announcementState.patch(core, { paused });
  return (
    <div
      className="system-announcement-banner"
      data-subject={id}
      role="status"
      // Nobody has to hear each of them again at every turn that they do not take themselves.
      aria-live={visible.length > 1 && !state.paused ? "off" : "polite"}
      style={{ backgroundColor, color: textColor }}
      onPointerEnter={() => pause(true)}
      onPointerLeave={() => pause(false)}
      onFocus={() => pause(true)}
      onBlur={({ currentTarget, relatedTarget }) => {
        // React's blur bubbles, so it also arrives when the focus moves from one button of the
        // banner to the next. Only a target outside, or none at all, ends the pause.
        if (!currentTarget.contains(relatedTarget)) pause(false);
      }}
    >
      <button
        type="button"
        className="announcement-open-button"
        aria-label={`${title} ${t("자세히 보기")} · ${t("공지 상세 내용 열기")}`}
        onClick={() => openAnnouncement(core, id)}
      >
        <Icon name="info" size={16} />
        <strong>{title}</strong> <span className="announcement-more">{t("자세히 보기")}</span>
      </button>
      {visible.length > 1 && (
        <fieldset className="announcement-turns" aria-label={t("공지 이동")}>
          <IconButton icon="back" label={t("이전 공지")} onClick={() => turnAnnouncements(core, -1)} />
          <span role="img" aria-label={`${t("공지 순번")} ${turn + 1}/${visible.length}`}>
            {turn + 1}/{visible.length}
          </span>
          <IconButton
            icon="chevron-right"
            label={t("다음 공지")}
            onClick={() => turnAnnouncements(core, 1)}
          />
        </fieldset>
      )}
      {allowDismissal && (
        <IconButton
          icon="close"
          label={t("공지 배너 닫기")}
          onClick={() => void dismissCurrentAnnouncement(core)}
        />
      )}
    </div>
  );
}
