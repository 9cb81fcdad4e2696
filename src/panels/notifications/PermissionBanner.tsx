/*
 * Shows a banner that leads to the browser's permission prompt, with one button to ask and one to
 * decline. It appears when the offer is open and the person's preferences want desktop
 * notifications.
 */
import { useCore, useSlice } from "../../core/context";
import { useFeatureState } from "../../core/feature-state";
import { useTranslate } from "../../language/useTranslate";
import { Button } from "../../ui/Button";
import { Icon } from "../../ui/Icon";
import { IconButton } from "../../ui/IconButton";
import { askForNotifications, declineNotifications, permissionOffer } from "./permission";

/** Offers whoever wants notifications that the browser asks for permission to show them. */
export function PermissionBanner() {
  const t = useTranslate();
  const core = useCore();
  const isOffered = useFeatureState(permissionOffer, ({ isOpen }) => isOpen);
  // Until the account is known this is false, so the banner waits for the preferences instead of
  // assuming a default.
  const isWanted = useSlice(({ account }) => account.me?.preferences.desktopNotifications === true);
  // Stands below the hooks, since React needs them called in the same order on each render.
  if (!isOffered || !isWanted) return null;
  return (
    <div className="notification-permission-banner" role="status">
      <Icon name="info" size={16} />
      <p>{t("데스크톱 알림을 표시하려면 브라우저 권한이 필요합니다.")}</p>
      <Button kind="quiet" small onClick={() => void askForNotifications(core)}>
        {t("알림 켜기")}
      </Button>
      <IconButton icon="close" label={t("닫기")} onClick={() => declineNotifications(core)} />
    </div>
  );
}
