/*
 * Draws the choices for colour mode, message spacing and text size. All of them take their value
 * from the same preference fields and report back through the same change function, so nothing is
 * kept in this component.
 */
import "./AppearanceSection.css";
import { useTranslate } from "../../language/useTranslate";
import { ChoiceCards } from "../../ui/ChoiceCards";
import { SelectField } from "../../ui/SelectField";
import { SettingsGroup } from "./SettingsGroup";
import { SettingsPage } from "./SettingsPage";
import { usePreferenceFields } from "./settings-fields";

/** Colours, spacing and text size. */
export function AppearanceSection() {
  const t = useTranslate();
  // Each control hands change an object with only its own field, for example theme alone when
  // "dark" is picked, so the other preferences need not be repeated. The option values are what is
  // stored, and only their titles and labels are translated; renaming a value would leave
  // preferences stored under the old one without a matching option.
  const [preferences, change] = usePreferenceFields();
  return (
    <SettingsPage title={t("테마 및 표시")} description={t("Pellora의 색상과 화면 밀도를 선택합니다.")}>
      <SettingsGroup title={t("색상 모드")}>
        <div className="appearance-section-theme">
          <ChoiceCards
            label={t("색상 모드")}
            choices={[
              { value: "system", title: t("시스템"), icon: "monitor" },
              { value: "light", title: t("라이트"), icon: "sun" },
              { value: "dark", title: t("다크"), icon: "moon" },
            ]}
            value={preferences.theme}
            onChange={(theme) => change({ theme })}
          />
        </div>
      </SettingsGroup>
      <div className="appearance-section-sizes">
        <SelectField
          label={t("메시지 간격")}
          options={[
            { value: "comfortable", label: t("여유롭게") },
            { value: "compact", label: t("조밀하게") },
          ]}
          value={preferences.messageDensity}
          onChange={(messageDensity) => change({ messageDensity })}
        />
        <SelectField
          label={t("글자 크기")}
          options={[
            { value: "small", label: t("작게") },
            { value: "medium", label: t("보통") },
            { value: "large", label: t("크게") },
          ]}
          value={preferences.fontSize}
          onChange={(fontSize) => change({ fontSize })}
        />
      </div>
    </SettingsPage>
  );
}
