import "./BannerStack.css";
import { useCore, useSlice } from "../core/context";
import { reclaimConnection } from "../core/live/reclaim";
import { navigate } from "../core/navigation/navigate";
import { useTranslate } from "../language/useTranslate";
import { buildSettingsPath } from "../lib/routes";
import { AnnouncementBanner } from "../panels/announcements/AnnouncementBanner";
import { OpenAnnouncement } from "../panels/announcements/OpenAnnouncement";
import { askForNotifications, dismissPermissionPrompt } from "../panels/notifications/permission";
import { Button } from "../ui/Button";
import { Icon } from "../ui/Icon";
import { IconButton } from "../ui/IconButton";
import { getBannerHeight, offersNotifications } from "./banners";

/** What concerns the person outside of all conversations, a line each above the whole workspace. */
export function BannerStack() {
  const t = useTranslate();
  const isUp = useSlice((state) => getBannerHeight(state) > 0);
  return (
    <>
      {isUp && (
        <section className="banner-stack" aria-label={t("서비스 알림")}>
          <AnnouncementBanner />
          <PermissionBanner />
          <CapacityBanner />
        </section>
      )}
      <OpenAnnouncement />
    </>
  );
}

function PermissionBanner() {
  const t = useTranslate();
  const core = useCore();
  if (!useSlice(offersNotifications)) return null;
  return (
    <div className="notification-permission-banner" role="status">
      <Icon name="info" size={16} />
      <p>{t("데스크톱 알림을 표시하려면 브라우저 권한이 필요합니다.")}</p>
      <Button kind="quiet" small onClick={() => void askForNotifications(core)}>
        {t("알림 켜기")}
      </Button>
      <IconButton icon="close" label={t("닫기")} onClick={() => dismissPermissionPrompt(core)} />
    </div>
  );
}

function CapacityBanner() {
  const t = useTranslate();
  const core = useCore();
  const isRefused = useSlice(({ connection }) => connection.refusedForCapacity);
  const isReclaiming = useSlice(({ connection }) => connection.reclaiming);
  if (!isRefused) return null;
  return (
    <div className="realtime-capacity-banner" role="alert">
      <Icon name="info" size={16} />
      <p>{t("이 계정의 실시간 연결이 많아 새 연결이 일시 중단되었습니다.")}</p>
      <Button kind="quiet" small disabled={isReclaiming} onClick={() => void reclaimConnection(core)}>
        {isReclaiming ? t("전환 중…") : t("이 창으로 연결 전환")}
      </Button>
      <Button kind="quiet" small onClick={() => navigate(core, buildSettingsPath("security"))}>
        {t("접속 기기 관리")}
      </Button>
    </div>
  );
}
