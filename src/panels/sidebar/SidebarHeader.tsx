import "./SidebarHeader.css";
import { useCore, useSlice } from "../../core/context";
import { closeMenu, navigate } from "../../core/navigation/navigate";
import { isOnboardingTeam } from "../../core/team/team";
import { useTranslate } from "../../language/useTranslate";
import { buildNewDirectMessagePath } from "../../lib/routes";
import { CountBadge } from "../../ui/CountBadge";
import { IconButton } from "../../ui/IconButton";
import { Menu } from "../../ui/Menu";
import { MenuDivider } from "../../ui/MenuDivider";
import { MenuItem } from "../../ui/MenuItem";
import { useMenuButton } from "../../ui/useMenuButton";
import { createCategory } from "../categories/feature";
import { openTeamInvitations } from "../teams/feature";
import { ChannelMenuItems } from "./ChannelMenuItems";

/** Whose sidebar it is, and everything that can be added to it. */
export function SidebarHeader() {
  const t = useTranslate();
  const core = useCore();
  const teamName = useSlice(({ team }) => team.bootstrap.organization.name);
  const userName = useSlice(({ team }) => team.bootstrap.user.displayName);
  const hasChannelMenu = useSlice(({ team }) => !isOnboardingTeam(team.bootstrap));
  const pendingCount = useSlice(
    ({ team }) => team.invitations.filter(({ status }) => status === "pending").length,
  );
  const { isOpen, buttonProps, menuProps } = useMenuButton();
  const pending = pendingCount > 0 ? t(`${pendingCount}개 대기 중`, `${pendingCount} pending`) : undefined;

  return (
    <header className="sidebar-header">
      <div className="sidebar-header-names">
        <h2 title={teamName}>{teamName}</h2>
        <p>{userName}</p>
      </div>
      <IconButton
        {...buttonProps}
        icon="plus"
        label={[t("추가"), pending].filter(Boolean).join(" · ")}
        title={t("추가")}
      >
        <CountBadge count={pendingCount} limit={9} urgent />
      </IconButton>
      {isOpen && (
        <Menu {...menuProps} align="start" label={t("추가")}>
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
      )}
      <IconButton
        className="sidebar-header-close"
        icon="close"
        label={t("채널 목록 닫기")}
        onClick={() => closeMenu(core)}
      />
    </header>
  );
}
