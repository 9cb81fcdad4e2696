import { translateMessage } from "../../../language/translate";
import { useLanguage, useTranslate } from "../../../language/useTranslate";
import "./SettingsView.css";
import { useRef } from "react";
import { buildLicensesUrl } from "../../../lib/public-pages";
import { BrandMark } from "../../../ui/BrandMark";
import { Callout } from "../../../ui/Callout";
import { IconButton } from "../../../ui/IconButton";
import { WelcomeGround } from "../../../ui/WelcomeGround";
import { useMobileCore, useMobileState } from "../context";
import { getActiveServer, getSession } from "../mobile-core";
import { PushStatus } from "../push/PushStatus";
import { PushTargetCard } from "../push/PushTargetCard";
import { DiscoveryCard } from "../servers/DiscoveryCard";
import { InvitationCard } from "../servers/InvitationCard";
import { ServerAddressForm } from "../servers/ServerAddressForm";
import { ServerList } from "../servers/ServerList";
import { SignInCard } from "../sign-in/SignInCard";
import { UpdateCard } from "../updates/UpdateCard";

/** Where the person chooses a server and signs in to it. */
export function SettingsView() {
  const t = useTranslate();
  const language = useLanguage();
  const addressField = useRef<HTMLInputElement>(null);
  const errorMessage = useMobileState((state) => state.errorMessage);
  const discovery = useMobileState((state) => state.discovery);
  const server = useMobileState(getActiveServer);
  const isSignedIn = useMobileState((state) => getSession(state)?.authenticated === true);
  const isNew = server === undefined && discovery === undefined;
  const isBusy = useMobileState(
    ({ registryBusy, registryLoading, authRuns, accountLoading }) =>
      registryBusy || registryLoading || authRuns > 0 || accountLoading,
  );

  function focusAddress() {
    requestAnimationFrame(() => {
      addressField.current?.scrollIntoView({ behavior: "smooth", block: "center" });
      addressField.current?.focus({ preventScroll: true });
    });
  }

  return (
    <>
      <SettingsHeader serverName={isSignedIn ? server?.displayName : undefined} />
      <main className="mobile-settings" aria-busy={isBusy}>
        <header className="mobile-settings-introduction">
          <small>{t("서버 설정")}</small>
          <h2>{t(isSignedIn ? "앱과 연결된 서버를 관리하세요" : "Pellora 서버를 추가하세요")}</h2>
          <p>
            {t(
              isSignedIn
                ? "서버 전환, 업데이트와 로그인 세션을 이 화면에서 관리합니다."
                : "회사에서 안내받은 HTTPS 주소를 입력하면 앱이 서버 identity와 호환성을 확인합니다.",
            )}
          </p>
        </header>
        <div className="mobile-settings-news">
          {errorMessage && <Callout kind="danger">{translateMessage(language, errorMessage)}</Callout>}
          <PushStatus />
        </div>
        <PushTargetCard />
        <UpdateCard />
        <InvitationCard onUse={focusAddress} />
        <ServerAddressForm field={addressField} />
        {discovery && <DiscoveryCard key={discovery.discoveryId} discovery={discovery} />}
        <ServerList />
        {server && <SignInCard key={server.serverId} server={server} />}
        <a className="mobile-settings-licenses" href={buildLicensesUrl(location)}>
          {t("라이선스 및 오픈소스 고지")}
        </a>
      </main>
      {isNew && <WelcomeGround />}
    </>
  );
}

/** `serverName` is given to who is signed in there, and so has conversations to go back to. */
function SettingsHeader({ serverName }: { serverName: string | undefined }) {
  const t = useTranslate();
  const app = useMobileCore();
  return (
    <header className="mobile-settings-header">
      {serverName === undefined ? (
        <BrandMark letters="P" />
      ) : (
        <IconButton
          icon="back"
          label={t("대화로 돌아가기")}
          onClick={() => app.patch({ settingsOpen: false })}
        />
      )}
      <div>
        <h1>{serverName === undefined ? "Pellora" : t("앱 및 서버 설정")}</h1>
        <p>{serverName ?? t("안전한 서버 연결")}</p>
      </div>
    </header>
  );
}
