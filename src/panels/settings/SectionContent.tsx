/*
 * Picks the settings section to render by its id and passes it the parts of the form and the
 * callbacks meant for it. Form changes travel upwards through `onChange`: the profile and status
 * sections are given it directly, the preference sections a wrapped one that fills in the
 * remaining preferences. The form itself is held by whoever renders this component.
 */
import type { Me } from "../../contracts/account";
import type { SettingsSection } from "../../lib/routes";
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
import type { PreferenceSectionProps, ProfileSectionProps } from "./props";
import { SecuritySection } from "./SecuritySection";
import { SidebarSection } from "./SidebarSection";
import { StatusSection } from "./StatusSection";
import { useNotificationAccess } from "./useNotificationAccess";

/**
 * `form` and `onChange` come from ProfileSectionProps; what is added here is the choice of section
 * and what single sections need.
 */
export interface SectionContentProps extends ProfileSectionProps {
  section: SettingsSection;
  user: Me["user"];
  /** Told when something was saved that doesn't wait for the form. */
  onSaved: (me: Me) => void;
  onLogout: () => void;
  onSessionsRevoked?: () => void;
  /**
   * Passed on to the advanced section alone.
   */
  joinLeaveMessagesDefault: boolean;
}

/** The one section that is shown. */
export function SectionContent({
  section,
  user,
  form,
  onChange,
  onSaved,
  onLogout,
  onSessionsRevoked,
  joinLeaveMessagesDefault,
}: SectionContentProps) {
  // Stands before the switch because React needs the same hooks in the same order on each render,
  // whichever section is chosen.
  const access = useNotificationAccess();
  const preferences: PreferenceSectionProps = {
    preferences: form.preferences,
    // A preference section reports only what it changed. `{ fontSize: "large" }` goes up as the
    // form's full preferences with just the font size replaced, so the others aren't lost.
    onChange: (change) => onChange({ preferences: { ...form.preferences, ...change } }),
  };
  switch (section) {
    case "profile":
      return <ProfileSection user={user} form={form} onChange={onChange} onSaved={onSaved} />;
    case "status":
      return <StatusSection form={form} onChange={onChange} />;
    case "notifications":
      return <NotificationsSection {...preferences} access={access} />;
    case "sidebar":
      return <SidebarSection {...preferences} />;
    case "appearance":
      return <AppearanceSection {...preferences} />;
    case "messages":
      return <MessagesSection {...preferences} />;
    case "language":
      return <LanguageSection {...preferences} />;
    case "accessibility":
      return <AccessibilitySection {...preferences} />;
    case "privacy":
      return <PrivacySection {...preferences} />;
    case "audio-video":
      return <AudioVideoSection {...preferences} />;
    case "security":
      return <SecuritySection email={user.email} onLogout={onLogout} onSessionsRevoked={onSessionsRevoked} />;
    case "advanced":
      return (
        <AdvancedSection
          {...preferences}
          access={access}
          joinLeaveMessagesDefault={joinLeaveMessagesDefault}
        />
      );
    case "licenses":
      return <LicensesSection />;
    // This id is a valid section, but it has no content here, so nothing is rendered for it.
    case "mail":
      return null;
  }
}
