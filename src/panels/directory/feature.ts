import type { Core } from "../../core/core";
import type { Feature } from "../../core/feature";
import { openDialog } from "../../core/navigation/dialogs";
import { withEnglish } from "../../language/english-tables";
import { lazyScreen } from "../../lib/lazy";
import { DirectoryButton } from "./DirectoryButton";

export const OrganizationDirectory = lazyScreen(
  () => withEnglish(import("./OrganizationDirectory"), () => import("./english")),
  (module) => module.OrganizationDirectory,
);

export function openOrganizationDirectory(core: Core): void {
  openDialog(core, OrganizationDirectory, {});
}

export const directory: Feature = { places: { utilityRail: DirectoryButton } };
