/*
 * Draws a settings page with two switches, for motion and contrast, above a short list of keys.
 * The switches are given only the name of their preference and their texts, so no value or handler
 * passes through this component. The keys come from a constant table.
 */
import "./AccessibilitySection.css";
import type { KnownText } from "../../language/texts";
import { useTranslate } from "../../language/useTranslate";
import { ShortcutKeys } from "../../ui/ShortcutKeys";
import { PreferenceSwitch } from "./PreferenceSwitch";
import { SettingsGroup } from "./SettingsGroup";
import { SettingsPage } from "./SettingsPage";
import { SettingsRows } from "./SettingsRows";

/**
 * These rows are for reading only: nothing here binds a key, so editing a row changes the text and
 * not what the key does. The label is also the React key of its row, so no two rows may share one.
 */
const shortcuts: readonly { keys: readonly string[]; label: KnownText }[] = [
  { keys: ["Enter"], label: "메시지 보내기" },
  { keys: ["Shift", "Enter"], label: "줄바꿈" },
  { keys: ["Esc"], label: "마이 페이지 닫기" },
];

/** Motion and contrast, and the keys that matter most. */
export function AccessibilitySection() {
  const t = useTranslate();
  return (
    <SettingsPage title={t("접근성")} description={t("움직임과 명암을 내게 편한 방식으로 조절합니다.")}>
      <SettingsRows>
        <PreferenceSwitch
          name="reduceMotion"
          title="동작 줄이기"
          description="애니메이션과 화면 전환 효과를 최소화합니다."
        />
        <PreferenceSwitch
          name="highContrast"
          title="고대비 모드"
          description="텍스트와 테두리의 대비를 높입니다."
        />
      </SettingsRows>
      <SettingsGroup title={t("키보드 바로가기")}>
        <dl className="accessibility-section-keys">
          {shortcuts.map(({ keys, label }) => (
            <div key={label}>
              <dt>{t(label)}</dt>
              <dd>
                <ShortcutKeys keys={keys} />
              </dd>
            </div>
          ))}
        </dl>
      </SettingsGroup>
    </SettingsPage>
  );
}
