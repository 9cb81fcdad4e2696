/*
 * Opens the dialogs for creating, choosing and deleting sidebar categories. Each dialog sits
 * behind a dynamic import, and only the one for creating is also listed in `prepare`.
 */
import type { SidebarCategory } from "../../contracts/sidebar";
import type { Core } from "../../core/core";
import type { Feature } from "../../core/feature";
import { openDialog, openTeamDialog } from "../../core/navigation/dialogs";
import { lazyScreen } from "../../lib/lazy";

/**
 * Imported through a shared module, so loading this dialog also loads whatever else that module
 * brings in.
 */
const CreateCategoryDialog = lazyScreen(
  () => import("../prepared"),
  (module) => module.CreateCategoryDialog,
);
const MoveChannelCategoryDialog = lazyScreen(
  () => import("./MoveChannelCategoryDialog"),
  (module) => module.MoveChannelCategoryDialog,
);
const DeleteCategoryDialog = lazyScreen(
  () => import("./DeleteCategoryDialog"),
  (module) => module.DeleteCategoryDialog,
);

export function createCategory(core: Core): void {
  openDialog(core, CreateCategoryDialog, {});
}

/**
 * The id is enough: the dialog looks up the channel's name and present category in the team state
 * itself.
 */
export function moveToCategory(core: Core, channelId: string): void {
  openDialog(core, MoveChannelCategoryDialog, { channelId });
}

/** Deletes a category of the person's own, if they confirm it. */
export function deleteCategory(core: Core, category: SidebarCategory): void {
  // The whole category goes along, because the dialog takes its name from it and looks nothing up.
  openTeamDialog(core, DeleteCategoryDialog, { category });
}

/** The groups that people put their channels into, each for themselves. */
export const categories: Feature = { prepare: [CreateCategoryDialog] };
