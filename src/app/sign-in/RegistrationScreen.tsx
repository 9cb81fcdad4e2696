/*
 * Checks the token of a sign-up link, then asks for a display name and a password for the address
 * that the link belongs to. The account is created inside the function given to onSignIn, so
 * creating it and signing in are one action with one busy state and one error. An invalid link
 * leads to the sign-in instead.
 */
import { useState } from "react";
import { checkRegistrationToken, createLocalAccount, createLocalSession } from "../../api/sign-in";
import { maxDisplayNameLength } from "../../contracts/people";
import type { Branding } from "../../contracts/site";
import { useTranslate } from "../../language/useTranslate";
import { Button } from "../../ui/Button";
import { Callout } from "../../ui/Callout";
import { LoadFailure } from "../../ui/LoadFailure";
import { TextField } from "../../ui/TextField";
import { useAction } from "../../ui/useAction";
import { useAnswer } from "../../ui/useAnswer";
import type { SignIn } from "../web-root";
import { AuthCard } from "./AuthCard";
import { AuthForm } from "./AuthForm";
import { describeFailure } from "./describe-failure";
import { isPasswordReady, NewPasswordFields, noPassword } from "./NewPasswordFields";
import { useLinkToken } from "./useLinkToken";

interface RegistrationScreenProps {
  branding: Branding;
  onSignIn: SignIn;
  /** Opens the sign-in, for those who have their account already. */
  onLeave: () => void;
}

/** Creates the account that a sign-up link promises to the owner of an address. */
export function RegistrationScreen({ branding, onSignIn, onLeave }: RegistrationScreenProps) {
  const t = useTranslate();
  const token = useLinkToken();
  const check = useAnswer(token, () => checkRegistrationToken(token));
  const { answer: link, isPending } = check;
  // Null covers a check that is pending, one that failed and a link that was refused, so the
  // callout for a bad link also asks whether link is there. The address cannot be edited; its
  // field is shown so that a password manager can store it with the new password.
  const email = link?.valid ? link.email : null;
  const [displayName, setDisplayName] = useState("");
  const [newPassword, setNewPassword] = useState(noPassword);
  // Creating and signing in fail together, with one message.
  const { run, busy, error } = useAction(
    () =>
      onSignIn(async () => {
        const { password } = newPassword;
        // If creating succeeds, the second request is not made. If it fails, a sign-in with the
        // same password is tried, and its success counts as success of the whole. The form is
        // drawn only with an address, so the empty fallback is there for the type.
        await createLocalAccount(token, displayName, password).catch(async (failure) => {
          // Where only an answer was lost, the account is there and takes the password that it was made with.
          await createLocalSession(email ?? "", password).catch(() => {
            // The first failure is the one to report: that the sign-in failed as well would tell
            // the person nothing about why the account was not made.
            throw failure;
          });
        });
        // Reached only after one of the two requests has succeeded, and before onSignIn sees the
        // result. A failure leaves the link in the address.
        history.replaceState(null, "", "/");
      }),
    (failure) => describeFailure(failure, "계정을 만들지 못했습니다. 링크가 만료되었는지 확인해 주세요."),
  );

  return (
    <AuthCard branding={branding} eyebrow={t("로컬 계정 가입")} heading={t("계정 만들기")}>
      {isPending && (
        <p className="auth-card-status" role="status">
          {t("가입 링크를 확인하는 중…")}
        </p>
      )}
      <LoadFailure of={check}>{t("가입 링크를 확인하지 못했습니다.")}</LoadFailure>
      {link && email === null && (
        <>
          <Callout kind="danger">{t("가입 링크가 올바르지 않거나 만료되었습니다.")}</Callout>
          <Button kind="primary" autoFocus onClick={onLeave}>
            {t("로그인하기")}
          </Button>
        </>
      )}
      {email !== null && (
        <AuthForm
          onSubmit={run}
          error={error && t(error)}
          submitLabel={t("계정 만들기")}
          busyLabel={t("계정 생성 중…")}
          busy={busy}
          isReady={displayName.trim() !== "" && isPasswordReady(newPassword)}
        >
          <TextField
            label={t("이메일")}
            type="email"
            autoComplete="username"
            readOnly
            value={email}
            onChange={() => {}}
          />
          <TextField
            label={t("표시 이름")}
            autoComplete="name"
            autoFocus
            maxLength={maxDisplayNameLength}
            value={displayName}
            onChange={setDisplayName}
          />
          <NewPasswordFields label="비밀번호" value={newPassword} onChange={setNewPassword} />
        </AuthForm>
      )}
    </AuthCard>
  );
}
