import type { Core } from "../../core/core";
import { openDialog } from "../../core/navigation/dialogs";
import { lazyScreen } from "../../lib/lazy";

export const OrganizationDirectory = lazyScreen(
  () => import("./OrganizationDirectory"),
  (module) => module.OrganizationDirectory,
);

export function openOrganizationDirectory(core: Core): void {
  openDialog(core, OrganizationDirectory, {});
}
