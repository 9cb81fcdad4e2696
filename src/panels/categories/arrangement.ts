import type { Bootstrap } from "../../contracts/bootstrap";
import type { SidebarCategory } from "../../contracts/sidebar";
import { restoreOrder } from "../../lib/list-order";

/** How the person has arranged their channels. */
export type Arrangement = Pick<Bootstrap, "sidebarCategories" | "uncategorizedChannelIds">;

/** The ids in their new order; each that it leaves out stays behind the one that it followed. */
function keepOthers(current: readonly string[], wanted: readonly string[]): string[] {
  const ids = [...wanted];
  for (const [index, id] of current.entries()) {
    if (ids.includes(id)) continue;
    const before = current[index - 1];
    ids.splice(before === undefined ? 0 : ids.indexOf(before) + 1, 0, id);
  }
  return ids;
}

/**
 * Puts these channels into one category, or with null into none, and takes them from wherever they stood. Its other
 * channels stay: the sidebar lists only those that are neither unread nor favourites.
 */
export function placeChannels(
  { sidebarCategories, uncategorizedChannelIds }: Arrangement,
  categoryId: string | null,
  channelIds: string[],
): Arrangement {
  const without = (ids: string[]) => ids.filter((id) => !channelIds.includes(id));
  return {
    sidebarCategories: sidebarCategories.map((category) => ({
      ...category,
      channelIds:
        category.id === categoryId
          ? keepOthers(category.channelIds, channelIds)
          : without(category.channelIds),
    })),
    uncategorizedChannelIds:
      categoryId === null
        ? keepOthers(uncategorizedChannelIds, channelIds)
        : without(uncategorizedChannelIds),
  };
}

/** Puts a channel at the end of a category, or with null takes it out of all. */
export function moveChannel(
  { sidebarCategories, uncategorizedChannelIds }: Arrangement,
  channelId: string,
  categoryId: string | null,
): Arrangement {
  const target = sidebarCategories.find(({ id }) => id === categoryId);
  const others = (target?.channelIds ?? uncategorizedChannelIds).filter((id) => id !== channelId);
  return placeChannels({ sidebarCategories, uncategorizedChannelIds }, categoryId, [...others, channelId]);
}

/** Adds a new category below the others, with the channel that was moved into it. */
export function addCategory(
  arrangement: Arrangement,
  category: SidebarCategory,
  channelId: string | null,
): Arrangement {
  const others = arrangement.sidebarCategories.filter(({ id }) => id !== category.id);
  const added = { ...arrangement, sidebarCategories: [...others, category] };
  return channelId === null ? added : moveChannel(added, channelId, category.id);
}

/** Puts the categories into this order; one that has been created meanwhile stands at the end. */
export function orderCategories(categories: SidebarCategory[], ids: readonly string[]): SidebarCategory[] {
  const wanted = ids.flatMap((id) => categories.find((category) => category.id === id) ?? []);
  return restoreOrder(categories, wanted, ({ id }) => id);
}
