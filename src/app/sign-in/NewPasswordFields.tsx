/*
 * Draws the two fields for a new password and supplies the check that goes with them. The value
 * belongs to the screen around it: that screen starts from noPassword, takes each change through
 * onChange and asks isPasswordReady before it enables its button.
 */
import type { KnownText } from "../../language/texts";
import { useTranslate } from "../../language/useTranslate";
import { Callout } from "../../ui/Callout";
import { TextField } from "../../ui/TextField";

/** A password that one chooses, typed twice. */
export interface NewPassword {
  password: string;
  confirmation: string;
}

export const noPassword: NewPassword = { password: "", confirmation: "" };

/**
 * The help text under the first field states this number in words, so the two must change
 * together.
 */
const minLength = 12;

/**
 * Eleven matching characters fail, twelve pass.
 */
export function isPasswordReady({ password, confirmation }: NewPassword): boolean {
  return password.length >= minLength && password === confirmation;
}

interface NewPasswordFieldsProps {
  label: KnownText;
  autoFocus?: boolean;
  value: NewPassword;
  onChange: (value: NewPassword) => void;
}

export function NewPasswordFields({ label, autoFocus, value, onChange }: NewPasswordFieldsProps) {
  const t = useTranslate();
  const { password, confirmation } = value;
  const rules = { type: "password", autoComplete: "new-password", minLength, maxLength: 128 } as const;
  // No complaint while either field is empty; "abc" against "ab" already shows one.
  const differ = password !== "" && confirmation !== "" && password !== confirmation;
  return (
    <>
      <TextField
        {...rules}
        label={t(label)}
        help={t("12자 이상 입력하세요.")}
        autoFocus={autoFocus}
        value={password}
        onChange={(text) => onChange({ ...value, password: text })}
      />
      <TextField
        {...rules}
        label={t("비밀번호 확인")}
        value={confirmation}
        onChange={(text) => onChange({ ...value, confirmation: text })}
      />
      {differ && <Callout kind="danger">{t("비밀번호가 일치하지 않습니다.")}</Callout>}
    </>
  );
}
