import type { Core } from "../../core/core";
import type { Feature } from "../../core/feature";
import { openDialog } from "../../core/navigation/dialogs";
import { lazyScreen } from "../../lib/lazy";

const load = () => import("./CategoryDialogs");
const CreateCategory = lazyScreen(load, (module) => module.CreateCategory);
const MoveToCategory = lazyScreen(load, (module) => module.MoveToCategory);

export function createCategory(core: Core): void {
  openDialog(core, CreateCategory, {});
}

export function moveToCategory(core: Core, channelId: string): void {
  openDialog(core, MoveToCategory, { channelId });
}

export const sidebar: Feature = { prepare: [CreateCategory] };
