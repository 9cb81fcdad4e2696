/*
 * Builds the list of settings sections and searches it by name. The sections named here are joined
 * with those that features bring, the status section is dropped where the team has no custom
 * statuses, and the rest is sorted by the order of the routes. The search works on the list it is
 * handed, so a section left out of that list is not found either.
 */
import type { Core } from "../../core/core";
import type { SettingsEntry } from "../../core/feature";
import { type Language, translate } from "../../language/translate";
import { localeOf } from "../../lib/locale";
import { type SettingsSection, settingsSections } from "../../lib/routes";
import { AccessibilitySection } from "./AccessibilitySection";
import { AdvancedSection } from "./AdvancedSection";
import { AppearanceSection } from "./AppearanceSection";
import { AudioVideoSection } from "./AudioVideoSection";
import { LanguageSection } from "./LanguageSection";
import { LicensesSection } from "./LicensesSection";
import { MessagesSection } from "./MessagesSection";
import { NotificationsSection } from "./NotificationsSection";
import { PrivacySection } from "./PrivacySection";
import { ProfileSection } from "./ProfileSection";
import { SecuritySection } from "./SecuritySection";
import { SidebarSection } from "./SidebarSection";
import { StatusSection } from "./StatusSection";

/** Those that belong to no other feature. */
const ownSections: readonly SettingsEntry[] = [
  { id: "profile", icon: "user", label: "프로필", Screen: ProfileSection },
  { id: "status", icon: "status", label: "상태 및 자리 비움", Screen: StatusSection },
  { id: "notifications", icon: "bell", label: "알림", Screen: NotificationsSection },
  { id: "sidebar", icon: "sidebar", label: "사이드바", Screen: SidebarSection },
  { id: "appearance", icon: "palette", label: "테마 및 표시", Screen: AppearanceSection },
  { id: "messages", icon: "message", label: "메시지 및 미디어", Screen: MessagesSection },
  { id: "language", icon: "globe", label: "언어 및 지역", Screen: LanguageSection },
  { id: "accessibility", icon: "accessibility", label: "접근성", Screen: AccessibilitySection },
  { id: "privacy", icon: "lock", label: "개인정보 및 공개 범위", Screen: PrivacySection },
  { id: "audio-video", icon: "headset", label: "오디오 및 비디오", Screen: AudioVideoSection },
  { id: "security", icon: "shield", label: "보안 및 세션", Screen: SecuritySection },
  { id: "advanced", icon: "settings", label: "고급", Screen: AdvancedSection },
  { id: "licenses", icon: "file", label: "라이선스", Screen: LicensesSection, savesItself: true },
];

/** The sections that the person is offered, in the order of their addresses. */
export function listMyPageSections({ features, state }: Core): readonly SettingsEntry[] {
  // Read at the call, so a list made earlier doesn't follow a later change of the team's setting.
  const { customStatusesEnabled } = state.team.bootstrap.teamUserSettings;
  const sections = [...ownSections, ...features.flatMap((feature) => feature.settingsSections ?? [])];
  // An id missing from this order would get -1 from indexOf and land before the profile, which has
  // 0.
  const order: readonly SettingsSection[] = ["profile", ...settingsSections];
  // The filter gives a new array, so sorting in place leaves the joined one as it was.
  return sections
    .filter(({ id }) => id !== "status" || customStatusesEnabled)
    .sort((one, other) => order.indexOf(one.id) - order.indexOf(other.id));
}

/** The first section whose name, in Korean or in the reader's language, holds the text. */
export function findMyPageSection(
  sections: readonly SettingsEntry[],
  text: string,
  language: Language,
): SettingsSection | undefined {
  const lower = (name: string) => name.toLocaleLowerCase(localeOf(language));
  const query = lower(text.trim());
  // Every string includes the empty one, so without this line a blank search would return the
  // first section.
  if (query === "") return undefined;
  // Both names stand in one string, so either can match: for an English reader "알림" is found in
  // the Korean half and "access" in the translated one. When several match, the order of the list
  // decides.
  return sections.find(({ label }) => lower(`${label} ${translate(language, label)}`).includes(query))?.id;
}
