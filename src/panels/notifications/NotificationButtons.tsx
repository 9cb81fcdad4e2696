/*
 * Renders the header buttons for mentions and for all notifications, each of which toggles its
 * panel by its path. Which one counts as expanded is read from the current view and not kept here,
 * so the buttons stay right when a panel is opened or closed in another way.
 */
import { useCore, useSlice } from "../../core/context";
import { useFeatureState } from "../../core/feature-state";
import { toggleAddressedPanel } from "../../core/navigation/navigate";
import { useTranslate } from "../../language/useTranslate";
import { buildMentionsPath } from "../../lib/routes";
import { CountBadge } from "../../ui/CountBadge";
import { HeaderButton } from "../../ui/HeaderButton";
import { notificationState } from "./notification-state";

/** The ways to the mentions and to all notifications, with the number of those that are new. */
export function NotificationButtons() {
  const t = useTranslate();
  const core = useCore();
  // With 3 unread the bell's label reads `알림 3`, while its title stays without the number.
  const unreadCount = useFeatureState(notificationState, (state) => state.unreadCount);
  // Undefined while no panel is open, which leaves both buttons collapsed.
  const panel = useSlice(({ view }) => view.panel?.name);
  return (
    <>
      <HeaderButton
        icon="at"
        label={t("최근 멘션")}
        aria-controls="recent-mentions-panel"
        aria-expanded={panel === "mentions"}
        onClick={() => toggleAddressedPanel(core, buildMentionsPath())}
      />
      <HeaderButton
        icon="bell"
        label={`${t("알림")} ${unreadCount}`}
        title={t("알림")}
        aria-controls="notifications-panel"
        aria-expanded={panel === "notifications"}
        onClick={() => toggleAddressedPanel(core, "/notifications")}
      >
        <CountBadge count={unreadCount} urgent />
      </HeaderButton>
    </>
  );
}
