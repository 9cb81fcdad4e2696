import type { SidebarLayout } from "../../src/contracts/sidebar";
import type { ChannelState, Company, DirectState, TeamUser } from "./company";
import { conversationsOf } from "./conversations";

/** Puts the wanted ids into their new order; each of the others stays behind the one that it followed. */
export function reorder(current: readonly string[], wanted: readonly string[]): string[] {
  const result = [...wanted];
  current.forEach((id, index) => {
    if (result.includes(id)) return;
    const before = current[index - 1];
    result.splice(before === undefined ? 0 : result.indexOf(before) + 1, 0, id);
  });
  return result;
}

// What the person has not placed yet is new to them and comes first.
function inOrder<T extends { id: string }>(items: T[], order: string[]): T[] {
  return items.toSorted((one, other) => order.indexOf(one.id) - order.indexOf(other.id));
}

export function directsOf(company: Company, user: TeamUser): DirectState[] {
  const directs = conversationsOf(company, user.id)
    .filter((conversation) => conversation.kind === "direct")
    .filter((direct) => !direct.seats.get(user.id)?.hidden);
  const lastAt = ({ messages }: DirectState) => messages.at(-1)?.createdAt ?? "";
  const latestFirst = directs.toSorted((one, other) => (lastAt(one) < lastAt(other) ? 1 : -1));
  return inOrder(latestFirst, user.directOrder);
}

export function channelsOf(company: Company, user: TeamUser): ChannelState[] {
  return conversationsOf(company, user.id).filter((conversation) => conversation.kind === "channel");
}

export function toLayout(company: Company, user: TeamUser): SidebarLayout {
  const categorized = new Set(user.categories.flatMap(({ channelIds }) => channelIds));
  const rest = channelsOf(company, user).filter(({ id }) => !categorized.has(id));
  return {
    categories: user.categories.map((category, sortOrder) => ({ ...category, sortOrder })),
    uncategorizedChannelIds: inOrder(rest, user.channelOrder).map(({ id }) => id),
  };
}

/** Moves a channel into one of the person's categories, or out of all of them. */
export function moveToCategory(user: TeamUser, channelId: string, categoryId: string | null): void {
  for (const category of user.categories) {
    category.channelIds = category.channelIds.filter((id) => id !== channelId);
    if (category.id === categoryId) category.channelIds.push(channelId);
  }
}
