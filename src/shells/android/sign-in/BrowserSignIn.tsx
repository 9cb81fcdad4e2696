import { useTranslate } from "../../../language/useTranslate";
import type { RegisteredServer } from "../../../lib/native-plugins";
import { ActionButton } from "../../../ui/ActionButton";
import { Button } from "../../../ui/Button";
import { Callout } from "../../../ui/Callout";
import { useMobileCore, useMobileState } from "../context";
import { beginBrowserSignIn, cancelBrowserSignIn } from "./browser-sign-in";
import { DeviceNameField } from "./DeviceNameField";

/** Signs in at the company's own page, in the system's browser. */
export function BrowserSignIn({ server }: { server: RegisteredServer }) {
  const t = useTranslate();
  const app = useMobileCore();
  const authBusy = useMobileState(({ authRuns }) => authRuns > 0);
  const pendingServerId = useMobileState((state) => state.browserSignInServerId);
  const hasDeviceName = useMobileState(({ deviceName }) => deviceName.trim() !== "");
  const isPending = pendingServerId !== undefined;
  return (
    <form
      onSubmit={(event) => {
        event.preventDefault();
        void beginBrowserSignIn(app, server);
      }}
    >
      <DeviceNameField disabled={authBusy || isPending} />
      <p>
        {t(
          "회사 로그인은 시스템 브라우저에서 진행됩니다. 비밀번호와 공급자 인증 코드는 앱의 WebView에 전달되지 않습니다.",
        )}
      </p>
      {isPending ? (
        <>
          <Callout>
            {t(
              pendingServerId === server.serverId
                ? "브라우저에서 로그인을 완료해 주세요."
                : "다른 서버의 브라우저 로그인이 진행 중입니다.",
            )}{" "}
            {t("요청은 5분 후 자동으로 만료됩니다.")}
          </Callout>
          <Button disabled={authBusy} onClick={() => void cancelBrowserSignIn(app)}>
            {t("로그인 요청 취소")}
          </Button>
        </>
      ) : (
        <ActionButton
          type="submit"
          kind="primary"
          busy={authBusy}
          busyLabel={t("로그인 준비 중…")}
          disabled={!hasDeviceName}
        >
          {t("회사 SSO로 로그인")}
        </ActionButton>
      )}
    </form>
  );
}
