import { useEffect, useState } from "react";
import { checkPasswordResetToken, resetLocalPassword } from "../../api/session";
import type { Branding } from "../../contracts/site";
import { translate } from "../../language/translate";
import { ActionButton } from "../../ui/ActionButton";
import { Button } from "../../ui/Button";
import { useAction } from "../../ui/useAction";
import { usePublicLanguage } from "../usePublicLanguage";
import { AuthCard } from "./AuthCard";
import { AuthForm } from "./AuthForm";
import { isPasswordReady, NewPasswordFields, noPassword } from "./NewPasswordFields";
import { useLinkToken } from "./useLinkToken";

/** Sets a new password by the link that was sent to the account's address. */
export function PasswordResetScreen({ branding }: { branding: Branding }) {
  const language = usePublicLanguage();
  const t = (text: string) => translate(language, text);
  const token = useLinkToken();
  const [step, setStep] = useState<"checking" | "form" | "invalid" | "done">("checking");
  const [newPassword, setNewPassword] = useState(noPassword);
  const { run, busy, error, setError } = useAction(
    async () => {
      try {
        await resetLocalPassword(token, newPassword.password);
      } catch (failure) {
        setStep("invalid");
        throw failure;
      }
      history.replaceState(null, "", "/password-reset");
      setStep("done");
    },
    () => "비밀번호를 변경하지 못했습니다. 링크가 만료되었는지 확인해 주세요.",
  );

  useEffect(() => {
    let left = false;
    const proceed = (valid: boolean) => {
      if (!left) setStep(valid ? "form" : "invalid");
    };
    setStep("checking");
    setError(undefined);
    checkPasswordResetToken(token).then(
      ({ valid }) => proceed(valid),
      () => proceed(false),
    );
    return () => {
      left = true;
    };
  }, [token, setError]);

  return (
    <AuthCard branding={branding} eyebrow={t("로컬 계정 보안")} heading={t("비밀번호 재설정")}>
      {step === "checking" && (
        <p className="auth-card-status" role="status">
          {t("재설정 링크를 확인하는 중…")}
        </p>
      )}
      {step === "invalid" && (
        <p className="auth-alert" role="alert">
          {t(error ?? "재설정 링크가 올바르지 않거나 만료되었습니다.")}
        </p>
      )}
      {step === "form" && (
        <AuthForm
          onSubmit={run}
          error={undefined}
          action={
            <ActionButton
              type="submit"
              kind="primary"
              busy={busy}
              busyLabel={t("변경 중…")}
              disabled={!isPasswordReady(newPassword)}
            >
              {t("비밀번호 변경")}
            </ActionButton>
          }
        >
          <NewPasswordFields label="새 비밀번호" autoFocus value={newPassword} onChange={setNewPassword} />
        </AuthForm>
      )}
      {step === "done" && (
        <>
          <p className="auth-card-status" role="status">
            {t("비밀번호를 변경했습니다. 모든 기존 로그인은 종료되었습니다.")}
          </p>
          <Button kind="primary" onClick={() => location.assign("/")}>
            {t("로그인하기")}
          </Button>
        </>
      )}
    </AuthCard>
  );
}
