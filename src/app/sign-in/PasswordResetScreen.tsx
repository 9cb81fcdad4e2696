import { useState } from "react";
import { checkPasswordResetToken, resetLocalPassword } from "../../api/sign-in";
import type { Branding } from "../../contracts/site";
import { useTranslate } from "../../language/useTranslate";
import { Button } from "../../ui/Button";
import { Callout } from "../../ui/Callout";
import { useAction } from "../../ui/useAction";
import { useAnswer } from "../../ui/useAnswer";
import { AuthCard } from "./AuthCard";
import { AuthForm } from "./AuthForm";
import { isPasswordReady, NewPasswordFields, noPassword } from "./NewPasswordFields";
import { useLinkToken } from "./useLinkToken";

/** Sets a new password by the link that was sent to the account's address. */
export function PasswordResetScreen({ branding }: { branding: Branding }) {
  const token = useLinkToken();
  return <PasswordReset key={token} token={token} branding={branding} />;
}

function PasswordReset({ token, branding }: { token: string; branding: Branding }) {
  const t = useTranslate();
  const { answer: link, isPending } = useAnswer(token, () => checkPasswordResetToken(token));
  const [newPassword, setNewPassword] = useState(noPassword);
  const [isDone, setDone] = useState(false);
  const { run, busy, error } = useAction(
    async () => {
      await resetLocalPassword(token, newPassword.password);
      history.replaceState(null, "", "/password-reset");
      setDone(true);
    },
    () => "비밀번호를 변경하지 못했습니다. 링크가 만료되었는지 확인해 주세요.",
  );
  const isUsable = link?.valid === true && error === undefined;

  return (
    <AuthCard branding={branding} eyebrow={t("로컬 계정 보안")} heading={t("비밀번호 재설정")}>
      {isPending && (
        <p className="auth-card-status" role="status">
          {t("재설정 링크를 확인하는 중…")}
        </p>
      )}
      {!isPending && !isUsable && (
        <Callout kind="danger">{t(error ?? "재설정 링크가 올바르지 않거나 만료되었습니다.")}</Callout>
      )}
      {isUsable && !isDone && (
        <AuthForm
          onSubmit={run}
          error={undefined}
          submitLabel={t("비밀번호 변경")}
          busyLabel={t("변경 중…")}
          busy={busy}
          isReady={isPasswordReady(newPassword)}
        >
          <NewPasswordFields label="새 비밀번호" autoFocus value={newPassword} onChange={setNewPassword} />
        </AuthForm>
      )}
      {isDone && (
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
