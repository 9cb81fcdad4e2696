import type { RefObject } from "react";
import { useTranslate } from "../../language/useTranslate";
import { getDesktopBridge, hasDesktopServerManager } from "../../lib/desktop";
import { BrandMark } from "../../ui/BrandMark";
import { Menu } from "../../ui/Menu";
import { MenuHeading } from "../../ui/MenuHeading";
import { MenuItem } from "../../ui/MenuItem";
import { Notice } from "../../ui/Notice";
import { useAction } from "../../ui/useAction";
import { openAppDownloads } from "./open-app-downloads";
import type { GlobalHeaderProps } from "./props";

type ProductMenuProps = Pick<
  GlobalHeaderProps,
  "branding" | "organizationName" | "canOpenSystemConsole" | "onOpenSystemConsole" | "onOpenDesktopDownloads"
> & { anchor: RefObject<HTMLElement | null>; onClose: () => void };

/** What there is besides the conversations: the console, other servers, the apps. */
export function ProductMenu({ branding, organizationName, anchor, onClose, ...props }: ProductMenuProps) {
  const t = useTranslate();
  const bridge = getDesktopBridge();

  const manageServers = useAction(
    async () => bridge?.openServerManager?.(),
    () => t("서버 관리 창을 열지 못했습니다. 앱을 다시 시작하거나 최신 버전으로 업데이트하세요."),
    onClose,
  );

  return (
    <Menu id="product-switcher-menu" anchor={anchor} align="start" label={t("제품 메뉴")} onClose={onClose}>
      <MenuHeading>{t("현재 제품")}</MenuHeading>
      <MenuItem
        mark={<BrandMark letters={branding.brandMark} />}
        label={branding.serviceName}
        detail={organizationName}
      />
      {props.canOpenSystemConsole && (
        <>
          <MenuHeading>{t("관리")}</MenuHeading>
          <MenuItem
            icon="settings"
            label={t("시스템 콘솔")}
            detail={t("워크스페이스 관리")}
            onChoose={props.onOpenSystemConsole}
          />
        </>
      )}
      {hasDesktopServerManager(bridge) && (
        <>
          <MenuHeading>{t("데스크톱")}</MenuHeading>
          <MenuItem
            icon="monitor"
            label={t("서버 관리")}
            detail={t("서버 추가 및 전환")}
            keepOpen
            onChoose={() => void manageServers.run()}
          />
          {manageServers.error && <Notice kind="danger">{manageServers.error}</Notice>}
        </>
      )}
      {branding.appDownloadLink && (
        <>
          <MenuHeading>{t("앱")}</MenuHeading>
          <MenuItem
            icon="download"
            label={t("APP 다운로드")}
            detail={t("앱 다운로드 페이지 열기")}
            onChoose={() => openAppDownloads(branding.appDownloadLink, props.onOpenDesktopDownloads)}
          />
        </>
      )}
    </Menu>
  );
}
