import type { Core } from "../../core/core";
import type { Feature } from "../../core/feature";
import { openTeamDialog } from "../../core/navigation/dialogs";
import { switchToTeam } from "../../core/team/teams";
import { lazyScreen } from "../../lib/lazy";

const TeamInvitationDialog = lazyScreen(
  () => import("./TeamInvitationDialog"),
  (module) => module.TeamInvitationDialog,
);

export function openTeamInvitations(core: Core): void {
  openTeamDialog(core, TeamInvitationDialog, {});
}

/** Ctrl, Alt and a digit lead to the team at that place of the rail. */
function listShortcuts(): Record<string, (core: Core) => unknown> {
  const positions = [1, 2, 3, 4, 5, 6, 7, 8, 9];
  return Object.fromEntries(
    positions.map((position) => [
      `primary+alt+${position}`,
      (core: Core) => {
        const team = core.state.team.teams[position - 1];
        return team !== undefined && switchToTeam(core, team.organization.id);
      },
    ]),
  );
}

export const teams: Feature = { shortcuts: listShortcuts() };
