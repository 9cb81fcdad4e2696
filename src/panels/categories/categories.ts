import { getBootstrap } from "../../api/bootstrap";
import {
  createSidebarCategory,
  deleteSidebarCategory,
  updateSidebarCategoryOrder,
  updateSidebarChannelOrder,
} from "../../api/sidebar";
import { makeOnce, removeOnce } from "../../api/unanswered";
import type { Bootstrap } from "../../contracts/bootstrap";
import { maxOrderedChannels, type SidebarCategory } from "../../contracts/sidebar";
import type { Core } from "../../core/core";
import { FeatureState } from "../../core/feature-state";
import { reloadBootstrapSoon } from "../../core/team/load";
import { saveArrangement } from "../../core/team/save-arrangement";
import { cutOrder, repeatMove } from "../../lib/list-order";
import { PressLine } from "../../lib/press-line";
import { type Arrangement, addCategory, moveChannel, orderCategories, placeChannels } from "./arrangement";

/** Makes a category of the person's own; a failure is for the dialog to show. */
export function createCategory(core: Core, name: string): Promise<SidebarCategory> {
  const known = core.state.team.bootstrap.sidebarCategories;
  return makeOnce(
    () => createSidebarCategory(name),
    async () =>
      (await getBootstrap()).sidebarCategories.find(
        (one) => one.name === name && !known.some(({ id }) => id === one.id),
      ),
  );
}

/** Deletes one of the person's categories; its channels stay, in none. */
export async function removeCategory(core: Core, categoryId: string): Promise<void> {
  await core.attempt("카테고리를 삭제하지 못했습니다.", async () => {
    await removeOnce(
      () => deleteSidebarCategory(categoryId),
      async () => (await getBootstrap()).sidebarCategories.every(({ id }) => id !== categoryId),
    );
    core.patch("team", ({ bootstrap }) => ({
      bootstrap: {
        ...bootstrap,
        sidebarCategories: bootstrap.sidebarCategories.filter(({ id }) => id !== categoryId),
      },
    }));
  });
}

function listChannelsIn(
  { sidebarCategories, uncategorizedChannelIds }: Arrangement,
  categoryId: string | null,
): string[] {
  if (categoryId === null) return uncategorizedChannelIds;
  return sidebarCategories.find(({ id }) => id === categoryId)?.channelIds ?? [];
}

/** Each move is repeated on the order that the one before it has left. */
const moves = new FeatureState(() => ({ line: new PressLine() }));

/**
 * Saves which channels stand in a category, or with null in none, and in which order. It shows at once, and after a
 * failure the old order comes back from the server.
 */
export async function saveChannelOrder(
  core: Core,
  categoryId: string | null,
  channelIds: string[],
): Promise<void> {
  const { bootstrap } = core.state.team;
  const arrangement = placeChannels(bootstrap, categoryId, channelIds);
  const save = async () => {
    const newest = listChannelsIn(await getBootstrap(), categoryId);
    const order = repeatMove(
      listChannelsIn(bootstrap, categoryId),
      listChannelsIn(arrangement, categoryId),
      newest,
    );
    const named = order.length > maxOrderedChannels ? cutOrder(newest, order, maxOrderedChannels) : order;
    if (named.length > 0) await updateSidebarChannelOrder(categoryId, named);
  };
  const isSaved = await saveArrangement(core, arrangement, () => moves.get(core).line.add(save));
  if (!isSaved) core.fail("채널 순서를 저장하지 못했습니다.");
  void reloadBootstrapSoon(core);
}

/**
 * Saves the order of the person's categories. It shows at once, and after a failure the old one comes back from the
 * server.
 */
export async function saveCategoryOrder(core: Core, categoryIds: string[]): Promise<void> {
  const idsOf = ({ sidebarCategories }: Bootstrap) => sidebarCategories.map(({ id }) => id);
  const { bootstrap } = core.state.team;
  const sidebarCategories = orderCategories(bootstrap.sidebarCategories, categoryIds);
  const save = async () => {
    const newest = idsOf(await getBootstrap());
    await updateSidebarCategoryOrder(repeatMove(idsOf(bootstrap), categoryIds, newest));
  };
  const isSaved = await saveArrangement(core, { sidebarCategories }, () => moves.get(core).line.add(save));
  if (!isSaved) core.fail("카테고리 순서를 저장하지 못했습니다.");
  void reloadBootstrapSoon(core);
}

/** Lists a category that has just been created, with the channel that was moved into it. */
export function showCreatedCategory(core: Core, category: SidebarCategory, channelId: string | null): void {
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
