/*
 * Asks for a directory username and password and hands the session request to onSignIn. Failures
 * come back through useAction as one of three messages. The way to a local account and the
 * forgotten-password link appear when the props supply them.
 */
import { useContext, useState } from "react";
import { HttpError } from "../../api/request";
import { createLdapSession } from "../../api/sign-in";
import type { Branding } from "../../contracts/site";
import type { KnownText } from "../../language/texts";
import { useTranslate } from "../../language/useTranslate";
import { Button } from "../../ui/Button";
import { TextField } from "../../ui/TextField";
import { useAction } from "../../ui/useAction";
import { AuthCard } from "./AuthCard";
import { AuthForm } from "./AuthForm";
import { SignInReason } from "./reason";
import { siteHeading } from "./site-heading";

/**
 * Status 401 blames the credentials and 429 the number of attempts. Anything else ends in the last
 * message: a 503 does, and so does an error that is no HttpError, because its status stays
 * undefined.
 */
function describeFailure(error: unknown): KnownText {
  const status = error instanceof HttpError ? error.status : undefined;
  if (status === 401) return "아이디 또는 비밀번호가 올바르지 않습니다.";
  if (status === 429) return "로그인 시도가 너무 많습니다. 잠시 후 다시 시도해 주세요.";
  return "LDAP 로그인 서비스에 연결할 수 없습니다.";
}

import type { SignIn } from "../web-root";

interface LdapSignInScreenProps {
  branding: Branding;
  onSignIn: SignIn;
  /**
   * Left undefined where local accounts are not offered, which also leaves out the button.
   */
  onUseLocal?: (() => void) | undefined;
}

/** Signs in with the company's directory account. */
export function LdapSignInScreen({ branding, onSignIn, onUseLocal }: LdapSignInScreenProps) {
  const t = useTranslate();
  // A reason means that the sign-in has come up over an open team. Somebody may still be typing
  // then, so the username field must not catch the keys.
  const takesFocus = useContext(SignInReason) === undefined;
  const [username, setUsername] = useState("");
  // Spaces count here: a username of blanks alone keeps the button disabled, but a password may
  // consist of them, so it is compared untrimmed.
  const [password, setPassword] = useState("");
  const { run, busy, error } = useAction(async () => {
    await onSignIn(() => createLdapSession(username, password));
  }, describeFailure);

  return (
    <AuthCard
      branding={branding}
      eyebrow={t("사내 계정")}
      heading={siteHeading(branding, t)}
      line={t("회사 LDAP 계정으로 로그인하세요.")}
    >
      <AuthForm
        onSubmit={run}
        error={error && t(error)}
        submitLabel={t("로그인")}
        busyLabel={t("로그인 중…")}
        busy={busy}
        isReady={username.trim() !== "" && password !== ""}
      >
        <TextField
          label={t("아이디")}
          autoComplete="username"
          autoCapitalize="none"
          spellCheck={false}
          autoFocus={takesFocus}
          value={username}
          onChange={setUsername}
        />
        <TextField
          label={t("비밀번호")}
          type="password"
          autoComplete="current-password"
          value={password}
          onChange={setPassword}
        />
      </AuthForm>
      {branding.forgotPasswordLink && (
        <a
          className="auth-card-link"
          href={branding.forgotPasswordLink}
          target="_blank"
          rel="noopener noreferrer"
        >
          {t("비밀번호를 잊으셨나요?")}
        </a>
      )}
      {onUseLocal && (
        <Button kind="quiet" onClick={onUseLocal}>
          {t("로컬 계정으로 로그인")}
        </Button>
      )}
    </AuthCard>
  );
}
