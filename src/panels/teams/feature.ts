/*
 * Registers the keyboard shortcuts that switch teams and offers a way to open the invitation
 * dialog, whose code is loaded lazily.
 */
import type { Core } from "../../core/core";
import type { Feature } from "../../core/feature";
import { openTeamDialog } from "../../core/navigation/dialogs";
import { switchToTeam } from "../../core/team/teams";
import { lazyScreen, loadChunkWithRetry } from "../../lib/lazy";
import { TypingAhead } from "../../ui/typing-ahead";

const TeamInvitationDialog = lazyScreen(
  () => import("./TeamInvitationDialog"),
  (module) => module.TeamInvitationDialog,
);

export function openTeamInvitations(core: Core): void {
  openTeamDialog(core, TeamInvitationDialog, {});
}

/**
 * Takes a place counted from zero. The typing object is created before the chunk is requested, so
 * that it exists during the wait; if loading fails, it is told to give up.
 */
function seekTeam(core: Core, index: number): void {
  const typed = new TypingAhead(core.t);
  loadChunkWithRetry(() => import("../prepared")).then(
    ({ switchToUnlistedTeam }) => switchToUnlistedTeam(core, index, typed),
    () => typed.giveUp(),
  );
}

/** Ctrl, Alt and a digit lead to the team at that place of the rail. */
function listShortcuts(): Record<string, (core: Core) => unknown> {
  const positions = [1, 2, 3, 4, 5, 6, 7, 8, 9];
  return Object.fromEntries(
    positions.map((position) => [
      `primary+alt+${position}`,
      (core: Core) => {
        // Read when the keys are pressed, not when the shortcuts are registered, so the current
        // order counts.
        const { teams } = core.state.team;
        // Until the list has come only the open one stands there.
        if (teams.length === 1) return seekTeam(core, position - 1);
        // With three teams, the digit 5 reads index 4, finds undefined and returns false without
        // switching.
        const team = teams[position - 1];
        return team !== undefined && switchToTeam(core, team.organization.id);
      },
    ]),
  );
}

export const teams: Feature = { shortcuts: listShortcuts() };
