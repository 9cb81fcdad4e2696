import type { Core } from "../../core/core";
import type { Feature } from "../../core/feature";
import { openDialog } from "../../core/navigation/dialogs";
import { withEnglish } from "../../language/english-tables";
import { lazyScreen } from "../../lib/lazy";
import { DirectoryButton } from "./DirectoryButton";

export const OrganizationDirectoryDialog = lazyScreen(
  () => withEnglish(import("./OrganizationDirectoryDialog"), () => import("./english")),
  (module) => module.OrganizationDirectoryDialog,
);

export function openOrganizationDirectory(core: Core): void {
  openDialog(core, OrganizationDirectoryDialog, {});
}

export const directory: Feature = { places: { utilityRail: DirectoryButton } };
