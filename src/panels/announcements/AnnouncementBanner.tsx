import { useCore, useSlice } from "../../core/context";
import { getCurrentAnnouncement, getVisibleAnnouncements, turnAnnouncements } from "../../core/team/site";
import { useTranslate } from "../../language/useTranslate";
import { Icon } from "../../ui/Icon";
import { IconButton } from "../../ui/IconButton";
import { dismissCurrentAnnouncement } from "./announcements";

/** One of the site's announcements; they take turns while nobody points at it or stands in it. */
export function AnnouncementBanner() {
  const t = useTranslate();
  const core = useCore();
  const announcement = useSlice(({ site }) => getCurrentAnnouncement(site));
  const turn = useSlice(({ site }) => site.turn);
  const count = useSlice(({ site }) => getVisibleAnnouncements(site).length);
  if (announcement === undefined) return null;

  const { id, title, backgroundColor, textColor, allowDismissal } = announcement;
  const pause = (paused: boolean) => core.patch("site", { paused });
  const go = (steps: 1 | -1) => core.patch("site", (site) => turnAnnouncements(site, steps));
  return (
    <div
      className="system-announcement-banner"
      role="status"
      style={{ backgroundColor, color: textColor }}
      onPointerEnter={() => pause(true)}
      onPointerLeave={() => pause(false)}
      onFocus={() => pause(true)}
      onBlur={({ currentTarget, relatedTarget }) => {
        if (!currentTarget.contains(relatedTarget)) pause(false);
      }}
    >
      <button
        type="button"
        className="announcement-open-button"
        aria-label={`${title} ${t("자세히 보기")} · ${t("공지 상세 내용 열기")}`}
        onClick={() => core.patch("site", { openAnnouncementId: id })}
      >
        <Icon name="info" size={16} />
        <strong>{title}</strong> <span className="announcement-more">{t("자세히 보기")}</span>
      </button>
      {count > 1 && (
        <fieldset className="announcement-turns" aria-label={t("공지 이동")}>
          <IconButton icon="back" label={t("이전 공지")} onClick={() => go(-1)} />
          <span role="img" aria-label={`${t("공지 순번")} ${turn + 1}/${count}`}>
            {turn + 1}/{count}
          </span>
          <IconButton icon="chevron-right" label={t("다음 공지")} onClick={() => go(1)} />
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
