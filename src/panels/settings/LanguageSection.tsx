/*
 * Draws the choices for language, time zone and time format. Each reads its value from the shared
 * preference fields and reports a change of that one field. The list of zones is built anew on
 * every render, because its labels are translated and it may need one more entry for the stored
 * zone.
 */
import { useTranslate } from "../../language/useTranslate";
import { ChoiceCards } from "../../ui/ChoiceCards";
import { SelectField } from "../../ui/SelectField";
import { SettingsGroup } from "./SettingsGroup";
import { SettingsPage } from "./SettingsPage";
import { usePreferenceFields } from "./settings-fields";

/** The language of the interface, and how it tells the time. */
export function LanguageSection() {
  const t = useTranslate();
  const [preferences, change] = usePreferenceFields();
  const timeZones = [
    { value: "Asia/Seoul", label: `${t("서울")} (UTC+09:00)` },
    { value: "UTC", label: "UTC (UTC+00:00)" },
    { value: "America/Los_Angeles", label: t("로스앤젤레스") },
    { value: "America/New_York", label: t("뉴욕") },
    { value: "Europe/London", label: t("런던") },
    { value: "Asia/Tokyo", label: t("도쿄") },
  ];
  // Another client may have stored any zone.
  const { timeZone } = preferences;
  // Without an entry of its own, a stored zone outside the six would leave the select with no
  // matching option. A stored "Europe/Paris", for instance, becomes a seventh option labelled with
  // that same name. The push adds to this render's array only, so entries do not pile up.
  if (!timeZones.some(({ value }) => value === timeZone))
    timeZones.push({ value: timeZone, label: timeZone });

  return (
    <SettingsPage title={t("언어 및 지역")} description={t("언어, 시간대와 시간 표시 형식을 설정합니다.")}>
      <SelectField
        label={t("언어")}
        options={[
          { value: "ko", label: t("한국어") },
          { value: "en", label: "English" },
        ]}
        value={preferences.language}
        onChange={(chosen) => change({ language: chosen })}
      />
      <SelectField
        label={t("시간대")}
        options={timeZones}
        value={timeZone}
        onChange={(chosen) => change({ timeZone: chosen })}
      />
      <SettingsGroup title={t("시간 표시 형식")}>
        <ChoiceCards
          label={t("시간 표시 형식")}
          choices={[
            { value: "12h", title: t("12시간제"), description: t("오전 9:30") },
            { value: "24h", title: t("24시간제"), description: "09:30" },
          ]}
          value={preferences.timeFormat}
          onChange={(timeFormat) => change({ timeFormat })}
        />
      </SettingsGroup>
    </SettingsPage>
  );
}
