/*
 * Keeps each team user's own arrangement of channels and direct messages, and answers the requests
 * that change it. The arrangement holds only ids and their order; what is shown is worked out anew
 * by laying it over the channels and conversations the person has now. Handlers change the object
 * from `sidebarOf` in place, so there is no separate step to save it. A channel stands in one
 * category at most, and one that stands in none counts as uncategorised.
 */
import { randomUUID } from "node:crypto";
import { DirectConversationList } from "../../src/contracts/conversations";
import {
  CreateSidebarCategoryRequest,
  SidebarCategory,
  SidebarLayout,
  UpdateChannelCategoryRequest,
  UpdateSidebarCategoryOrderRequest,
  UpdateSidebarChannelOrderRequest,
  UpdateSidebarDirectMessageOrderRequest,
} from "../../src/contracts/sidebar";
import type { Company, TeamUser } from "../core/company";
import { found, Refusal } from "../core/errors";
import { reorder } from "../core/lists";
import { ownState } from "../core/own-state";
import { type Route, route } from "../core/route";
import { channelsOf } from "./channels";
import { conversationsWith, type DirectState } from "./conversation";
import { toDirect } from "./direct-messages";

/** How a person has arranged the sidebar of a team. */
export const sidebarOf = ownState((_: TeamUser) => ({
  categories: [] as Omit<SidebarCategory, "sortOrder">[],
  /** The uncategorised channels. */
  channelOrder: [] as string[],
  directOrder: [] as string[],
}));

// What the person has not placed yet is new to them and comes first.
function inOrder<T extends { id: string }>(items: T[], order: string[]): T[] {
  // `indexOf` gives -1 for an id without a place, which sorts before 0. With the order b, a, the
  // items a, c, b become c, b, a. The sort is stable, so several unplaced items keep the order
  // they came in.
  return items.toSorted((one, other) => order.indexOf(one.id) - order.indexOf(other.id));
}

/**
 * Lists the direct conversations that the person has not hidden. Those they have placed follow
 * their order; the others stand before them, latest message first.
 */
export function directsOf(company: Company, user: TeamUser): DirectState[] {
  const directs = conversationsWith(company, user.id)
    .filter((conversation) => conversation.kind === "direct")
    .filter((direct) => !direct.seats.get(user.id)?.hidden);
  // An empty text is less than a timestamp, so a conversation without messages goes behind those
  // that have some.
  const lastAt = ({ messages }: DirectState) => messages.at(-1)?.createdAt ?? "";
  const latestFirst = directs.toSorted((one, other) => (lastAt(one) < lastAt(other) ? 1 : -1));
  return inOrder(latestFirst, sidebarOf(user).directOrder);
}

/**
 * Positions are not stored: `sortOrder` is the index in the list, so reordering or deleting
 * categories needs no renumbering.
 */
export function toLayout(company: Company, user: TeamUser): SidebarLayout {
  const { categories, channelOrder } = sidebarOf(user);
  const categorized = new Set(categories.flatMap(({ channelIds }) => channelIds));
  const rest = channelsOf(company, user).filter(({ id }) => !categorized.has(id));
  return {
    categories: categories.map((category, sortOrder) => ({ ...category, sortOrder })),
    uncategorizedChannelIds: inOrder(rest, channelOrder).map(({ id }) => id),
  };
}

/** Moves a channel into one of the person's categories, or out of all of them. */
function moveToCategory(user: TeamUser, channelId: string, categoryId: string | null): void {
  // The channel is taken out everywhere before it is added, so moving it to the category it is
  // already in puts it at the end without doubling it. A null id matches no category, which leaves
  // the channel uncategorised.
  for (const category of sidebarOf(user).categories) {
    category.channelIds = category.channelIds.filter((id) => id !== channelId);
    if (category.id === categoryId) category.channelIds.push(channelId);
  }
}

export const sidebarRoutes: readonly Route[] = [
  route("PUT", "/channels/:channelId/category", async (call) => {
    const { categoryId } = await call.body(UpdateChannelCategoryRequest);
    moveToCategory(call.user, call.param("channelId"), categoryId);
    return call.done();
  }),
  route("POST", "/sidebar/categories", async (call) => {
    const { name } = await call.body(CreateSidebarCategoryRequest);
    const { categories } = sidebarOf(call.user);
    // Names are compared exactly, and the refusal comes before anything is stored.
    if (categories.some((one) => one.name === name)) {
      throw new Refusal(409, "CATEGORY_NAME_EXISTS", "The category exists");
    }
    const category = { id: randomUUID(), name, channelIds: [] };
    categories.push(category);
    // The category has already been pushed, so its position is the length less one: 0 for the
    // first.
    return call.answer(SidebarCategory, { ...category, sortOrder: categories.length - 1 });
  }),
  route("DELETE", "/sidebar/categories/:categoryId", (call) => {
    const sidebar = sidebarOf(call.user);
    // The channels of a deleted category need no move: `toLayout` finds them in no category and
    // lists them as uncategorised. An unknown id changes nothing and is answered alike.
    sidebar.categories = sidebar.categories.filter(({ id }) => id !== call.param("categoryId"));
    return call.done();
  }),
  route("PUT", "/sidebar/categories/order", async (call) => {
    const { categoryIds } = await call.body(UpdateSidebarCategoryOrderRequest);
    const { categories } = sidebarOf(call.user);
    const order = reorder(
      categories.map(({ id }) => id),
      categoryIds,
    );
    // Sorts the stored array itself, so the layout built next already shows the new order.
    categories.sort((one, other) => order.indexOf(one.id) - order.indexOf(other.id));
    return call.answer(SidebarLayout, toLayout(call.company, call.user));
  }),
  route("PUT", "/sidebar/channels/order", async (call) => {
    const { categoryId, channelIds } = await call.body(UpdateSidebarChannelOrderRequest);
    const sidebar = sidebarOf(call.user);
    const target = sidebar.categories.find(({ id }) => id === categoryId);
    // Null stands for the uncategorised channels; any other id must belong to a category, which is
    // checked before anything changes.
    if (categoryId !== null) found(target, "Category");
    // Channels dropped on the target leave the other categories first, or they would stand in two.
    // The target is skipped because its present list is what gets reordered.
    for (const category of sidebar.categories) {
      if (category === target) continue;
      category.channelIds = category.channelIds.filter((id) => !channelIds.includes(id));
    }
    if (target) {
      target.channelIds = reorder(target.channelIds, channelIds);
    } else {
      // Read after the removal above, so channels just taken out of a category are already among
      // those to be ordered.
      const { uncategorizedChannelIds } = toLayout(call.company, call.user);
      sidebar.channelOrder = reorder(uncategorizedChannelIds, channelIds);
    }
    return call.done();
  }),
  route("PUT", "/sidebar/direct-messages/order", async (call) => {
    const { conversationIds } = await call.body(UpdateSidebarDirectMessageOrderRequest);
    const { company, user } = call;
    // The order starts from the list as the person sees it now, with hidden conversations left
    // out.
    const current = directsOf(company, user).map(({ id }) => id);
    sidebarOf(user).directOrder = reorder(current, conversationIds);
    const directMessages = directsOf(company, user).map((direct) => toDirect(company, direct, user));
    return call.answer(DirectConversationList, { directMessages });
  }),
];
