/*
 * Renders the sidebar page, where two cards choose between the workspace's own channel order and
 * an order by name. The choice is read from and written to the `sidebarSort` preference; the
 * channels themselves are not sorted here.
 */
import { useTranslate } from "../../language/useTranslate";
import { ChoiceCards } from "../../ui/ChoiceCards";
import { SettingsGroup } from "./SettingsGroup";
import { SettingsPage } from "./SettingsPage";
import { usePreferenceFields } from "./settings-fields";

/** How the person's channels are ordered. */
export function SidebarSection() {
  const t = useTranslate();
  // The `value` of a card is what gets stored, so it has to stay one that `sidebarSort` accepts,
  // while titles and descriptions are only for display.
  const [preferences, change] = usePreferenceFields();
  return (
    <SettingsPage title={t("사이드바")} description={t("채널 목록의 정렬 방식을 선택합니다.")}>
      <SettingsGroup title={t("채널 정렬")}>
        <ChoiceCards
          label={t("채널 정렬")}
          choices={[
            {
              value: "default",
              title: t("기본 순서"),
              description: t("워크스페이스에서 제공하는 순서를 사용합니다."),
            },
            {
              value: "alphabetical",
              title: t("가나다순"),
              description: t("채널 이름을 기준으로 정렬합니다."),
            },
          ]}
          value={preferences.sidebarSort}
          onChange={(sidebarSort) => change({ sidebarSort })}
        />
      </SettingsGroup>
    </SettingsPage>
  );
}
