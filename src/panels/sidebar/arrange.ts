import type { Channel, DirectConversation } from "../../contracts/conversations";
import type { SidebarCategory } from "../../contracts/sidebar";
import type { Locale } from "../../lib/locale";

export interface ChannelGroup {
  id: string;
  /** The person's own category; null for the channels that stand in none. */
  category: SidebarCategory | null;
  channels: Channel[];
}

interface Conversations {
  channels: Channel[];
  directMessages: DirectConversation[];
}

/** Everything that the sidebar lists, in its places: each conversation stands in one section. */
export interface Arrangement {
  unread: Conversations;
  favorites: Conversations;
  groups: ChannelGroup[];
  directMessages: DirectConversation[];
}

interface SidebarContent extends Conversations {
  categories: SidebarCategory[];
  uncategorizedChannelIds: string[];
  query: string;
  locale: Locale;
}

export const uncategorizedGroupId = "default";

const collator = new Intl.Collator();

function split<Conversation extends Channel | DirectConversation>(conversations: Conversation[]) {
  const read = conversations.filter(({ unreadCount }) => unreadCount === 0);
  return {
    unread: conversations.filter(({ unreadCount }) => unreadCount > 0),
    favorites: read.filter(({ favorite }) => favorite),
    regular: read.filter(({ favorite }) => !favorite),
  };
}

function groupChannels(
  channels: Channel[],
  { categories, uncategorizedChannelIds }: SidebarContent,
  isFiltering: boolean,
): ChannelGroup[] {
  const byId = new Map(channels.map((channel) => [channel.id, channel]));
  const groups = categories.map((category) => ({
    id: category.id,
    category,
    channels: category.channelIds.flatMap((id) => byId.get(id) ?? []),
  }));

  const categorized = new Set(categories.flatMap(({ channelIds }) => channelIds));
  const places = new Map(uncategorizedChannelIds.map((id, index) => [id, index]));
  const placeOf = ({ id }: Channel) => places.get(id) ?? Number.MAX_SAFE_INTEGER;
  const uncategorized = channels
    .filter(({ id }) => !categorized.has(id))
    .sort((a, b) => placeOf(a) - placeOf(b) || collator.compare(a.displayName, b.displayName));

  return [{ id: uncategorizedGroupId, category: null, channels: uncategorized }, ...groups].filter(
    ({ category, channels: { length } }) => length > 0 || (category !== null && !isFiltering),
  );
}

/** Puts the conversations that the query finds, or all of them, into their sections. */
export function arrangeSidebar(content: SidebarContent): Arrangement {
  const { query, locale } = content;
  const wanted = query.trim().toLocaleLowerCase(locale);
  const fits = (text: string) => wanted === "" || text.toLocaleLowerCase(locale).includes(wanted);

  const channels = split(content.channels.filter(({ displayName, name }) => fits(`${displayName} ${name}`)));
  const directMessages = split(content.directMessages.filter(({ displayName }) => fits(displayName)));
  return {
    unread: { channels: channels.unread, directMessages: directMessages.unread },
    favorites: { channels: channels.favorites, directMessages: directMessages.favorites },
    groups: groupChannels(channels.regular, content, wanted !== ""),
    directMessages: directMessages.regular,
  };
}

/** Takes each list as it was before where it holds the same, so that its rows need not be drawn again. */
export function keepLists(before: Arrangement | undefined, now: Arrangement): Arrangement {
  if (before === undefined) return now;
  const keep = <Row>(old: Row[] = [], list: Row[]) =>
    old.length === list.length && old.every((row, index) => row === list[index]) ? old : list;
  const keepBoth = (old: Conversations, { channels, directMessages }: Conversations) => ({
    channels: keep(old.channels, channels),
    directMessages: keep(old.directMessages, directMessages),
  });
  const channelsOf = new Map(before.groups.map(({ id, channels }) => [id, channels]));
  return {
    unread: keepBoth(before.unread, now.unread),
    favorites: keepBoth(before.favorites, now.favorites),
    groups: now.groups.map((group) => ({
      ...group,
      channels: keep(channelsOf.get(group.id), group.channels),
    })),
    directMessages: keep(before.directMessages, now.directMessages),
  };
}

/** An arrangement that keeps what it can of the last one. */
export function createArranger(): typeof arrangeSidebar {
  let last: Arrangement | undefined;
  return (content) => {
    last = keepLists(last, arrangeSidebar(content));
    return last;
  };
}

/** The first rows of an arrangement, in the order in which they stand below each other. */
export function takeFirstRows(arrangement: Arrangement, count: number): Arrangement {
  let left = count;
  const take = <Row>(rows: Row[]) => {
    const taken = rows.slice(0, left);
    left -= taken.length;
    return taken;
  };
  const takeBoth = ({ channels, directMessages }: Conversations) => ({
    channels: take(channels),
    directMessages: take(directMessages),
  });
  return {
    unread: takeBoth(arrangement.unread),
    favorites: takeBoth(arrangement.favorites),
    groups: arrangement.groups.map((group) => ({ ...group, channels: take(group.channels) })),
    directMessages: take(arrangement.directMessages),
  };
}

/** The section that holds a conversation: it is another one as soon as the conversation has been read. */
export function findSection(
  { unread, favorites, groups }: Arrangement,
  conversationId: string | undefined,
): string | undefined {
  const holds = ({ channels, directMessages }: Conversations) =>
    [...channels, ...directMessages].some(({ id }) => id === conversationId);
  if (holds(unread)) return "unread";
  if (holds(favorites)) return "favorites";
  return groups.find(({ channels }) => channels.some(({ id }) => id === conversationId))?.id;
}
