import "./MobileMenu.css";
import { Place } from "../../core/Place";
import { useTranslate } from "../../language/useTranslate";
import { getAppStoreLink } from "../../lib/app-store-link";
import { BrandMark } from "../../ui/BrandMark";
import { CloseMenu } from "../../ui/close-menu";
import { MenuHeading } from "../../ui/MenuHeading";
import { MenuItem } from "../../ui/MenuItem";
import { MenuList } from "../../ui/MenuList";
import { ModalDialog } from "../../ui/ModalDialog";
import { HelpEntries } from "./HelpEntries";
import { MobileConversationEntries } from "./MobileConversationEntries";
import { openAppDownloads } from "./open-app-downloads";
import type { GlobalHeaderProps } from "./props";

interface MobileMenuProps extends Omit<GlobalHeaderProps, "onOpenProfile"> {
  onOpenProfile: () => void;
  onClose: () => void;
}

/** Everything that the wide header, its menus and the conversation's header offer, on one page for phones. */
export function MobileMenu({ onClose, ...props }: MobileMenuProps) {
  const t = useTranslate();
  const { branding, mobileConversation: conversation } = props;
  const downloadLink = getAppStoreLink(branding) || branding.appDownloadLink;

  return (
    <ModalDialog
      id="mobile-global-menu"
      titleId="mobile-global-menu-title"
      size="screen"
      mark={<BrandMark letters={branding.brandMark} />}
      title={branding.serviceName}
      description={props.organizationName}
      onClose={onClose}
    >
      <CloseMenu value={onClose}>
        <MenuList label={branding.serviceName}>
          {conversation && <MobileConversationEntries {...props} conversation={conversation} />}

          <MenuHeading>{t("개인")}</MenuHeading>
          <Place name="mobileMenu" />
          <MenuItem
            icon="bookmark"
            filled={props.savedMessagesOpen}
            label={t("나중에 보기")}
            onChoose={props.onToggleSavedMessages}
          />
          <MenuItem
            icon="bell"
            label={t("알림")}
            badge={props.unreadCount}
            onChoose={props.onToggleNotifications}
          />

          <MenuHeading>{t("계정")}</MenuHeading>
          <MenuItem icon="user" label={t("내 프로필")} onChoose={props.onOpenProfile} />
          <MenuItem icon="settings" label={t("설정")} onChoose={props.onOpenSettings} />
          {props.canOpenSystemConsole && (
            <MenuItem
              icon="shield"
              label={t("시스템 콘솔")}
              detail={t("워크스페이스 관리")}
              onChoose={props.onOpenSystemConsole}
            />
          )}

          <MenuHeading>{t("도움말")}</MenuHeading>
          <HelpEntries {...props} />
          {downloadLink && (
            <MenuItem
              icon="download"
              label={t("APP 다운로드")}
              onChoose={() => openAppDownloads(downloadLink, props.onOpenDesktopDownloads)}
            />
          )}

          <MenuHeading>{t("로그아웃")}</MenuHeading>
          <MenuItem icon="back" label={t("로그아웃")} danger onChoose={props.onLogout} />
          {conversation && (
            <MenuItem
              icon="close"
              label={conversation.kind === "direct" ? t("대화 닫기") : t("채널 나가기")}
              danger
              onChoose={props.onLeaveMobileConversation}
            />
          )}
        </MenuList>
      </CloseMenu>
    </ModalDialog>
  );
}
