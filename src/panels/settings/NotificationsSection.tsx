/*
 * Renders the notification page of the settings: a column of on/off preferences, a line that names
 * the browser's permission, and two time inputs for the schedule. The switches and time inputs
 * read and write the shared preferences by name through usePreferenceFields, so the page keeps no
 * values of its own. What the browser permits is separate from what the person prefers and comes
 * from useNotificationAccess. The two meet where the desktop switch is turned on.
 */
import "./NotificationsSection.css";
import { useTranslate } from "../../language/useTranslate";
import { Field } from "../../ui/Field";
import { PreferenceSwitch } from "./PreferenceSwitch";
import { SettingsPage } from "./SettingsPage";
import { SettingsRows } from "./SettingsRows";
import { usePreferenceFields } from "./settings-fields";
import { describeNotificationPermission, useNotificationAccess } from "./useNotificationAccess";

/** What notifies the person, and when. */
export function NotificationsSection() {
  const t = useTranslate();
  const access = useNotificationAccess();
  return (
    <SettingsPage title={t("알림")} description={t("어떤 알림을 언제 받을지 설정합니다.")}>
      <SettingsRows>
        <PreferenceSwitch
          name="messageNotifications"
          title="새 메시지 알림"
          description="참여 중인 채널의 새 메시지를 알림함에 표시합니다."
        />
        <div>
          <PreferenceSwitch
            name="desktopNotifications"
            title="데스크톱 알림"
            description="브라우저가 백그라운드에 있을 때 배너를 표시합니다."
            onTurnOn={() => {
              // "default" is the browser's state before the person has granted or denied anything,
              // so the prompt is requested only then. Once it is decided, the switch still turns
              // on, since PreferenceSwitch stores the preference before it calls this. Nothing
              // here waits for the answer.
              if (access.permission === "default") void access.request();
            }}
          />
          <p className="notifications-section-permission">
            {t("브라우저 권한:")} <strong>{t(describeNotificationPermission(access.permission))}</strong>
          </p>
        </div>
        <PreferenceSwitch
          name="notificationSound"
          title="알림 소리"
          description="새 메시지가 도착하면 짧은 소리를 재생합니다."
        />
        <PreferenceSwitch
          name="notificationPreview"
          title="메시지 미리보기"
          description="데스크톱 알림에 메시지 내용을 포함합니다."
        />
        <div>
          <PreferenceSwitch
            name="notificationScheduleEnabled"
            title="알림 일정 사용"
            description="설정한 업무 시간 밖에서는 배너와 소리를 일시 정지합니다."
          />
          <div className="notifications-section-schedule">
            <TimeField name="notificationScheduleStart" label={t("시작")} />
            <span>{t("부터")}</span>
            <TimeField name="notificationScheduleEnd" label={t("종료")} />
            <span>{t("까지")}</span>
          </div>
        </div>
      </SettingsRows>
    </SettingsPage>
  );
}

interface TimeFieldProps {
  name: "notificationScheduleStart" | "notificationScheduleEnd";
  label: string;
}

/**
 * Start and end are stored separately and not compared, so a span over midnight such as 22:00 to
 * 07:00 can be entered. While the schedule is off, the input is disabled but still shows the
 * stored time.
 */
function TimeField({ name, label }: TimeFieldProps) {
  const [preferences, change] = usePreferenceFields();
  return (
    <Field label={label}>
      {(control) => (
        <input
          {...control}
          type="time"
          disabled={!preferences.notificationScheduleEnabled}
          value={preferences[name]}
          onChange={({ target }) => {
            // It is empty while only a part of the time is there.
            if (target.value !== "") change({ [name]: target.value });
          }}
        />
      )}
    </Field>
  );
}
