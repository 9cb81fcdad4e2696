/*
 * Offers single sign-on as the main way in, with a local account as a second one, and tells why
 * the last try failed. The failure arrives as the `loginError` query parameter, is matched to a
 * known text and then translated. Over an open team the main button tries a separate tab first and
 * takes no focus; otherwise this page itself goes to the sign-on.
 */
import type { Branding } from "../../contracts/site";
import type { KnownText } from "../../language/texts";
import { useTranslate } from "../../language/useTranslate";
import { Button } from "../../ui/Button";
import { Callout } from "../../ui/Callout";
import { AuthCard } from "./AuthCard";
import { signOnBeside, startSignOn } from "./single-sign-on";
import { siteHeading } from "./site-heading";

const loginErrors: Readonly<Record<string, KnownText>> = {
  access_denied: "Pellora 접근 권한(pellora 역할)이 없습니다. LDAP 관리자에게 권한을 요청하세요.",
  sso_unavailable: "SSO 또는 LDAP 역할 조회 서비스에 연결할 수 없습니다.",
};

function readLoginError(): KnownText | undefined {
  const code = new URLSearchParams(location.search).get("loginError");
  if (!code) return undefined;
  // The code comes from the address, so only the table's own keys count: `toString` would
  // otherwise find an inherited function instead of a text. An unknown code gets the general
  // message.
  return Object.hasOwn(loginErrors, code)
    ? loginErrors[code]
    : "SSO 로그인을 완료하지 못했습니다. 다시 시도해 주세요.";
}

interface SsoSignInScreenProps {
  branding: Branding;
  /** An open team waits behind it. */
  isOverTeam: boolean;
  /**
   * Left undefined, the button for local accounts is not drawn.
   */
  onUseLocal?: (() => void) | undefined;
}

/** Hands over to the company's single sign-on, which leads back to this page. */
export function SsoSignInScreen({ branding, isOverTeam, onUseLocal }: SsoSignInScreenProps) {
  const t = useTranslate();
  const error = readLoginError();
  return (
    <AuthCard
      branding={branding}
      eyebrow={t("사내 통합 인증")}
      heading={siteHeading(branding, t)}
      line={t("회사 SSO 계정으로 안전하게 로그인하세요.")}
    >
      {error && <Callout kind="danger">{t(error)}</Callout>}
      {/* Over a team somebody may be typing. */}
      <Button kind="primary" autoFocus={!isOverTeam} onClick={isOverTeam ? signOnBeside : startSignOn}>
        {t("SSO로 로그인")}
      </Button>
      {onUseLocal && (
        <Button kind="quiet" onClick={onUseLocal}>
          {t("로컬 계정으로 로그인")}
        </Button>
      )}
    </AuthCard>
  );
}
