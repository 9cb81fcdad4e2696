/*
 * Creates and finds channels and direct conversations in the company's `conversations` map and
 * shapes them for a client. Membership is an entry in a conversation's `seats`, keyed by user id,
 * and access, unread counts and channel roles are read from it. `conversationFor` insists on a
 * seat, while `channelFor` also admits people who have not joined. `toChannel` and `toDirect` take
 * the viewer, since the same conversation looks different to each member.
 */
import { randomUUID } from "node:crypto";
import type {
  Channel,
  ChannelManagement,
  ChannelMember,
  DirectConversation,
} from "../../src/contracts/conversations";
import { found, Refusal } from "../errors";
import {
  type ChannelState,
  type Company,
  type Conversation,
  type DirectState,
  newSeat,
  type Seat,
  type TeamUser,
} from "./company";
import { isTeamAdmin, nameOf, toAuthor } from "./people";

/**
 * Counting stops here, so a count of 100 means 100 or more.
 */
const unreadLimit = 100;

type NewChannel = Pick<ChannelState, "id" | "teamId" | "name" | "displayName"> & Partial<ChannelState>;

/** Adds a channel that nobody is in yet. */
export function addChannel(company: Company, channel: NewChannel): ChannelState {
  // The defaults come first and the caller's fields last, so whatever `channel` sets wins. A key
  // that is present but undefined would also replace its default.
  const added: ChannelState = {
    kind: "channel",
    visibility: "public",
    purpose: "",
    header: "",
    postingPolicy: "everyone",
    archivedAt: null,
    createdAt: company.now(),
    seats: new Map(),
    messages: [],
    lastSequence: 0,
    pins: [],
    notices: [],
    polls: [],
    ...channel,
  };
  company.conversations.set(added.id, added);
  return added;
}

/** The direct conversation of exactly these people: the one that they have, or a new one. */
export function openDirect(
  company: Company,
  user: TeamUser,
  otherUserIds: readonly string[],
  title: string | null,
  id = `dm-${randomUUID()}`,
): DirectState {
  // The set drops repeats and the user's own id among the others: user a with others b, a, b gives
  // a, b. Without any others it is a conversation with oneself.
  const userIds = [...new Set([user.id, ...otherUserIds])];
  // Everybody is checked before anything is stored or shown again, so a refusal leaves no trace.
  for (const id of userIds) {
    if (company.user(id).teamId !== user.teamId) throw new Refusal(404, "NOT_FOUND", "User was not found");
  }
  // Since `userIds` has no repeats, equal size plus every id present means the same people in any
  // order. Without the size check, asking for a and b would also find a conversation of a, b and
  // c.
  const known = [...company.conversations.values()].find(
    (one) =>
      one.kind === "direct" && one.seats.size === userIds.length && userIds.every((id) => one.seats.has(id)),
  );
  if (known?.kind === "direct") {
    const seat = known.seats.get(user.id);
    // Only the caller's seat is brought back; others who closed the conversation keep it hidden.
    // The `title` and `id` that were passed play no part here.
    if (seat) seat.hidden = false;
    return known;
  }
  const createdAt = company.now();
  const direct: DirectState = {
    kind: "direct",
    id,
    teamId: user.teamId,
    title,
    createdAt,
    seats: new Map(userIds.map((id) => [id, newSeat(createdAt)])),
    messages: [],
    lastSequence: 0,
    pins: [],
    notices: [],
    polls: [],
  };
  company.conversations.set(direct.id, direct);
  return direct;
}

/** The conversation and the user's place in it; to everybody else it does not exist. */
export function conversationFor(
  company: Company,
  conversationId: string,
  user: TeamUser,
): { conversation: Conversation; seat: Seat } {
  const conversation = company.conversations.get(conversationId);
  const seat = conversation?.seats.get(user.id);
  // An unknown id and a missing seat get the same refusal, so the answer does not reveal that the
  // conversation exists.
  if (!conversation || !seat) throw new Refusal(404, "CHANNEL_NOT_FOUND", "Conversation was not found");
  return { conversation, seat };
}

/** A channel that the user may know of: a public one of the team, or one of their own. */
export function channelFor(company: Company, channelId: string, user: TeamUser): ChannelState {
  const channel = company.conversations.get(channelId);
  // The team must match before any of the three other conditions counts, so being an admin opens
  // private channels of one's own team only. The id of a direct conversation ends as not found.
  const visible =
    channel?.kind === "channel" &&
    channel.teamId === user.teamId &&
    (channel.visibility === "public" || channel.seats.has(user.id) || isTeamAdmin(user));
  return found(visible ? channel : undefined, "Channel", "CHANNEL_NOT_FOUND");
}

export function conversationsOf(company: Company, userId: string): Conversation[] {
  return [...company.conversations.values()].filter((conversation) => conversation.seats.has(userId));
}

export function accountsOf(company: Company, conversation: Conversation): string[] {
  // Seats hold user ids, but `Company.publish` addresses accounts, so the ids are translated here.
  return [...conversation.seats.keys()].map((userId) => company.user(userId).accountId);
}

export function countUnread(conversation: Conversation, userId: string): number {
  // Somebody without a seat counts as having read everything, so a public channel that they have
  // not joined shows 0 unread.
  const read = conversation.seats.get(userId)?.readSequence ?? conversation.lastSequence;
  let count = 0;
  // Walks back from the newest message and stops at the first one already read, which relies on
  // `messages` being in rising sequence. With sequences 5 to 8 and 6 read, it counts 8 and 7, then
  // stops: 2, or 1 if the user wrote one of them.
  for (let index = conversation.messages.length - 1; index >= 0 && count < unreadLimit; index--) {
    const message = conversation.messages[index];
    if (!message || message.sequence <= read) break;
    // The user's own messages and system events are passed over, but they do not end the walk.
    if (message.author.id !== userId && !message.systemEvent) count++;
  }
  return count;
}

/** Whether the user manages the channel; nobody manages a direct conversation. */
export function managesChannel(conversation: Conversation, user: TeamUser): boolean {
  if (conversation.kind === "direct") return false;
  // A team admin needs no seat for this; anybody else needs one with the manager role.
  return isTeamAdmin(user) || conversation.seats.get(user.id)?.role === "manager";
}

export function toChannel(channel: ChannelState, user: TeamUser): Channel {
  // There may be no seat, as for a public channel not joined. The personal fields then fall back
  // to defaults, and a null `currentUserRole` tells the client so.
  const seat = channel.seats.get(user.id);
  const manages = managesChannel(channel, user);
  return {
    id: channel.id,
    organizationId: channel.teamId,
    name: channel.name,
    displayName: channel.displayName,
    visibility: channel.visibility,
    purpose: channel.purpose,
    header: channel.header,
    favorite: seat?.favorite ?? false,
    muted: seat?.muted ?? false,
    notificationLevel: seat?.notificationLevel ?? "all",
    lastSequence: channel.lastSequence,
    unreadCount: countUnread(channel, user.id),
    lastActivityAt: channel.messages.at(-1)?.createdAt ?? null,
    archivedAt: channel.archivedAt,
    memberCount: channel.seats.size,
    currentUserRole: seat?.role ?? null,
    canManageMembers: manages,
    canManageRoles: manages,
    postingPolicy: channel.postingPolicy,
  };
}

/** The name by which a person knows a conversation. */
export function displayNameOf(company: Company, conversation: Conversation, userId: string): string {
  if (conversation.kind === "channel") return conversation.displayName;
  // An empty title counts as none, so the names are used instead.
  if (conversation.title) return conversation.title;
  const others = [...conversation.seats.keys()].filter((id) => id !== userId);
  // In a conversation with oneself nobody else is left, so the user's own name stands in for an
  // empty string.
  return (others.length > 0 ? others : [userId]).map((id) => nameOf(company, id)).join(", ");
}

export function toDirect(company: Company, direct: DirectState, user: TeamUser): DirectConversation {
  return {
    id: direct.id,
    organizationId: direct.teamId,
    title: direct.title,
    displayName: displayNameOf(company, direct, user.id),
    favorite: direct.seats.get(user.id)?.favorite ?? false,
    participants: [...direct.seats.keys()].map((id) => {
      const { accountId } = company.user(id);
      const { displayName, status } = company.person(accountId);
      return { id, accountId, displayName, status };
    }),
    lastSequence: direct.lastSequence,
    unreadCount: countUnread(direct, user.id),
    lastActivityAt: direct.messages.at(-1)?.createdAt ?? null,
  };
}

export function toMembers(company: Company, channel: ChannelState): ChannelMember[] {
  return [...channel.seats].map(([userId, { role }]) => {
    const { id, displayName, kind } = toAuthor(company, userId);
    const { status } = company.person(company.user(userId).accountId);
    return { user: { id, displayName, status, kind }, role };
  });
}

export function toManagement(company: Company, channel: ChannelState, user: TeamUser): ChannelManagement {
  const outside = company.usersOf(channel.teamId).filter(({ id }) => !channel.seats.has(id));
  return {
    channel: toChannel(channel, user),
    members: toMembers(company, channel),
    availableUsers: outside.flatMap(({ id, accountId }) => {
      const { displayName, status, kind } = company.person(accountId);
      // An empty array adds nothing to the result of `flatMap`, so people who are not active are
      // left out here, although they stay in `members` if they have a seat.
      return status === "active" ? [{ id, displayName, status, kind }] : [];
    }),
  };
}
