/*
 * Shows how ready the server is for the mobile apps and saves the one switch that decides whether
 * they may sign in. The draft holds just `loginEnabled`; the readiness figures, the login method
 * and the time of the last save are drawn from the record in `settings`. Saving sends the draft
 * and puts the server's reply in the place of that record. While `infrastructureReady` is false,
 * the switch and the form's saving are both disabled, and a callout says what has to be
 * configured.
 */
import { getAdminMobileSettings, updateAdminMobileSettings } from "../../api/console/mobile";
import { useTranslate } from "../../language/useTranslate";
import { describeRefusal } from "../../lib/describe-refusal";
import { Callout } from "../../ui/Callout";
import { SwitchRow } from "../../ui/SwitchRow";
import { useAnswer } from "../../ui/useAnswer";
import { ConsoleCard } from "../frame/ConsoleCard";
import { ConsoleFigures } from "../frame/ConsoleFigures";
import { ConsoleForm } from "../frame/ConsoleForm";
import { ConsoleLoading } from "../frame/ConsoleLoading";
import { useConsoleDraft } from "../frame/useConsoleDraft";

/** Whether the mobile apps may sign in, and what the server is ready for. */
export function MobileSettingsPage() {
  const t = useTranslate();
  const settings = useAnswer("mobile", getAdminMobileSettings);
  const { answer } = settings;
  const form = useConsoleDraft({
    stored: answer && { loginEnabled: answer.loginEnabled },
    // Cuts the fresh record down to the one field of the draft, so that it has the same shape as
    // `stored`.
    read: async () => ({ loginEnabled: (await getAdminMobileSettings()).loginEnabled }),
    async save(draft) {
      const saved = await updateAdminMobileSettings(draft);
      // Also brings in the new `updatedAt`, which the form's last line shows whenever it has no
      // error or success message.
      settings.update(() => saved);
    },
    saved: t("모바일 앱 설정을 저장했습니다."),
    describeFailure: (failure) => describeRefusal(failure, t("모바일 앱 설정을 저장하지 못했습니다.")),
  });
  const { draft, edit } = form;
  // Past this point `answer` is known to exist, which `stateOf` and the figures below rely on.
  if (!draft || !answer) {
    return (
      <ConsoleLoading
        of={settings}
        loading={t("모바일 앱 설정을 불러오는 중…")}
        failed={t("모바일 앱 설정을 불러오지 못했습니다.")}
      />
    );
  }
  // Words a readiness flag for the figures: true gives "정상", false gives "미구성", each then
  // translated.
  const stateOf = (isReady: boolean) => t(isReady ? "정상" : "미구성");
  return (
    <ConsoleForm
      section="mobile"
      description={t("Android 및 향후 iOS 앱의 서버 로그인 정책과 준비 상태를 관리합니다.")}
      form={form}
      updatedAt={answer.updatedAt}
      disabled={!answer.infrastructureReady}
    >
      <ConsoleCard>
        <SwitchRow
          title={t("모바일 로그인")}
          description={t(
            "활성화하면 등록된 네이티브 앱이 이 서버에서 안전한 모바일 세션을 만들 수 있습니다.",
          )}
          state={t(draft.loginEnabled ? "활성화" : "비활성화")}
          disabled={!answer.infrastructureReady}
          checked={draft.loginEnabled}
          onChange={(loginEnabled) => edit({ loginEnabled })}
        />
        {!answer.infrastructureReady && (
          <Callout kind="danger">
            {t(
              "서버 운영자가 모바일 인증 인프라를 먼저 구성해야 합니다. SARNIC_MOBILE_TOKEN_AUTH_ENABLED=true와 PostgreSQL, Redis, 서버 ID, LDAP 또는 OIDC가 필요합니다.",
            )}
          </Callout>
        )}
        <ConsoleFigures
          figures={[
            [t("인증 인프라"), stateOf(answer.infrastructureReady)],
            [
              t("인증 방식"),
              answer.authenticationMode === "development"
                ? t("개발 모드")
                : answer.authenticationMode.toUpperCase(),
            ],
            [t("모바일 동기화"), stateOf(answer.mobileSyncReady)],
            ["Push Relay", stateOf(answer.pushRelayReady)],
          ]}
        />
        <p>
          {t(
            "모바일 로그인을 끄면 기존 모바일 세션과 갱신 토큰도 즉시 폐기됩니다. 웹 및 데스크톱 로그인에는 영향을 주지 않습니다.",
          )}
        </p>
      </ConsoleCard>
    </ConsoleForm>
  );
}
