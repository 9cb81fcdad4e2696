import { useTranslate } from "../../../language/useTranslate";
import type { RegisteredServer } from "../../../lib/native-plugins";
import { ActionButton } from "../../../ui/ActionButton";
import { TextField } from "../../../ui/TextField";
import { useMobileCore, useMobileState } from "../context";
import { DeviceNameField } from "./DeviceNameField";
import { type Credentials, signIn } from "./session";

interface PasswordSignInProps {
  server: RegisteredServer;
  credentials: Credentials;
  onChange: (credentials: Credentials) => void;
}

/** Signs in with the company's account, or with one of this server alone. */
export function PasswordSignIn({ server, credentials, onChange }: PasswordSignInProps) {
  const t = useTranslate();
  const app = useMobileCore();
  const authBusy = useMobileState(({ authRuns }) => authRuns > 0);
  const hasDeviceName = useMobileState(({ deviceName }) => deviceName.trim() !== "");
  const { isLocal, username, password } = credentials;

  async function submit() {
    await signIn(app, server, credentials);
    onChange({ ...credentials, password: "" });
  }

  return (
    <form
      onSubmit={(event) => {
        event.preventDefault();
        void submit();
      }}
    >
      <p>
        {t(
          isLocal
            ? "이 서버에 등록된 로컬 계정의 이메일과 비밀번호로 로그인하세요."
            : "회사 계정의 아이디와 비밀번호로 로그인하세요.",
        )}
      </p>
      <TextField
        label={t(isLocal ? "이메일" : "아이디")}
        type={isLocal ? "email" : "text"}
        autoComplete="username"
        autoCapitalize="none"
        autoCorrect="off"
        spellCheck={false}
        maxLength={320}
        required
        disabled={authBusy}
        value={username}
        onChange={(value) => onChange({ ...credentials, username: value })}
      />
      <TextField
        label={t("비밀번호")}
        type="password"
        autoComplete="current-password"
        required
        disabled={authBusy}
        value={password}
        onChange={(value) => onChange({ ...credentials, password: value })}
      />
      <DeviceNameField disabled={authBusy} />
      <ActionButton
        type="submit"
        kind="primary"
        busy={authBusy}
        busyLabel={t("로그인 중…")}
        disabled={username.trim() === "" || password === "" || !hasDeviceName}
      >
        {t(isLocal ? "로컬 계정으로 로그인" : "회사 계정으로 로그인")}
      </ActionButton>
    </form>
  );
}
