/*
 * Shows the settings, the profile popover and the status dialog, each from its own piece of state.
 * The popover is the hub: its handlers close it and then lead on to one of the others, by a change
 * of address for the settings or by an overlay flag for the status. What is saved goes back into
 * the account through applyMe, from which the dialogs take the profile again.
 */
import { useActions, useCore, useSlice } from "../../core/context";
import { lazyScreen } from "../../lib/lazy";
import { buildSettingsPath } from "../../lib/routes";
import { StatusDialog } from "../../panels/custom-status/StatusDialog";
import { openAppDownloads } from "../../panels/header/open-app-downloads";
import { ProfilePopover } from "../../panels/profile/ProfilePopover";

const MyPageDialog = lazyScreen(
  () => import("../../panels/settings/MyPageDialog"),
  (module) => module.MyPageDialog,
);

/** Who somebody is, and what the signed-in person tells of themselves. */
export function PersonalDialogs() {
  const core = useCore();
  const actions = useActions();
  const popover = useSlice(({ overlays }) => overlays.profilePopover);
  // Can be missing, which is why the status dialog tests it as well as its own flag.
  const me = useSlice(({ account }) => account.me);
  const isStatusOpen = useSlice(({ overlays }) => overlays.statusDialog);
  const settings = useSlice(({ team }) => team.bootstrap.teamUserSettings);
  // Belongs to the view and not to the overlays, so the settings close through closeOverlayRoute
  // and change their section by navigating, never by a patch.
  const section = useSlice(({ view }) => view.myPage);
  return (
    <>
      {section && (
        <MyPageDialog
          profile={me}
          initialSection={section}
          customStatusesEnabled={settings.customStatusesEnabled}
          joinLeaveMessagesDefault={settings.joinLeaveMessagesDefault}
          onClose={actions.closeOverlayRoute}
          onSectionChange={(next) => actions.navigate(buildSettingsPath(next), true)}
          onSaved={actions.applyMe}
          onLogout={() => void actions.signOut()}
          onSessionsRevoked={() => core.services.retryConnection()}
        />
      )}
      {popover && (
        <ProfilePopover
          state={popover}
          currentUserId={core.userId}
          customStatusesEnabled={settings.customStatusesEnabled}
          lastActiveTimeEnabled={settings.lastActiveTimeEnabled}
          onClose={actions.closeProfilePopover}
          onEditProfile={() => {
            // The popover goes first, then the address leads to the profile section of the
            // settings.
            actions.closeProfilePopover();
            actions.navigate(buildSettingsPath("profile"));
          }}
          onEditStatus={() => {
            actions.closeProfilePopover();
            // Writes the team's setting instead of true: where custom statuses are off, the flag
            // becomes false and no dialog opens.
            core.patch("overlays", { statusDialog: settings.customStatusesEnabled });
          }}
          onChangeAvailability={actions.changeAvailability}
          onOpenDesktopDownloads={() => {
            actions.closeProfilePopover();
            // The callback only sets a flag, which ProductDialogs turns into the downloads dialog.
            // Whether it runs is up to openAppDownloads.
            openAppDownloads(core.props.branding.appDownloadLink, () =>
              core.patch("overlays", { desktopDownloads: true }),
            );
          }}
          onMessage={(userId) => actions.createDirectMessage({ participantUserIds: [userId] })}
          onLogout={() => void actions.signOut()}
        />
      )}
      {isStatusOpen && me && settings.customStatusesEnabled && (
        <StatusDialog
          profile={me}
          onClose={() => core.patch("overlays", { statusDialog: false })}
          onSaved={(saved) => {
            // The saved profile enters the account before the flag drops. Saving does not unmount
            // the dialog by itself; the patch after it does.
            actions.applyMe(saved);
            core.patch("overlays", { statusDialog: false });
          }}
        />
      )}
    </>
  );
}
