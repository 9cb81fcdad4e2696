/*
 * Holds two modes in one screen: signing in with email and password, and asking for a sign-up link
 * by email alone. The flag signsUp picks the wording, the fields, the request and the failure text
 * together. After a link is requested, a status line takes the form's place until the mode is
 * switched.
 */
import { useState } from "react";
import { createLocalSession, createRegistrationRequest } from "../../api/sign-in";
import type { Branding } from "../../contracts/site";
import { useTranslate } from "../../language/useTranslate";
import { Button } from "../../ui/Button";
import { TextField } from "../../ui/TextField";
import { useAction } from "../../ui/useAction";
import type { SignIn } from "../web-root";
import { AuthCard } from "./AuthCard";
import { AuthForm } from "./AuthForm";
import { describeFailure } from "./describe-failure";
import { siteHeading } from "./site-heading";

interface LocalSignInScreenProps {
  branding: Branding;
  /**
   * When false, the button that switches modes is missing, and signsUp can then never become true.
   */
  allowSignup: boolean;
  onBack: () => void;
  onSignIn: SignIn;
}

/** Comes in the place of the form that had the focus: whoever listens hears it, and goes on from there. */
const takeFocus = (line: HTMLElement | null) => line?.focus();

/** Signs in with an account of this server alone, or asks for the link that creates one. */
export function LocalSignInScreen({ branding, allowSignup, onBack, onSignIn }: LocalSignInScreenProps) {
  const t = useTranslate();
  const [signsUp, setSignsUp] = useState(false);
  const [isLinkSent, setLinkSent] = useState(false);
  const [email, setEmail] = useState("");
  const [password, setPassword] = useState("");

  const { run, busy, error, setError } = useAction(
    async () => {
      // Asking for a link opens no session, so this branch stays clear of onSignIn and returns
      // before it.
      if (signsUp) {
        await createRegistrationRequest(email);
        setLinkSent(true);
        return;
      }
      // The request goes over as a function, so onSignIn decides when it starts.
      await onSignIn(() => createLocalSession(email, password));
    },
    (failure) =>
      describeFailure(
        failure,
        signsUp
          ? "가입 확인 메일을 보내지 못했습니다. 관리자에게 문의해 주세요."
          : "이메일 또는 비밀번호가 올바르지 않습니다.",
      ),
  );

  // The sent notice and the error belong to the mode that is being left, so both are cleared.
  // Email and password stay, and an address typed for one mode is still there in the other. The
  // button is disabled while a request runs, so signsUp cannot change under it and the failure
  // text fits the request that was made.
  function switchMode() {
    setSignsUp(!signsUp);
    setLinkSent(false);
    setError(undefined);
  }

  // The submit text is also the key of AuthForm. It has to differ between the modes, or the form
  // would not be mounted anew and its first field would not take the focus.
  const words = signsUp
    ? {
        eyebrow: t("로컬 계정 가입"),
        heading: t("계정 만들기"),
        line: t("이메일 소유 확인 후 온보딩 공간에서 시작합니다."),
        submit: t("가입 링크 받기"),
        otherMode: t("이미 계정이 있습니다"),
      }
    : {
        eyebrow: t("로컬 계정"),
        heading: siteHeading(branding, t),
        line: t("등록한 이메일과 비밀번호로 로그인하세요."),
        submit: t("로그인"),
        otherMode: t("계정 만들기"),
      };

  return (
    <AuthCard branding={branding} eyebrow={words.eyebrow} heading={words.heading} line={words.line}>
      {isLinkSent ? (
        <p ref={takeFocus} className="auth-card-status" role="status" tabIndex={-1}>
          {t("계정이 없는 주소라면 가입 링크를 보냈습니다. 메일함을 확인하세요.")}
        </p>
      ) : (
        <AuthForm
          // Its first field takes the focus each time.
          key={words.submit}
          onSubmit={run}
          error={error && t(error)}
          submitLabel={words.submit}
          busyLabel={t("처리 중…")}
          busy={busy}
          isReady={email.trim() !== "" && (signsUp || password !== "")}
        >
          <TextField
            label={t("이메일")}
            type="email"
            autoComplete="username"
            autoFocus
            value={email}
            onChange={setEmail}
          />
          {!signsUp && (
            <TextField
              label={t("비밀번호")}
              type="password"
              autoComplete="current-password"
              value={password}
              onChange={setPassword}
            />
          )}
        </AuthForm>
      )}
      {allowSignup && (
        <Button kind="quiet" disabled={busy} onClick={switchMode}>
          {words.otherMode}
        </Button>
      )}
      <Button kind="quiet" onClick={onBack}>
        {t("사내 계정으로 돌아가기")}
      </Button>
    </AuthCard>
  );
}
