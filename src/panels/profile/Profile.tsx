/*
 * Connects the shared state of the profile popover with its view: it reads what is shown, lays the
 * live presence over a loaded profile, and hands both over with the callbacks for each action.
 * Nothing is rendered while the state holds nothing to show. Unmounting forgets the profile.
 */
import { useEffect } from "react";
import { useCore, useSlice } from "../../core/context";
import { useFeatureState } from "../../core/feature-state";
import { useDialogClose } from "../../core/navigation/DialogLayer";
import { navigate } from "../../core/navigation/navigate";
import { createDirectMessage } from "../../core/team/conversations";
import { signOut } from "../../core/team/teams";
import { buildSettingsPath } from "../../lib/routes";
import { openAppDownloads } from "../../shells/desktop/open-downloads";
import { openCustomStatus } from "../custom-status/feature";
import { changeOwnAvailability, forgetProfile, profilePopover } from "./open-profile";
import { ProfilePopover } from "./ProfilePopover";

export function Profile() {
  const core = useCore();
  const close = useDialogClose();
  const shown = useFeatureState(profilePopover, (state) => state.shown);
  const settings = useSlice(({ team }) => team.bootstrap.teamUserSettings);
  // The effect does nothing on mounting; only its cleanup counts, which clears the state when the
  // component goes.
  useEffect(() => () => forgetProfile(core), [core]);
  // There is an id to look up only once the profile is ready; until then the presence below stays
  // undefined.
  const userId = shown?.status === "ready" ? shown.profile.user.id : undefined;
  const presence = useSlice(({ people }) => (userId === undefined ? undefined : people.presence[userId]));
  // This return has to stay below all the hooks, since React needs the same hooks in the same
  // order at every render.
  if (shown === undefined) return null;
  // A profile loaded as "away" shows as "active" once the live presence says so; with no live
  // entry, the loaded value stays. The copy leaves the shared state untouched.
  const state =
    shown.status === "ready" && presence !== undefined
      ? { ...shown, profile: { ...shown.profile, presence } }
      : shown;
  return (
    <ProfilePopover
      state={state}
      currentUserId={core.userId}
      customStatusesEnabled={settings.customStatusesEnabled}
      lastActiveTimeEnabled={settings.lastActiveTimeEnabled}
      onClose={close}
      onEditProfile={() => {
        close();
        navigate(core, buildSettingsPath("profile"));
      }}
      onEditStatus={() => {
        close();
        openCustomStatus(core);
      }}
      onChangeAvailability={(availability) => changeOwnAvailability(core, availability)}
      onOpenDesktopDownloads={() => {
        close();
        openAppDownloads(core, core.state.site.branding.appDownloadLink);
      }}
      onMessage={(userId) => createDirectMessage(core, { participantUserIds: [userId] })}
      onLogout={() => void signOut(core)}
    />
  );
}
