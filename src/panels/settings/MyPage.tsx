/*
 * Connects the settings dialog to the store: it reads the profile, the team's settings and the
 * section in the route, and hands them over with callbacks for navigation, saving and signing out.
 * It keeps no state of its own.
 */
import { useCore, useSlice } from "../../core/context";
import { useDialogClose } from "../../core/navigation/DialogLayer";
import { navigate } from "../../core/navigation/navigate";
import { applyMe } from "../../core/team/load";
import { signOut } from "../../core/team/teams";
import { buildSettingsPath } from "../../lib/routes";
import { MyPageDialog } from "./MyPageDialog";

export function MyPage() {
  const core = useCore();
  const me = useSlice(({ account }) => account.me);
  const settings = useSlice(({ team }) => team.bootstrap.teamUserSettings);
  // Any route other than "my-page" yields "profile", so a section is always named.
  const section = useSlice(({ view: { route } }) => (route.kind === "my-page" ? route.section : "profile"));
  return (
    <MyPageDialog
      profile={me}
      initialSection={section}
      customStatusesEnabled={settings.customStatusesEnabled}
      joinLeaveMessagesDefault={settings.joinLeaveMessagesDefault}
      onClose={useDialogClose()}
      onSectionChange={(next) => navigate(core, buildSettingsPath(next), { replace: true })}
      onSaved={(saved) => applyMe(core, saved)}
      onLogout={() => void signOut(core)}
      onSessionsRevoked={() => core.services.retryConnection()}
    />
  );
}
