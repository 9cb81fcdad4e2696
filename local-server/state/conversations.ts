import type { Channel, DirectConversation } from "../../src/contracts/conversations";
import { found, Refusal } from "../errors";
import type { ChannelState, Company, Conversation, DirectState, Seat, TeamUser } from "./company";
import { isTeamAdmin } from "./people";

const unreadLimit = 100;

/** The conversation and the user's place in it; to everybody else it does not exist. */
export function conversationFor(
  company: Company,
  conversationId: string,
  user: TeamUser,
): { conversation: Conversation; seat: Seat } {
  const conversation = company.conversations.get(conversationId);
  const seat = conversation?.seats.get(user.id);
  if (!conversation || !seat) throw new Refusal(404, "CHANNEL_NOT_FOUND", "Conversation was not found");
  return { conversation, seat };
}

export function channelFor(company: Company, channelId: string, user: TeamUser): ChannelState {
  const channel = company.conversations.get(channelId);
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
  return [...conversation.seats.keys()].map((userId) => company.user(userId).accountId);
}

export function countUnread(conversation: Conversation, userId: string): number {
  const read = conversation.seats.get(userId)?.readSequence ?? conversation.lastSequence;
  let count = 0;
  for (let index = conversation.messages.length - 1; index >= 0 && count < unreadLimit; index--) {
    const message = conversation.messages[index];
    if (!message || message.sequence <= read) break;
    if (message.author.id !== userId && !message.systemEvent) count++;
  }
  return count;
}

export function managesChannel(channel: ChannelState, user: TeamUser): boolean {
  return isTeamAdmin(user) || channel.seats.get(user.id)?.role === "manager";
}

export function toChannel(channel: ChannelState, user: TeamUser): Channel {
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

export function toDirect(company: Company, direct: DirectState, user: TeamUser): DirectConversation {
  const participants = [...direct.seats.keys()].map((id) => {
    const { accountId } = company.user(id);
    const { displayName, status } = company.person(accountId);
    return { id, accountId, displayName, status };
  });
  const others = participants.filter(({ id }) => id !== user.id);
  const names = (others.length > 0 ? others : participants).map(({ displayName }) => displayName);
  return {
    id: direct.id,
    organizationId: direct.teamId,
    title: direct.title,
    displayName: direct.title ?? names.join(", "),
    favorite: direct.seats.get(user.id)?.favorite ?? false,
    participants,
    lastSequence: direct.lastSequence,
    unreadCount: countUnread(direct, user.id),
    lastActivityAt: direct.messages.at(-1)?.createdAt ?? null,
  };
}
