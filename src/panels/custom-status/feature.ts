import type { Core } from "../../core/core";
import type { Feature } from "../../core/feature";
import { openDialog } from "../../core/navigation/dialogs";
import { lazyScreen } from "../../lib/lazy";

const CustomStatus = lazyScreen(
  () => import("./CustomStatus"),
  (module) => module.CustomStatus,
);

/** Lets the person say what they are doing, where the company wants that. */
export function openCustomStatus(core: Core): void {
  if (core.state.team.bootstrap.teamUserSettings.customStatusesEnabled) openDialog(core, CustomStatus, {});
}

export const customStatus: Feature = { prepare: [CustomStatus] };
