/*
 * Draws the console that the neighbours may supply, for the section held in the view state, and
 * carries what it saves back into the workspace. ConsoleView decides whether there is something to
 * draw; OpenConsole gathers policies, branding and the user from the state and passes them down as
 * props. Policies and settings saved there return through createCallbacks into team.bootstrap,
 * from which OpenConsole draws again, while branding and announcements go to the root's callbacks.
 */
import { Suspense, useMemo } from "react";
import { getActiveAnnouncements } from "../api/announcements";
import type { Bootstrap } from "../contracts/bootstrap";
import type { Branding } from "../contracts/site";
import { useActions, useCore, useSlice } from "../core/context";
import type { Core, WorkspaceState } from "../core/core";
import { neighbours } from "../core/neighbours";
import { isOnboardingTeam } from "../core/team/team";
import type { ConsoleSection } from "../lib/routes";
import { WorkspaceLoadingScreen } from "../ui/WorkspaceLoadingScreen";
import { getBannerHeight } from "./banners";

export function isConsoleShown({ view }: WorkspaceState): boolean {
  return view.console !== undefined && neighbours.SystemConsole !== undefined;
}

/** The administrators' console, which fills the page. */
export function ConsoleView() {
  const isShown = useSlice(isConsoleShown);
  const section = useSlice(({ view }) => view.console);
  // The section is tested again because isConsoleShown gives a plain boolean, from which the
  // compiler can't tell that view.console is defined.
  return isShown && section !== undefined && <OpenConsole section={section} />;
}

function OpenConsole({ section }: { section: ConsoleSection }) {
  const core = useCore();
  const { navigate, closeOverlayRoute } = useActions();
  const bootstrap = useSlice(({ team }) => team.bootstrap);
  const branding = useSlice(({ site }) => site.branding);
  const announcementBoard = useSlice(({ site }) => site.announcementBoard);
  const bannerHeight = useSlice(getBannerHeight);
  // The callbacks look up core.props and core.state when they run, so one set for each core stays
  // current.
  const callbacks = useMemo(() => createCallbacks(core), [core]);
  const { SystemConsole } = neighbours;
  if (SystemConsole === undefined) return null;
  const { user, filePolicy, messagePolicy, integrationSettings } = bootstrap;
  return (
    <Suspense fallback={<WorkspaceLoadingScreen />}>
      <SystemConsole
        section={section}
        branding={branding}
        announcementBoard={announcementBoard}
        channels={bootstrap.channels}
        organizationName={bootstrap.organization.name}
        filePolicy={filePolicy}
        messagePolicy={messagePolicy}
        integrationSettings={integrationSettings}
        adminRole={filePolicy.adminRole}
        currentUser={{ accountId: core.accountKey, displayName: user.displayName, email: user.email }}
        canManageUserGroups={bootstrap.managedUserGroupIds.length > 0}
        topOffset={bannerHeight}
        onNavigate={(path) => navigate(path, true)}
        onClose={closeOverlayRoute}
        {...callbacks}
      />
    </Suspense>
  );
}

/** The rest of the workspace goes by what the console has saved. */
function createCallbacks(core: Core) {
  // Merges into the bootstrap that the patch is handed: a change of { filePolicy } leaves
  // channels, user and the rest as they are.
  const take = (change: Partial<Bootstrap>) =>
    core.patch("team", ({ bootstrap }) => ({ bootstrap: { ...bootstrap, ...change } }));
  return {
    onSaved: (filePolicy: Bootstrap["filePolicy"]) => take({ filePolicy }),
    onMessagePolicySaved: (messagePolicy: Bootstrap["messagePolicy"]) => take({ messagePolicy }),
    onTeamUserSettingsSaved: (teamUserSettings: Bootstrap["teamUserSettings"]) => take({ teamUserSettings }),
    onIntegrationSettingsSaved: (integrationSettings: Bootstrap["integrationSettings"]) =>
      take({ integrationSettings }),
    onBrandingSaved(branding: Branding) {
      core.props.onBrandingSaved(branding);
      const { bootstrap } = core.state.team;
      // Only an onboarding team takes its organization name from the branding; for other teams the
      // root's callback above is all that happens.
      if (!isOnboardingTeam(bootstrap)) return;
      take({ organization: { ...bootstrap.organization, name: branding.onboardingName } });
    },
    onAnnouncementBoardSaved() {
      // Both handlers go into one call of then, so the second one hears of a failed request only,
      // not of an error thrown by the root's callback.
      getActiveAnnouncements().then(core.props.onAnnouncementBoardSaved, () => {
        // The old ones stay until the server tells of the change.
      });
    },
  };
}
