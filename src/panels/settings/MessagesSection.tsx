/*
 * Draws five switches for how messages are displayed and typed. The component passes each switch
 * the name of a preference and its texts and handles no values itself.
 */
import { useTranslate } from "../../language/useTranslate";
import { PreferenceSwitch } from "./PreferenceSwitch";
import { SettingsPage } from "./SettingsPage";
import { SettingsRows } from "./SettingsRows";

/** How messages are shown and written. */
export function MessagesSection() {
  // Used for the page's own title and description only; the switches receive their texts as they
  // are written here. The name is what ties a switch to its preference, so it has to change
  // together with the preference, while the texts may change freely.
  const t = useTranslate();
  return (
    <SettingsPage title={t("메시지 및 미디어")} description={t("대화가 표시되고 입력되는 방식을 정합니다.")}>
      <SettingsRows>
        <PreferenceSwitch
          name="showAvatars"
          title="프로필 아바타 표시"
          description="메시지 옆에 작성자 아바타를 표시합니다."
        />
        <PreferenceSwitch
          name="showImagePreviews"
          title="이미지 미리보기"
          description="업로드된 이미지를 대화 안에서 펼쳐 표시합니다."
        />
        <PreferenceSwitch
          name="showLinkPreviews"
          title="링크 미리보기"
          description="링크의 제목과 요약을 메시지 아래에 표시합니다."
        />
        <PreferenceSwitch
          name="enterToSend"
          title="Enter로 메시지 전송"
          description="끄면 Ctrl+Enter 또는 전송 버튼으로 보냅니다."
        />
        <PreferenceSwitch
          name="spellcheck"
          title="맞춤법 검사"
          description="브라우저의 맞춤법 검사 기능을 사용합니다."
        />
      </SettingsRows>
    </SettingsPage>
  );
}
