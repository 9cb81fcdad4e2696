import type { Profile } from "../../contracts/account";
import type { Core } from "../../core/core";
import type { Feature } from "../../core/feature";
import { openTeamDialog } from "../../core/navigation/dialogs";
import { lazyScreen } from "../../lib/lazy";

const StatusDialog = lazyScreen(
  () => import("../prepared"),
  (module) => module.StatusDialog,
);

/** Lets the person say what they are doing, where the company wants that. */
export function openCustomStatus(core: Core, profile: Profile): void {
  if (!core.state.team.bootstrap.teamUserSettings.customStatusesEnabled) return;
  openTeamDialog(core, StatusDialog, { profile });
}

export const customStatus: Feature = { prepare: [StatusDialog] };
