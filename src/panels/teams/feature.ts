import type { Core } from "../../core/core";
import { openDialog } from "../../core/navigation/dialogs";
import { withEnglish } from "../../language/english-tables";
import { lazyScreen } from "../../lib/lazy";

const TeamInvitations = lazyScreen(
  () => withEnglish(import("./TeamInvitations"), () => import("./english")),
  (module) => module.TeamInvitations,
);

export function openTeamInvitations(core: Core): void {
  openDialog(core, TeamInvitations, {});
}
