/*
 * Renders the menu that people get on their own profile: custom status, availability, settings,
 * app downloads and signing out. The profile comes in as a prop and is never changed here; a saved
 * availability goes up through onChange, and the check mark follows once the new profile comes
 * back down. Entries that lead elsewhere go through leaveFor, which closes the menu first, while
 * choosing an availability leaves it open.
 */
import "./PersonalMenu.css";
import { useLayoutEffect, useRef } from "react";
import type { Availability, UserProfile } from "../../contracts/account";
import { useCore, useSlice } from "../../core/context";
import { useDialogClose } from "../../core/navigation/DialogLayer";
import { navigate } from "../../core/navigation/navigate";
import { changeAvailability } from "../../core/people/presence";
import type { KnownText } from "../../language/texts";
import { useTranslate } from "../../language/useTranslate";
import { buildSettingsPath } from "../../lib/routes";
import { openAppDownloads } from "../../shells/desktop/app-downloads/open-downloads";
import { Callout } from "../../ui/Callout";
import { MenuDivider } from "../../ui/MenuDivider";
import { MenuHeading } from "../../ui/MenuHeading";
import { MenuItem } from "../../ui/MenuItem";
import { MenuList } from "../../ui/MenuList";
import { PersonSummary } from "../../ui/PersonSummary";
import { useAction } from "../../ui/useAction";
import { useKeptFocus } from "../../ui/useKeptFocus";
import { readStatus } from "../custom-status/custom-status";
import { openCustomStatus } from "../custom-status/feature";
import { SignOutItem } from "./SignOutItem";

interface PersonalMenuProps {
  profile: UserProfile;
  /** Told of the person's own profile as it was saved. */
  onChange: (profile: UserProfile["profile"]) => void;
}

/**
 * Only these two can be chosen; being offline is a presence that ProfileCard can name, but no
 * choice here. The value is also a class name of the dot, so a new entry needs a style to match.
 */
const availabilities: { value: Availability; label: KnownText }[] = [
  { value: "active", label: "온라인" },
  { value: "away", label: "자리 비움" },
];

/** What the signed-in person can do about themselves. */
export function PersonalMenu({ profile: { user, profile, presence }, onChange }: PersonalMenuProps) {
  const t = useTranslate();
  const core = useCore();
  const close = useDialogClose();
  // When custom statuses are off for the team, the status entry goes together with the divider
  // below it, so the list does not begin with a line.
  const hasStatus = useSlice(({ team }) => team.bootstrap.teamUserSettings.customStatusesEnabled);
  const menu = useRef<HTMLDivElement>(null);
  // Passes on the profile from the answer to the change, not the value that was pressed. The check
  // mark therefore stays on the old availability until the request succeeds, and a failure leaves
  // it there with the error below the two entries.
  const change = useAction(
    async (availability: Availability) => onChange((await changeAvailability(core, availability)).profile),
    () => t("활동 상태를 변경하지 못했습니다."),
  );
  /** Each of these takes the menu's place. */
  const leaveFor = (open: () => void) => () => {
    // Closing comes first, so that it cannot follow the opening of the dialog or page that takes
    // over.
    close();
    open();
  };
  // Both availability entries are disabled while a change runs, and a disabled button cannot hold
  // the keyboard focus, so the hook is given that very span.
  useKeptFocus(change.busy);
  // Runs once on mounting, before the browser paints, and focuses the first button in the list:
  // the status entry, or the first availability when statuses are off. The empty dependencies
  // matter, since a later run would pull the focus away from the entry in use.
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
        {hasStatus && (
          <>
            <MenuItem
              icon="status"
              label={readStatus(profile.statusText, t) || t("상태 설정")}
              onChoose={leaveFor(() => openCustomStatus(core, profile))}
            />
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
          {change.error && <Callout kind="danger">{change.error}</Callout>}
        </div>
        <MenuDivider />
        <MenuItem
          icon="user"
          label={t("계정 설정")}
          onChoose={leaveFor(() => navigate(core, buildSettingsPath("profile")))}
        />
        <MenuItem
          icon="download"
          label={t("APP 다운로드")}
          onChoose={leaveFor(() => openAppDownloads(core, core.state.site.branding.appDownloadLink))}
        />
        <SignOutItem />
      </MenuList>
    </>
  );
}
