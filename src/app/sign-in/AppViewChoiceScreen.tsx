/*
 * Offers the desktop app, this browser or a download, and remembers the choice if asked to.
 * Opening the app goes through `useDesktopLaunch`, whose `state` changes the link's label while it
 * tries and brings up the install hint once it reads "fallback". The browser button only reports
 * to the parent, along with the state of the checkbox. Both download buttons share `openDownload`,
 * which either shows the dialog on this page or leaves for another address.
 */
import "./AppViewChoiceScreen.css";
import { type MouseEvent, Suspense, useEffect, useState } from "react";
import { buildBrandImageUrl } from "../../api/site";
import type { Branding } from "../../contracts/site";
import { MarkdownMessageWithFallback } from "../../conversation/markdown/MarkdownMessageWithFallback";
import { withEnglish } from "../../language/english-tables";
import { useLanguage, useTranslate } from "../../language/useTranslate";
import { getAppStoreLink } from "../../lib/app-store-link";
import { lazyScreen } from "../../lib/lazy";
import { isDownloadsPageUrl, isDownloadsPath } from "../../lib/public-pages";
import { Button } from "../../ui/Button";
import { PublicPage } from "./PublicPage";
import { buildDesktopOpenLink, useDesktopLaunch } from "./useDesktopLaunch";
import { WelcomeCard } from "./WelcomeCard";

/**
 * The dialog takes its English from the workspace's table, not from the one that came with this
 * screen, so both are fetched when it is first shown.
 */
const DesktopDownloadsDialog = lazyScreen(
  () =>
    withEnglish(
      import("../../shells/desktop/app-downloads/DesktopDownloadsDialog"),
      () => import("../../workspace/chat-english"),
    ),
  (module) => module.DesktopDownloadsDialog,
);

interface AppViewChoiceScreenProps {
  branding: Branding;
  autoLaunchDesktop: boolean;
  onContinueInBrowser: (remember: boolean) => void;
  onRememberDesktop: () => void;
}

/** Asks whether to go on in the desktop app or in this browser. */
export function AppViewChoiceScreen({
  branding,
  autoLaunchDesktop,
  onContinueInBrowser,
  onRememberDesktop,
}: AppViewChoiceScreenProps) {
  const t = useTranslate();
  const language = useLanguage();
  const [remember, setRemember] = useState(autoLaunchDesktop);
  // The path is read once, on mounting: whoever arrives at the downloads address finds the dialog
  // open already.
  const [showsDownloads, setShowsDownloads] = useState(() => isDownloadsPath(location.pathname));
  const { state, launch } = useDesktopLaunch();
  useEffect(() => {
    // The effect depends on `launch`, so that function has to keep its identity between renders,
    // or the app would be launched again.
    if (autoLaunchDesktop) launch();
  }, [autoLaunchDesktop, launch]);

  const image = branding.customBrandingEnabled ? buildBrandImageUrl(branding) : null;
  const storeLink = getAppStoreLink(branding);
  const downloadLink = storeLink || branding.appDownloadLink;
  // A store link wins over the site's own link and is always followed. Without one, an empty
  // `appDownloadLink` or one that leads to this site's downloads page opens the dialog, and any
  // other address is visited.
  const opensDialog =
    storeLink === "" && (downloadLink === "" || isDownloadsPageUrl(downloadLink, location.origin));

  function openDownload() {
    if (opensDialog) setShowsDownloads(true);
    else location.assign(downloadLink);
  }

  function openDesktop(event: MouseEvent) {
    // Keeps the browser from following the `href` as well, as `launch` does the opening. The link
    // still carries a real address for whoever copies it or opens it from a menu.
    event.preventDefault();
    // The choice is handed on before the launch. With the box unticked nothing is reported, so
    // this click does not undo an earlier choice.
    if (remember) onRememberDesktop();
    launch();
  }

  function closeDownloads() {
    setShowsDownloads(false);
    // Otherwise a reload would find the downloads path again and reopen the dialog. Replacing the
    // entry also keeps the back button from returning to it.
    if (isDownloadsPath(location.pathname)) history.replaceState(null, "", "/");
  }

  // The heading is written out for each language because the name of the service stands at the end
  // in English and at the start in Korean, which a plain text for `t` could not mark as strong.
  // The `Suspense` around the dialog has no fallback, so the page stays as it is while the chunk
  // loads.
  return (
    <PublicPage branding={branding} image={image}>
      <WelcomeCard className="app-view-choice-screen">
        <section>
          <h1>
            {language === "en" ? (
              <>
                Where would you like to open <strong>{branding.serviceName}?</strong>
              </>
            ) : (
              <>
                <strong>{branding.serviceName}</strong> 어디에서 열까요?
              </>
            )}
          </h1>
          <p className="app-view-choice-screen-line">
            {t("데스크톱 앱에서 열거나 이 웹 브라우저에서 계속할 수 있습니다.")}
          </p>
          <div className="app-view-choice-screen-ways">
            <a
              className="button button-primary"
              href={buildDesktopOpenLink(location.href)}
              aria-busy={state === "trying"}
              onClick={openDesktop}
            >
              {t(state === "trying" ? "데스크톱 앱을 여는 중…" : "데스크톱 앱에서 열기")}
            </a>
            <Button onClick={() => onContinueInBrowser(remember)}>{t("브라우저에서 보기")}</Button>
          </div>
          <label className="app-view-choice-screen-remember">
            <input
              type="checkbox"
              checked={remember}
              onChange={(event) => setRemember(event.target.checked)}
            />
            {t("선택 기억하기")}
          </label>
          {state === "fallback" && (
            <div className="app-view-choice-screen-fallback" role="status">
              <strong>{t("데스크톱 앱이 열리지 않았나요?")}</strong>
              <p>{t("앱을 설치한 뒤 다시 시도할 수 있습니다.")}</p>
              <Button small onClick={openDownload}>
                {t("설치 파일 선택")}
              </Button>
            </div>
          )}
          <p className="app-view-choice-screen-download">
            {t("앱이 설치되어 있지 않나요?")}{" "}
            <button type="button" onClick={openDownload}>
              {t("지금 앱 다운로드")}
            </button>
          </p>
          {branding.customBrandingEnabled && branding.brandText !== "" && (
            <MarkdownMessageWithFallback text={branding.brandText} showImagePreviews={false} />
          )}
        </section>
      </WelcomeCard>
      <Suspense>{showsDownloads && <DesktopDownloadsDialog onClose={closeDownloads} />}</Suspense>
    </PublicPage>
  );
}
