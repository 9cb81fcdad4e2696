import {
  deleteSidebarCategory,
  updateSidebarCategoryOrder,
  updateSidebarChannelOrder,
} from "../../api/sidebar";
import type { Channel } from "../../contracts/conversations";
import type { SidebarCategory } from "../../contracts/sidebar";
import type { Core } from "../../core/core";
import { addChannel } from "../../core/team/team";
import { addCategory, moveChannel, orderCategories, placeChannels } from "./order";

/** Deletes one of the person's categories; its channels stay, in no category. */
export async function deleteCategory(core: Core, categoryId: string): Promise<void> {
  await core.attempt("카테고리를 삭제하지 못했습니다.", async () => {
    await deleteSidebarCategory(categoryId);
    core.patch("team", ({ bootstrap }) => ({
      bootstrap: {
        ...bootstrap,
        sidebarCategories: bootstrap.sidebarCategories.filter(({ id }) => id !== categoryId),
      },
    }));
  });
}

// A new order shows at once. Where it could not be saved it stays until the server tells the old one again.

/** Saves which channels stand in a category, or with null in none, and in which order. */
export async function saveChannelOrder(
  core: Core,
  categoryId: string | null,
  channelIds: string[],
): Promise<void> {
  core.patch("team", ({ bootstrap }) => ({
    bootstrap: { ...bootstrap, ...placeChannels(bootstrap, categoryId, channelIds) },
  }));
  try {
    await updateSidebarChannelOrder(categoryId, channelIds);
  } catch {
    core.fail("채널 순서를 저장하지 못했습니다.");
  }
}

/** Saves the order of the person's categories. */
export async function saveCategoryOrder(core: Core, categoryIds: string[]): Promise<void> {
  core.patch("team", ({ bootstrap }) => ({
    bootstrap: { ...bootstrap, sidebarCategories: orderCategories(bootstrap.sidebarCategories, categoryIds) },
  }));
  try {
    await updateSidebarCategoryOrder(categoryIds);
  } catch {
    core.fail("카테고리 순서를 저장하지 못했습니다.");
  }
}

// What dialogs have achieved by themselves and the sidebar is to show.

/** Lists a category that has just been created, with the channel that was moved into it. */
export function addCreatedCategory(core: Core, category: SidebarCategory, channelId: string | null): void {
  core.patch("team", ({ bootstrap }) => ({
    bootstrap: { ...bootstrap, ...addCategory(bootstrap, category, channelId) },
  }));
}

/** Shows a channel in its new category, or with null in none. */
export function showMovedChannel(core: Core, channelId: string, categoryId: string | null): void {
  core.patch("team", ({ bootstrap }) => ({
    bootstrap: { ...bootstrap, ...moveChannel(bootstrap, channelId, categoryId) },
  }));
}

/** Lists a channel that the person has just joined. */
export function addJoinedChannel(core: Core, channel: Channel): void {
  core.patch("team", ({ bootstrap }) => ({ bootstrap: addChannel(bootstrap, channel) }));
}
