/*
 * Draws the list behind the product button: the current product, the console, the desktop app's
 * servers, the app download, and whatever other features place at its end. The link from the menu
 * button is spread onto the menu, and its onClose also serves the server entry. Headings are drawn
 * together with their entries, so a missing entry leaves no empty heading.
 */
import { useCore, useSlice } from "../../core/context";
import { Place } from "../../core/Place";
import { useTranslate } from "../../language/useTranslate";
import { getDesktopBridge } from "../../lib/desktop";
import { openAppDownloads } from "../../shells/desktop/app-downloads/open-downloads";
import { BrandMark } from "../../ui/BrandMark";
import { Callout } from "../../ui/Callout";
import { Menu } from "../../ui/Menu";
import { MenuHeading } from "../../ui/MenuHeading";
import { MenuItem } from "../../ui/MenuItem";
import { useAction } from "../../ui/useAction";
import type { MenuButtonLink } from "../../ui/useMenuButton";
import { useConsoleEntry } from "./console-entry";

/** What there is besides the conversations: the console, other servers, the apps. */
export function ProductMenuList(link: MenuButtonLink) {
  const t = useTranslate();
  const core = useCore();
  // The fields are taken apart after the selection: the selector returns the stored object itself,
  // not a fresh one at every call.
  const { brandMark, serviceName, appDownloadLink } = useSlice(({ site }) => site.branding);
  const teamName = useSlice(({ team }) => team.bootstrap.organization.name);
  // Undefined takes the heading and the entry away together.
  const openConsole = useConsoleEntry();
  return (
    <Menu {...link} id="product-switcher-menu" align="start" label={t("제품 메뉴")}>
      <MenuHeading>{t("현재 제품")}</MenuHeading>
      <MenuItem mark={<BrandMark letters={brandMark} />} label={serviceName} detail={teamName} />
      {openConsole && (
        <>
          <MenuHeading>{t("관리")}</MenuHeading>
          <MenuItem
            icon="settings"
            label={t("시스템 콘솔")}
            detail={t("워크스페이스 관리")}
            onChoose={openConsole}
          />
        </>
      )}
      <ServerEntries onOpened={link.onClose} />
      {appDownloadLink && (
        <>
          <MenuHeading>{t("앱")}</MenuHeading>
          <MenuItem
            icon="download"
            label={t("APP 다운로드")}
            detail={t("앱 다운로드 페이지 열기")}
            onChoose={() => openAppDownloads(core, appDownloadLink)}
          />
        </>
      )}
      <Place name="productMenu" />
    </Menu>
  );
}

/** In the desktop app: the way to the company's other servers. */
function ServerEntries({ onOpened }: { onOpened: () => void }) {
  const t = useTranslate();
  // Asks for the bridge by the one ability needed here, and undefined means that there is nothing
  // to offer.
  const bridge = getDesktopBridge("openServerManager");
  // The entry keeps the menu open when chosen, because a failure is shown in a callout below it,
  // which would vanish with the menu. Closing is left to the action through onOpened.
  const manage = useAction(
    async () => bridge?.openServerManager(),
    () => t("서버 관리 창을 열지 못했습니다. 앱을 다시 시작하거나 최신 버전으로 업데이트하세요."),
    onOpened,
  );
  // Comes after the hooks, since React needs them called in the same order at every drawing. That
  // is why the action above still has to allow for a missing bridge.
  if (bridge === undefined) return null;
  return (
    <>
      <MenuHeading>{t("데스크톱")}</MenuHeading>
      <MenuItem
        icon="monitor"
        label={t("서버 관리")}
        detail={t("서버 추가 및 전환")}
        keepOpen
        onChoose={() => void manage.run()}
      />
      {manage.error && <Callout kind="danger">{manage.error}</Callout>}
    </>
  );
}
