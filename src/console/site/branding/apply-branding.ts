import type { Branding } from "../../../contracts/site";
import type { Core } from "../../../core/core";
import { isOnboardingTeam } from "../../../core/team/team";

/** The whole client goes by the new branding: its title, its icon, and the name of the space for newcomers. */
export function applyBranding(core: Core, branding: Branding): void {
  // An answer from before this change comes too late.
  core.guards.latest("site").apply(() => core.props.onBrandingSaved(branding));
  const { bootstrap } = core.state.team;
  if (!isOnboardingTeam(bootstrap)) return;
  const organization = { ...bootstrap.organization, name: branding.onboardingName };
  core.patch("team", { bootstrap: { ...bootstrap, organization } });
}
