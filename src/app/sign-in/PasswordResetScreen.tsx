/*
 * Checks the token of a reset link, takes a new password and then offers the way to the sign-in.
 * The check comes first, and the form appears only for a valid link. A refused change closes the
 * form for good, while other errors leave it open for another try.
 */
import { useId, useState } from "react";
import { checkPasswordResetToken, resetLocalPassword } from "../../api/sign-in";
import { doOnce } from "../../api/unanswered";
import type { Branding } from "../../contracts/site";
import { useTranslate } from "../../language/useTranslate";
import { Button } from "../../ui/Button";
import { Callout } from "../../ui/Callout";
import { LoadFailure } from "../../ui/LoadFailure";
import { useAction } from "../../ui/useAction";
import { useAnswer } from "../../ui/useAnswer";
import { AuthCard } from "./AuthCard";
import { AuthForm } from "./AuthForm";
import { describeFailure } from "./describe-failure";
import { isPasswordReady, NewPasswordFields, noPassword } from "./NewPasswordFields";
import { useLinkToken } from "./useLinkToken";

interface PasswordResetProps {
  branding: Branding;
  /** Opens the sign-in that takes the new password. */
  onLeave: () => void;
}

/**
 * Doubles as a marker: isUsable compares the error with this very text, so both uses must keep
 * sharing the constant.
 */
const refused = "비밀번호를 변경하지 못했습니다. 링크가 만료되었는지 확인해 주세요.";

/** Sets a new password by the link that was sent to the account's address. */
export function PasswordResetScreen(props: PasswordResetProps) {
  // The token is also the key below, so a different token starts with empty fields, no error and a
  // fresh outcome.
  const token = useLinkToken();
  return <PasswordReset key={token} token={token} {...props} />;
}

function PasswordReset({ token, branding, onLeave }: PasswordResetProps & { token: string }) {
  const t = useTranslate();
  const check = useAnswer(token, () => checkPasswordResetToken(token));
  const { answer: link, isPending } = check;
  const [newPassword, setNewPassword] = useState(noPassword);
  const [isDone, setDone] = useState(false);
  // Ties the outcome to the button that takes the focus afterwards, so a screen reader can read
  // both together.
  const outcomeId = useId();
  const { run, busy, error } = useAction(
    async () => {
      // The second function answers true once the link is no longer valid, the same value that the
      // change itself returns, and undefined while the link still works.
      await doOnce(
        async () => {
          await resetLocalPassword(token, newPassword.password);
          return true;
        },
        // The link works once.
        async () => !(await checkPasswordResetToken(token)).valid || undefined,
      );
      // Takes the token out of the address once the password is set. Nothing reloads, and
      // SignInRouter keeps this screen because it holds the path in its own state.
      history.replaceState(null, "", "/password-reset");
      setDone(true);
    },
    (failure) => describeFailure(failure, refused),
  );
  // False while the check is pending, since link is not there yet. With a valid link and the error
  // in refused, the form goes and that text stands in the callout; with any other error the form
  // stays and shows it.
  const isUsable = link?.valid === true && error !== refused;

  return (
    <AuthCard branding={branding} eyebrow={t("로컬 계정 보안")} heading={t("비밀번호 재설정")}>
      {isPending && (
        <p className="auth-card-status" role="status">
          {t("재설정 링크를 확인하는 중…")}
        </p>
      )}
      <LoadFailure of={check}>{t("재설정 링크를 확인하지 못했습니다.")}</LoadFailure>
      {link && !isUsable && (
        <Callout kind="danger">{t(error ?? "재설정 링크가 올바르지 않거나 만료되었습니다.")}</Callout>
      )}
      {isUsable && !isDone && (
        <AuthForm
          onSubmit={run}
          error={error && t(error)}
          submitLabel={t("비밀번호 변경")}
          busyLabel={t("변경 중…")}
          busy={busy}
          isReady={isPasswordReady(newPassword)}
        >
          <NewPasswordFields label="새 비밀번호" autoFocus value={newPassword} onChange={setNewPassword} />
        </AuthForm>
      )}
      {isDone && (
        <p id={outcomeId} className="auth-card-status" role="status">
          {t("비밀번호를 변경했습니다. 모든 기존 로그인은 종료되었습니다.")}
        </p>
      )}
      {(isDone || (link && !isUsable)) && (
        <Button kind="primary" autoFocus aria-describedby={isDone ? outcomeId : undefined} onClick={onLeave}>
          {t("로그인하기")}
        </Button>
      )}
    </AuthCard>
  );
}
