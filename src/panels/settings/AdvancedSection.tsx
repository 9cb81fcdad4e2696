/*
 * Draws the page for join and leave messages, reloading the app, the browser's notification
 * permission and wiping the local cache. The message choice goes through the shared preference
 * fields, while the other three act on the browser directly. Reloading and wiping both ask
 * mayPageGo first, and wiping may need a further confirmation.
 */
import { useSlice } from "../../core/context";
import { useTranslate } from "../../language/useTranslate";
import { isPageHeld, mayPageGo } from "../../lib/leave-page";
import { Button } from "../../ui/Button";
import { SelectField } from "../../ui/SelectField";
import { confirmDiscard } from "../../ui/unsaved-text";
import { resetLocalCache } from "./reset-local-cache";
import { SettingsCard } from "./SettingsCard";
import { SettingsPage } from "./SettingsPage";
import { usePreferenceFields } from "./settings-fields";
import { describeNotificationPermission, useNotificationAccess } from "./useNotificationAccess";

/**
 * The select works with strings, the preference with null, true or false, where null follows the
 * server's default. This table turns a choice into the stored value: picking "hide" stores false.
 */
const joinLeaveChoices = { default: null, show: true, hide: false } as const;
type JoinLeaveChoice = keyof typeof joinLeaveChoices;

/** What is seldom touched, and the ways out when something in this browser is stuck. */
export function AdvancedSection() {
  const t = useTranslate();
  const [{ joinLeaveMessages }, change] = usePreferenceFields();
  const access = useNotificationAccess();
  const isShownByDefault = useSlice(({ team }) => team.bootstrap.teamUserSettings.joinLeaveMessagesDefault);
  const reset = () => {
    // The order matters: a refusal from mayPageGo ends it before any question is put, and
    // confirmDiscard is reached only while the page is held. When nothing holds the page, the
    // reset starts without asking.
    if (mayPageGo() && (!isPageHeld() || confirmDiscard(t))) void resetLocalCache();
  };
  // The way back from the stored value to a choice. Null has to be tested first, since a plain
  // truth test would show it as "hide".
  const choice: JoinLeaveChoice =
    joinLeaveMessages === null ? "default" : joinLeaveMessages ? "show" : "hide";
  return (
    <SettingsPage title={t("고급")} description={t("문제 해결과 브라우저 동작에 관한 설정입니다.")}>
      <SelectField
        label={t("채널 입장·퇴장 메시지")}
        help={isShownByDefault ? t("서버 기본값은 표시입니다.") : t("서버 기본값은 숨김입니다.")}
        options={[
          { value: "default", label: t("서버 기본값 사용") },
          { value: "show", label: t("표시") },
          { value: "hide", label: t("숨김") },
        ]}
        value={choice}
        onChange={(chosen: JoinLeaveChoice) => change({ joinLeaveMessages: joinLeaveChoices[chosen] })}
      />
      <SettingsCard
        title={t("Pellora 웹 앱")}
        actions={<Button onClick={() => mayPageGo() && location.reload()}>{t("앱 다시 불러오기")}</Button>}
      >
        {t("연결이나 화면이 멈추었을 때 새로 불러옵니다. 대화에 쓰던 글은 초안으로 남습니다.")}
      </SettingsCard>
      <SettingsCard
        title={t("브라우저 알림 권한")}
        actions={
          access.permission === "default" && (
            <Button onClick={() => void access.request()}>{t("권한 요청")}</Button>
          )
        }
      >
        {t("현재 상태:")} {t(describeNotificationPermission(access.permission))}
      </SettingsCard>
      <SettingsCard
        title={t("로컬 캐시")}
        actions={
          <Button kind="danger" onClick={reset}>
            {t("로컬 캐시 초기화")}
          </Button>
        }
      >
        {t("이 브라우저에 저장된 것을 모두 지웁니다. 보내지 않은 글의 초안도 사라지며 되돌릴 수 없습니다.")}
      </SettingsCard>
    </SettingsPage>
  );
}
