/*
 * Renders one of three cards for a server: a notice where mobile sign-in is off, the session's
 * status with a sign-out button, or the sign-in form. The form offers company and local accounts,
 * and the server's authentication mode decides whether the company choice goes through the browser
 * or a password. What is typed is held here and handed down to the password form, while sessions
 * and failures arrive through the shared state.
 */
import { useState } from "react";
import type { AuthMode } from "../../../contracts/site";
import { useTranslate } from "../../../language/useTranslate";
import type { RegisteredServer } from "../../../lib/native-plugins";
import { Button } from "../../../ui/Button";
import { Loading } from "../../../ui/Loading";
import { ToggleButtons } from "../../../ui/ToggleButtons";
import { useMobileCore, useMobileState } from "../context";
import { MobileCard } from "../MobileCard";
import { getSession } from "../mobile-core";
import { BrowserSignIn } from "./BrowserSignIn";
import { PasswordSignIn } from "./PasswordSignIn";
import { SessionStatus } from "./SessionStatus";
import { type Credentials, signOut } from "./session";

/**
 * A Record over AuthMode needs an entry for each mode, so a new mode does not compile until it is
 * decided here. The entry concerns company accounts only; a local account takes the password form
 * even with oidc.
 */
const usesBrowserIn: Record<AuthMode, boolean> = { development: false, ldap: false, oidc: true };

const noCredentials: Credentials = { isLocal: false, username: "", password: "" };

/** The way in to the active server, and out of it. */
export function SignInCard({ server }: { server: RegisteredServer }) {
  const t = useTranslate();
  const app = useMobileCore();
  const session = useMobileState(getSession);
  const authBusy = useMobileState(({ authRuns }) => authRuns > 0);
  const isInvited = useMobileState((state) => state.invitation !== undefined);
  const isPending = useMobileState((state) => state.browserSignInServerId !== undefined);
  const [credentials, setCredentials] = useState(noCredentials);
  const usesBrowser = usesBrowserIn[server.authenticationMode];

  // Asked before the session, so a server without mobile sign-in shows this notice even if a
  // session is present.
  if (!server.features.mobileTokenAuth) {
    return (
      <MobileCard eyebrow={t("서버 identity 확인 완료")} title={server.displayName}>
        <p>{t("이 서버 관리자가 모바일 로그인을 아직 활성화하지 않았습니다.")}</p>
      </MobileCard>
    );
  }
  if (session?.authenticated) {
    return (
      <MobileCard eyebrow={t("보안 로그인")} title={server.displayName}>
        <SessionStatus server={server} />
        <Button disabled={authBusy} onClick={() => void signOut(app, server)}>
          {t("로그아웃")}
        </Button>
      </MobileCard>
    );
  }
  // Reached with a signed-out session or with none. Without one, the form waits behind the loading
  // text only while a request runs; once a read has failed, authBusy drops and the form appears.
  return (
    <MobileCard
      key={server.serverId}
      eyebrow={t("보안 로그인")}
      title={server.displayName}
      isNextStep={!isInvited}
    >
      <ToggleButtons
        label={t("로그인 방식")}
        choices={[
          { value: "company", label: t(usesBrowser ? "회사 SSO 로그인" : "회사 계정 로그인") },
          { value: "local", label: t("로컬 계정 로그인") },
        ]}
        value={credentials.isLocal ? "local" : "company"}
        disabled={authBusy || isPending}
        onChange={(method) => {
          // Starts from noCredentials, so a name and password typed for one kind of account are
          // not carried over to the other.
          setCredentials({ ...noCredentials, isLocal: method === "local" });
          app.patch({ errorMessage: undefined });
        }}
      />
      {authBusy && session === undefined ? (
        <Loading text={t("보안 세션을 확인하는 중…")} />
      ) : usesBrowser && !credentials.isLocal ? (
        <BrowserSignIn server={server} />
      ) : (
        <PasswordSignIn server={server} credentials={credentials} onChange={setCredentials} />
      )}
    </MobileCard>
  );
}
