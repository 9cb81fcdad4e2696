import "./SidebarHeader.css";
import { useRef, useState } from "react";
import { useTranslate } from "../../language/useTranslate";
import { CountBadge } from "../../ui/CountBadge";
import { IconButton } from "../../ui/IconButton";
import { Menu } from "../../ui/Menu";
import { MenuDivider } from "../../ui/MenuDivider";
import { MenuItem } from "../../ui/MenuItem";
import { ChannelMenuItems } from "./ChannelMenuItems";
import type { ConversationSidebarProps } from "./props";

/** Whose sidebar it is, and everything that can be added to it. */
export function SidebarHeader({
  organizationName,
  userName,
  channelDiscoveryEnabled,
  pendingTeamInvitationCount: pendingCount,
  onCreate,
  onBrowseChannels,
  onCreateDirectMessage,
  onCreateCategory,
  onOpenTeamInvitations,
  onCloseMobile,
}: ConversationSidebarProps) {
  const t = useTranslate();
  const [isMenuOpen, setMenuOpen] = useState(false);
  const addButton = useRef<HTMLButtonElement>(null);
  const pending = pendingCount > 0 ? t(`${pendingCount}개 대기 중`, `${pendingCount} pending`) : undefined;

  return (
    <header className="sidebar-header">
      <div className="sidebar-header-names">
        <h2 title={organizationName}>{organizationName}</h2>
        <p>{userName}</p>
      </div>
      <IconButton
        ref={addButton}
        icon="plus"
        label={[t("추가"), pending].filter(Boolean).join(" · ")}
        title={t("추가")}
        aria-haspopup="menu"
        aria-expanded={isMenuOpen}
        onClick={() => setMenuOpen(!isMenuOpen)}
      >
        <CountBadge count={pendingCount} limit={9} urgent />
      </IconButton>
      {isMenuOpen && (
        <Menu anchor={addButton} align="start" label={t("추가")} onClose={() => setMenuOpen(false)}>
          {channelDiscoveryEnabled && (
            <ChannelMenuItems onCreate={onCreate} onBrowseChannels={onBrowseChannels} />
          )}
          <MenuItem icon="message" label={t("다이렉트 메시지 열기")} onChoose={onCreateDirectMessage} />
          <MenuDivider />
          <MenuItem icon="list-bulleted" label={t("새로운 카테고리 생성")} onChoose={onCreateCategory} />
          <MenuDivider />
          <MenuItem
            icon="person-plus"
            label={t("사용자 초대")}
            detail={t("현재 팀에 사람을 추가하거나 받은 초대를 확인합니다.")}
            badge={pendingCount}
            badgeLabel={pending}
            onChoose={onOpenTeamInvitations}
          />
        </Menu>
      )}
      <IconButton
        className="sidebar-header-close"
        icon="close"
        label={t("채널 목록 닫기")}
        onClick={onCloseMobile}
      />
    </header>
  );
}
