/*
 * Offers a fixed choice of test users and opens a development session for the chosen one. The
 * choice lives in this screen's state, and submitting runs it through useAction, which supplies
 * the busy flag and the error that AuthForm shows.
 */
import { useState } from "react";
import { createDevSession } from "../../api/sign-in";
import type { Branding } from "../../contracts/site";
import { useTranslate } from "../../language/useTranslate";
import { SelectField } from "../../ui/SelectField";
import { useAction } from "../../ui/useAction";
import { AuthCard } from "./AuthCard";
import { AuthForm } from "./AuthForm";

/**
 * The first entry is the one selected at the start, so the list must not be empty.
 */
const accounts = [
  { value: "user-seoyeon", label: "김서연" },
  { value: "user-minjun", label: "박민준" },
] as const;

import type { SignIn } from "../web-root";

interface DevSignInScreenProps {
  branding: Branding;
  onSignIn: SignIn;
}

/** Signs in without a password, on a server that runs for development only. */
export function DevSignInScreen({ branding, onSignIn }: DevSignInScreenProps) {
  const t = useTranslate();
  // The explicit string type is needed: from the constant list the state would take the first
  // account's literal type and accept no other.
  const [userId, setUserId] = useState<string>(accounts[0].value);
  const { run, busy, error } = useAction(
    () => onSignIn(() => createDevSession(userId)),
    () => "개발 세션을 시작하지 못했습니다. API 상태를 확인해 주세요.",
  );
  // Serves as both the idle and the busy label.
  const begin = t(`${branding.serviceName} 시작하기`, `Start ${branding.serviceName}`);

  return (
    <AuthCard
      branding={branding}
      eyebrow={t("첫 수직 기능")}
      heading={
        branding.siteDescription ||
        t(`${branding.serviceName} 개발 로그인`, `${branding.serviceName} development sign-in`)
      }
      line={t("회사 OIDC가 연결되기 전까지만 사용하는 로컬 전용 세션입니다.")}
    >
      <AuthForm
        onSubmit={run}
        error={error && t(error)}
        submitLabel={begin}
        busyLabel={begin}
        busy={busy}
        isReady
      >
        <SelectField label={t("테스트 사용자")} options={accounts} value={userId} onChange={setUserId} />
      </AuthForm>
    </AuthCard>
  );
}
