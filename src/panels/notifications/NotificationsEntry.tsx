/*
 * Shows a menu item with the unread count as its badge and toggles the panel at `/notifications`
 * when chosen. The count comes from the same state that the panel reads, so the two agree.
 */
import { useCore } from "../../core/context";
import { useFeatureState } from "../../core/feature-state";
import { toggleAddressedPanel } from "../../core/navigation/navigate";
import { useTranslate } from "../../language/useTranslate";
import { MenuItem } from "../../ui/MenuItem";
import { notificationState } from "./notification-state";

/** The way to the notifications in the menu of phones. */
export function NotificationsEntry() {
  const t = useTranslate();
  const core = useCore();
  const unreadCount = useFeatureState(notificationState, (state) => state.unreadCount);
  return (
    <MenuItem
      icon="bell"
      label={t("알림")}
      badge={unreadCount}
      onChoose={() => toggleAddressedPanel(core, "/notifications")}
    />
  );
}
