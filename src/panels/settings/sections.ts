import type { KnownText } from "../../language/texts";
import { type Language, translate } from "../../language/translate";
import { localeOf } from "../../lib/locale";
import type { SettingsSection } from "../../lib/routes";
import type { IconName } from "../../ui/Icon";

interface MyPageSection {
  readonly id: SettingsSection;
  readonly icon: IconName;
  readonly label: KnownText;
}

/** The sections of the settings, in the order in which they are offered. */
const myPageSections: readonly MyPageSection[] = [
  { id: "profile", icon: "user", label: "프로필" },
  { id: "status", icon: "status", label: "상태 및 자리 비움" },
  { id: "notifications", icon: "bell", label: "알림" },
  { id: "sidebar", icon: "sidebar", label: "사이드바" },
  { id: "appearance", icon: "palette", label: "테마 및 표시" },
  { id: "messages", icon: "message", label: "메시지 및 미디어" },
  { id: "language", icon: "globe", label: "언어 및 지역" },
  { id: "accessibility", icon: "accessibility", label: "접근성" },
  { id: "privacy", icon: "lock", label: "개인정보 및 공개 범위" },
  { id: "audio-video", icon: "headset", label: "오디오 및 비디오" },
  { id: "security", icon: "shield", label: "보안 및 세션" },
  { id: "advanced", icon: "settings", label: "고급" },
  { id: "licenses", icon: "file", label: "라이선스" },
];

export function listMyPageSections(customStatusesEnabled: boolean): readonly MyPageSection[] {
  return myPageSections.filter(({ id }) => id !== "status" || customStatusesEnabled);
}

/** The first section whose name, in Korean or in the reader's language, holds the text. */
export function findMyPageSection(
  sections: readonly MyPageSection[],
  text: string,
  language: Language,
): SettingsSection | undefined {
  const lower = (name: string) => name.toLocaleLowerCase(localeOf(language));
  const query = lower(text.trim());
  if (query === "") return undefined;
  return sections.find(({ label }) => lower(`${label} ${translate(language, label)}`).includes(query))?.id;
}
