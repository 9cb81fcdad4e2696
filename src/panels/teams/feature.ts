import type { Core } from "../../core/core";
import { openDialog } from "../../core/navigation/dialogs";
import { lazyScreen } from "../../lib/lazy";

const TeamInvitations = lazyScreen(
  () => import("./TeamInvitations"),
  (module) => module.TeamInvitations,
);

export function openTeamInvitations(core: Core): void {
  openDialog(core, TeamInvitations, {});
}
