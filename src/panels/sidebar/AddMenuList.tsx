/*
 * Renders the menu of what can be added: channels, a direct message, a category and people. The
 * link from the menu button passes through to the menu, while the count of waiting invitations
 * goes to the last item. Each choice acts on the core, either by navigating or by calling another
 * panel's feature.
 */
import { useCore, useSlice } from "../../core/context";
import { navigate } from "../../core/navigation/navigate";
import { isOnboardingTeam } from "../../core/team/team";
import { useTranslate } from "../../language/useTranslate";
import { buildNewDirectMessagePath } from "../../lib/routes";
import { Menu } from "../../ui/Menu";
import { MenuDivider } from "../../ui/MenuDivider";
import { MenuItem } from "../../ui/MenuItem";
import type { MenuButtonLink } from "../../ui/useMenuButton";
import { createCategory } from "../categories/feature";
import { openTeamInvitations } from "../teams/feature";
import { ChannelMenuItems } from "./ChannelMenuItems";

interface AddMenuListProps extends MenuButtonLink {
  /** How many invitations wait for the person's answer, and the same in words. */
  pendingCount: number;
  /**
   * Labels the badge, which by itself shows only a number.
   */
  pending: string | undefined;
}

/** Everything that can be added to the sidebar. */
export function AddMenuList({ pendingCount, pending, ...link }: AddMenuListProps) {
  const t = useTranslate();
  const core = useCore();
  // A team that is still onboarding gets no channel items; the others stay, since nothing else in
  // this menu depends on it.
  const hasChannelMenu = useSlice(({ team }) => !isOnboardingTeam(team.bootstrap));
  return (
    <Menu {...link} align="start" label={t("추가")}>
      {hasChannelMenu && <ChannelMenuItems />}
      <MenuItem
        icon="message"
        label={t("다이렉트 메시지 열기")}
        onChoose={() => navigate(core, buildNewDirectMessagePath())}
      />
      <MenuDivider />
      <MenuItem
        icon="list-bulleted"
        label={t("새로운 카테고리 생성")}
        onChoose={() => createCategory(core)}
      />
      <MenuDivider />
      <MenuItem
        icon="person-plus"
        label={t("사용자 초대")}
        detail={t("현재 팀에 사람을 추가하거나 받은 초대를 확인합니다.")}
        badge={pendingCount}
        badgeLabel={pending}
        onChoose={() => openTeamInvitations(core)}
      />
    </Menu>
  );
}
