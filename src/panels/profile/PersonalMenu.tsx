import "./PersonalMenu.css";
import { useLayoutEffect, useRef } from "react";
import type { Availability, UserProfile } from "../../contracts/account";
import type { KnownText } from "../../language/texts";
import { useTranslate } from "../../language/useTranslate";
import { MenuDivider } from "../../ui/MenuDivider";
import { MenuHeading } from "../../ui/MenuHeading";
import { MenuItem } from "../../ui/MenuItem";
import { MenuList } from "../../ui/MenuList";
import { Notice } from "../../ui/Notice";
import { PersonSummary } from "../../ui/PersonSummary";
import { useAction } from "../../ui/useAction";
import { useKeptFocus } from "../../ui/useKeptFocus";

interface PersonalMenuProps {
  profile: UserProfile;
  customStatusesEnabled: boolean;
  onEditProfile: () => void;
  onEditStatus: () => void;
  /** A failure is shown here. */
  onChangeAvailability: (availability: Availability) => Promise<void>;
  onOpenDesktopDownloads: () => void;
  onLogout: () => void;
}

const availabilities: { value: Availability; label: KnownText }[] = [
  { value: "active", label: "온라인" },
  { value: "away", label: "자리 비움" },
];

/** What the signed-in person can do about themselves. */
export function PersonalMenu({
  profile: { user, profile, presence },
  customStatusesEnabled,
  onEditProfile,
  onEditStatus,
  onChangeAvailability,
  onOpenDesktopDownloads,
  onLogout,
}: PersonalMenuProps) {
  const t = useTranslate();
  const menu = useRef<HTMLDivElement>(null);
  const change = useAction(onChangeAvailability, () => t("활동 상태를 변경하지 못했습니다."));
  useKeptFocus(change.busy);
  useLayoutEffect(() => menu.current?.querySelector("button")?.focus({ preventScroll: true }), []);

  return (
    <>
      <div className="personal-menu-summary">
        <PersonSummary
          person={{ ...user, avatarUrl: profile.avatarUrl }}
          presence={presence}
          detail={profile.title}
        />
      </div>
      <MenuDivider />
      <MenuList ref={menu} id="current-user-profile-menu" label={t("내 프로필 메뉴")}>
        {customStatusesEnabled && (
          <>
            <MenuItem icon="status" label={profile.statusText || t("상태 설정")} onChoose={onEditStatus} />
            <MenuDivider />
          </>
        )}
        {/* biome-ignore lint/a11y/useSemanticElements: a fieldset has no place in a menu */}
        <div role="group" aria-label={t("활동 상태")}>
          <MenuHeading>{t("활동 상태")}</MenuHeading>
          {availabilities.map(({ value, label }) => (
            <MenuItem
              key={value}
              mark={<span className={`personal-menu-dot presence-dot ${value}`} />}
              label={t(label)}
              checked={profile.availability === value}
              disabled={change.busy}
              onChoose={() => void change.run(value)}
            />
          ))}
          {change.error && <Notice kind="danger">{change.error}</Notice>}
        </div>
        <MenuDivider />
        <MenuItem icon="user" label={t("계정 설정")} onChoose={onEditProfile} />
        <MenuItem icon="download" label={t("APP 다운로드")} onChoose={onOpenDesktopDownloads} />
        <MenuItem icon="back" label={t("로그아웃")} onChoose={onLogout} />
      </MenuList>
    </>
  );
}
