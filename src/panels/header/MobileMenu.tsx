/*
 * Draws the full-screen menu that phones use in place of the wide header. It gathers its data from
 * the store and two hooks, then lists entries from top to bottom: the open conversation, personal
 * entries, the account, help, and last the ones that sign out or leave. Groups that depend on
 * something, such as an open conversation, a console or a download link, are left out when it is
 * missing. The dialog and the list share one close function. The conversation entries get onSearch
 * passed through unchanged.
 */
import "./MobileMenu.css";
import type { RefObject } from "react";
import { useMobileConversation } from "../../conversation/header/useMobileConversation";
import { useCore, useSlice } from "../../core/context";
import { useDialogClose } from "../../core/navigation/DialogLayer";
import { openPage } from "../../core/navigation/navigate";
import { Place } from "../../core/Place";
import { signOut } from "../../core/team/sign-out";
import { useTranslate } from "../../language/useTranslate";
import { getAppStoreLink } from "../../lib/app-store-link";
import { buildSettingsPath } from "../../lib/routes";
import { openAppDownloads } from "../../shells/desktop/app-downloads/open-downloads";
import { BrandMark } from "../../ui/BrandMark";
import { CloseMenu } from "../../ui/close-menu";
import { MenuHeading } from "../../ui/MenuHeading";
import { MenuItem } from "../../ui/MenuItem";
import { MenuList } from "../../ui/MenuList";
import { ModalDialog } from "../../ui/ModalDialog";
import { leaveChannel } from "../channels/channels";
import { closeDirectMessage } from "../direct-messages/close-direct-message";
import { openProfilePopover } from "../profile/open-profile";
import { useConsoleEntry } from "./console-entry";
import { HelpEntries } from "./HelpEntries";
import { MobileConversationEntries } from "./MobileConversationEntries";

interface MobileMenuProps {
  /** The button that opened it, beside which the profile opens: the entry itself goes with the menu. */
  anchor: RefObject<HTMLElement | null>;
  /** Opens the search's field in the bar. */
  onSearch: () => void;
}

/** Everything that the wide header, its menus and the conversation's header offer, on one page for phones. */
export function MobileMenu({ anchor, onSearch }: MobileMenuProps) {
  const t = useTranslate();
  const core = useCore();
  // Goes both to the dialog, for its own closing, and to CloseMenu around the list. The handlers
  // written below do not call it themselves.
  const close = useDialogClose();
  // Selects the whole branding object as it stands in the store, so the selector builds nothing
  // new on a store update.
  const branding = useSlice(({ site }) => site.branding);
  const teamName = useSlice(({ team }) => team.bootstrap.organization.name);
  // Without an open conversation this is falsy: the first group goes, and so do both leaving
  // entries at the end, which compare its kind through optional chaining.
  const conversation = useMobileConversation();
  // Undefined when the person may not enter or no console exists, and it then hides the entry;
  // otherwise it is the entry's handler as it is.
  const openConsole = useConsoleEntry();
  // The store's link for this site wins; if that is empty, the general download link takes its
  // place. If both are empty, the entry is not drawn.
  const downloadLink = getAppStoreLink(branding) || branding.appDownloadLink;

  // At most one leaving entry shows, as the kind is either direct or channel: the first closes the
  // direct message, the second leaves the channel.
  return (
    <ModalDialog
      id="mobile-global-menu"
      titleId="mobile-global-menu-title"
      size="screen"
      mark={<BrandMark letters={branding.brandMark} />}
      title={branding.serviceName}
      description={teamName}
      onClose={close}
    >
      <CloseMenu value={close}>
        <MenuList label={branding.serviceName}>
          {conversation && <MobileConversationEntries conversation={conversation} onSearch={onSearch} />}

          <MenuHeading>{t("개인")}</MenuHeading>
          <Place name="mobileMenu" />

          <MenuHeading>{t("계정")}</MenuHeading>
          <MenuItem
            icon="user"
            label={t("내 프로필")}
            onChoose={() => {
              // The ref may be null if the button is not mounted, and the profile needs an element
              // to stand beside; in that case nothing opens.
              if (anchor.current) openProfilePopover(core, core.userId, anchor.current);
            }}
          />
          <MenuItem
            icon="settings"
            label={t("설정")}
            onChoose={() => openPage(core, buildSettingsPath("appearance"))}
          />
          {openConsole && (
            <MenuItem
              icon="shield"
              label={t("시스템 콘솔")}
              detail={t("워크스페이스 관리")}
              onChoose={openConsole}
            />
          )}

          <MenuHeading>{t("도움말")}</MenuHeading>
          <HelpEntries />
          {downloadLink && (
            <MenuItem
              icon="download"
              label={t("APP 다운로드")}
              onChoose={() => openAppDownloads(core, downloadLink)}
            />
          )}

          <MenuHeading>{t("로그아웃")}</MenuHeading>
          <MenuItem icon="back" label={t("로그아웃")} danger onChoose={() => void signOut(core)} />
          {conversation?.kind === "direct" && (
            <MenuItem
              icon="close"
              label={t("대화 닫기")}
              danger
              onChoose={() => void closeDirectMessage(core)}
            />
          )}
          {conversation?.kind === "channel" && (
            <MenuItem icon="close" label={t("채널 나가기")} danger onChoose={() => void leaveChannel(core)} />
          )}
        </MenuList>
      </CloseMenu>
    </ModalDialog>
  );
}
