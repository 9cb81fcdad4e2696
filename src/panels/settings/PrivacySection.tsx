/*
 * Renders the privacy page: one switch for the `showEmail` preference, which PreferenceSwitch
 * reads and stores by itself, and a card with a fixed notice on how company policy governs stored
 * data. The page keeps no state.
 */
import { useTranslate } from "../../language/useTranslate";
import { PreferenceSwitch } from "./PreferenceSwitch";
import { SettingsCard } from "./SettingsCard";
import { SettingsPage } from "./SettingsPage";
import { SettingsRows } from "./SettingsRows";

/** What others see of the person. */
export function PrivacySection() {
  const t = useTranslate();
  return (
    <SettingsPage
      title={t("개인정보 및 공개 범위")}
      description={t("다른 구성원에게 공개할 프로필 정보를 관리합니다.")}
    >
      <SettingsRows>
        <PreferenceSwitch
          name="showEmail"
          title="이메일 주소 공개"
          description="다른 구성원이 내 프로필에서 이메일을 볼 수 있습니다."
        />
      </SettingsRows>
      <SettingsCard title={t("사내 서비스 데이터")}>
        {t("프로필과 메시지는 회사 워크스페이스 정책에 따라 보관됩니다.")}
      </SettingsCard>
    </SettingsPage>
  );
}
