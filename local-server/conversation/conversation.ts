import type { PermissionKey } from "../../src/contracts/console/roles";
import type {
  ChannelRole,
  ChannelVisibility,
  NotificationLevel,
  PostingPolicy,
} from "../../src/contracts/conversations";
import type { Message } from "../../src/contracts/messages";
import type { Company, HappeningAt, TeamUser } from "../core/company";
import { Refusal } from "../core/errors";
import { ownState } from "../core/own-state";
import type { Call } from "../core/route";
import { isTeamAdmin, nameOf } from "../people/people";
import { permits } from "../people/permissions";

const unreadLimit = 100;

/** A member's place in a conversation, with all that is theirs alone. */
export interface Seat {
  role: ChannelRole;
  joinedAt: string;
  favorite: boolean;
  muted: boolean;
  notificationLevel: NotificationLevel;
  readSequence: number;
  /** When the person read how far, the latest last. */
  reads: { sequence: number; at: string }[];
  /** The person has closed this direct conversation until somebody writes in it. */
  hidden: boolean;
}

export function newSeat(joinedAt: string): Seat {
  return {
    role: "member",
    joinedAt,
    favorite: false,
    muted: false,
    notificationLevel: "all",
    readSequence: 0,
    reads: [],
    hidden: false,
  };
}

export interface StoredMessage extends Omit<Message, "reactions" | "savedByMe" | "replyCount"> {
  replyCount: number;
  /** Emoji to the ids of the users who reacted with it, first reaction first. */
  reactors: Map<string, Set<string>>;
}

/** That somebody has pinned or announced a message. */
export interface Mark {
  messageId: string;
  at: string;
  userId: string;
}

interface ConversationBase {
  id: string;
  teamId: string;
  createdAt: string;
  /** By user id. */
  seats: Map<string, Seat>;
  messages: StoredMessage[];
  lastSequence: number;
  pins: Mark[];
  notices: Mark[];
}

export interface ChannelState extends ConversationBase {
  kind: "channel";
  name: string;
  displayName: string;
  visibility: ChannelVisibility;
  purpose: string;
  header: string;
  postingPolicy: PostingPolicy;
  archivedAt: string | null;
}

export interface DirectState extends ConversationBase {
  kind: "direct";
  title: string | null;
}

export type Conversation = ChannelState | DirectState;

/** All conversations of a company, by their id. */
export const conversationsIn = ownState((_: Company) => new Map<string, Conversation>());

export function conversationsWith(company: Company, userId: string): Conversation[] {
  return [...conversationsIn(company).values()].filter(({ seats }) => seats.has(userId));
}

/** What a conversation is before anybody has said anything in it. */
export function newConversation(company: Company): Omit<ConversationBase, "id" | "teamId"> {
  return {
    createdAt: company.now(),
    seats: new Map(),
    messages: [],
    lastSequence: 0,
    pins: [],
    notices: [],
  };
}

/** The conversation and the user's place in it; to everybody else it does not exist. */
export function conversationFor(
  company: Company,
  conversationId: string,
  user: TeamUser,
): { conversation: Conversation; seat: Seat } {
  const conversation = conversationsIn(company).get(conversationId);
  const seat = conversation?.seats.get(user.id);
  if (!conversation || !seat)
    throw new Refusal(
      404,
      "CHANNEL_NOT_FOUND",
      "대화를 찾을 수 없습니다.",
      "This conversation was not found.",
    );
  return { conversation, seat };
}

/** The same for the conversation that a request names. */
export function placeOf(call: Call<"conversationId">): { conversation: Conversation; seat: Seat } {
  return conversationFor(call.company, call.param("conversationId"), call.user);
}

export function accountsOf(company: Company, conversation: Conversation): string[] {
  return [...conversation.seats.keys()].map((userId) => company.user(userId).accountId);
}

/** Tells everybody in a conversation, or only these accounts, what has happened in it. */
export function tellMembers(
  company: Company,
  conversation: Conversation,
  happening: HappeningAt<{ organizationId: string; channelId: string }>,
  accountIds = accountsOf(company, conversation),
): void {
  const { teamId: organizationId, id: channelId } = conversation;
  company.publishAt({ organizationId, channelId }, happening, accountIds);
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

/** Whether the user manages the channel; nobody manages a direct conversation. */
export function managesChannel(conversation: Conversation, user: TeamUser): boolean {
  if (conversation.kind === "direct") return false;
  return isTeamAdmin(user) || conversation.seats.get(user.id)?.role === "manager";
}

/** Whether the roles of a user allow them this in a conversation. */
export function permitsIn(
  company: Company,
  conversation: Conversation,
  user: TeamUser,
  key: PermissionKey,
): boolean {
  return permits(company, user, key, conversation.seats.get(user.id)?.role === "manager");
}

/** The name by which a person knows a conversation. */
export function displayNameOf(company: Company, conversation: Conversation, userId: string): string {
  if (conversation.kind === "channel") return conversation.displayName;
  if (conversation.title) return conversation.title;
  const others = [...conversation.seats.keys()].filter((id) => id !== userId);
  return (others.length > 0 ? others : [userId]).map((id) => nameOf(company, id)).join(", ");
}
