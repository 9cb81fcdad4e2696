/*
 * Resolves "@" mentions in two directions. findMentions takes a finished text and reports the
 * people, groups and channel-wide words in it, while suggestMentions takes the beginning of a name
 * and lists what could be written. Both build people with toCandidate and count seats with
 * usersHere, so membership and member counts mean the same in either answer. Nothing is stored
 * here: each call reads the current seats, groups, presence and permissions.
 */
import {
  detectChannelMentionScope,
  extractChannelMentionNames,
  extractMentionNames,
} from "../../src/contracts/mention-names";
import {
  type ChannelMention,
  type ChannelMentionScope,
  type MentionCandidate,
  MentionCandidateList,
  MentionCandidateQuery,
  MentionValidation,
  type UserMentionCandidate,
  ValidateMentionsRequest,
} from "../../src/contracts/mentions";
import type { Company, TeamUser } from "../core/company";
import { contains } from "../core/lists";
import { presenceOf } from "../core/presence";
import { type Route, route } from "../core/route";
import { type Group, groupsIn } from "../people/groups";
import { toAuthor } from "../people/people";
import { type Conversation, managesChannel, permitsIn, placeOf } from "./conversation";

/**
 * Caps people and groups separately in findMentions, so a text can yield up to 20 of each. The
 * candidates route uses the limit of its query instead.
 */
const limit = 20;
/**
 * The whole name must consist of letters, digits, "_", "." or "-". Hangul counts as letters
 * through \p{L}, which needs the u flag; "Mina Park" fails because of the space.
 */
const writable = /^[\p{L}\p{N}_.-]+$/u;

/** The name to write behind "@": names with spaces give way to the user name. */
function mentionNameOf(company: Company, user: TeamUser): string {
  const { displayName, username } = company.person(user.accountId);
  return writable.test(displayName) ? displayName : username;
}

/**
 * membership describes the user, but canAddToChannel depends on the asker: it is true only for a
 * non-member when the asker manages the channel, and so is false in direct conversations.
 */
function toCandidate(
  company: Company,
  conversation: Conversation,
  asker: TeamUser,
  user: TeamUser,
): UserMentionCandidate {
  const { kind, ...identity } = toAuthor(company, user.id);
  const isMember = conversation.seats.has(user.id);
  return {
    kind: "user",
    user: { ...identity, kind },
    mentionName: mentionNameOf(company, user),
    membership: isMember ? "member" : "non_member",
    canAddToChannel: !isMember && managesChannel(conversation, asker),
  };
}

/**
 * Scope "channel" takes everybody seated and "here" only those whose presence is active: with 12
 * seats and 5 people active, that is 12 or 5. The writer is not left out.
 */
function usersHere(company: Company, conversation: Conversation, scope: "channel" | "here"): TeamUser[] {
  const users = [...conversation.seats.keys()].map((id) => company.user(id));
  return users.filter(({ accountId }) => scope === "channel" || presenceOf(company, accountId) === "active");
}

/**
 * Passes "channel" so that presence plays no part: these are the group's people who have a seat,
 * whether or not they are active.
 */
function membersOf(company: Company, conversation: Conversation, group: Group): TeamUser[] {
  return usersHere(company, conversation, "channel").filter(({ accountId }) => group.members.has(accountId));
}

/** Whether a user may mention a whole channel, or those who are there now. */
function mayMention(
  company: Company,
  conversation: Conversation,
  user: TeamUser,
  scope: ChannelMentionScope,
): boolean {
  return (
    conversation.kind === "channel" && permitsIn(company, conversation, user, `message.mention_${scope}`)
  );
}

/** Who and what a text mentions when this person writes it in this conversation. */
export function findMentions(
  company: Company,
  conversation: Conversation,
  writer: TeamUser,
  text: string,
): MentionValidation {
  const written = new Map(extractMentionNames(text).map((name) => [name.toLocaleLowerCase(), name]));
  const names = [...written.keys()];
  const users = company.usersOf(conversation.teamId).flatMap((user) => {
    const { displayName, username, status } = company.person(user.accountId);
    // The display name is tried before the user name. Display names need not be unique here: two
    // active people who share one are both mentioned.
    const mentionName = written.get(displayName.toLocaleLowerCase()) ?? written.get(username);
    if (status !== "active" || mentionName === undefined) return [];
    // mentionName must follow the spread, so that the spelling in the text replaces the one
    // toCandidate would suggest.
    return { ...toCandidate(company, conversation, writer, user), mentionName };
  });
  const candidates = users.slice(0, limit);
  const groups = groupsIn(company).filter(
    ({ archivedAt, mentionName }) => !archivedAt && names.includes(mentionName),
  );
  const scope = detectChannelMentionScope(text);
  // A channel-wide mention without permission becomes null instead of raising an error, so the
  // text counts as having none. That is also the outcome in a direct conversation.
  const channelMention: ChannelMention | null =
    scope && mayMention(company, conversation, writer, scope)
      ? {
          scope,
          mentionNames: extractChannelMentionNames(text),
          targetMemberCount: usersHere(company, conversation, scope).length,
        }
      : null;
  // nonMembers is a subset of mentions, as both come from the same capped list; a person outside
  // the conversation appears in both.
  return {
    mentions: candidates.map(({ user, mentionName }) => ({ user, mentionName })),
    nonMembers: candidates.filter(({ membership }) => membership === "non_member"),
    groupMentions: groups.slice(0, limit).map((group) => ({
      id: group.id,
      name: group.name,
      mentionName: group.mentionName,
      notifiedMemberCount: membersOf(company, conversation, group).length,
    })),
    channelMention,
  };
}

/** What the composer offers behind an "@": members first, then groups with people of the team, everybody, and others. */
function suggestMentions(
  company: Company,
  conversation: Conversation,
  writer: TeamUser,
  query: string,
): MentionCandidate[] {
  const matches = (...names: string[]) => names.some((name) => contains(name, query));
  const team = company.usersOf(conversation.teamId);
  const users = team
    .filter((user) => {
      const { displayName, username, status } = company.person(user.accountId);
      // Unlike in findMentions, the writer is left out, so people are not offered themselves.
      return user.id !== writer.id && status === "active" && matches(displayName, username);
    })
    .map((user) => toCandidate(company, conversation, writer, user));
  // One member from the team is enough for a group to be offered, even if nobody from it sits in
  // the conversation; its channelMemberCount is then 0.
  const groups = groupsIn(company).filter(
    ({ archivedAt, name, mentionName, members }) =>
      !archivedAt && matches(name, mentionName) && team.some(({ accountId }) => members.has(accountId)),
  );
  const words = (["all", "channel", "here"] as const).filter((word) => matches(word));
  // The order decides what survives, because the route cuts this list at its limit: people outside
  // the conversation are the first to drop off.
  return [
    ...users.filter(({ membership }) => membership === "member"),
    ...groups.map((group): MentionCandidate => {
      // The two counts below differ in reach: a group of 8 with 3 people seated here gives a total
      // of 8 and a channel count of 3.
      const { id, name, mentionName, members } = group;
      return {
        kind: "group",
        group: { id, name, mentionName },
        mentionName,
        membership: "member",
        canAddToChannel: false,
        totalMemberCount: members.size,
        channelMemberCount: membersOf(company, conversation, group).length,
      };
    }),
    ...words.map((mentionName): MentionCandidate => {
      // "all" and "channel" are two words for the same scope. Without permission the word is still
      // offered, with canUse false.
      const scope = mentionName === "here" ? "here" : "channel";
      return {
        kind: "channel",
        mentionName,
        scope,
        membership: "member",
        canAddToChannel: false,
        canUse: mayMention(company, conversation, writer, scope),
        targetMemberCount: usersHere(company, conversation, scope).length,
      };
    }),
    ...users.filter(({ membership }) => membership === "non_member"),
  ];
}

export const mentionRoutes: readonly Route[] = [
  route("GET", "/conversations/:conversationId/mention-candidates", (call) => {
    // Both routes go through placeOf first, so somebody without a seat gets a 404 and learns
    // nothing about the members.
    const { conversation } = placeOf(call);
    const { q, limit } = call.query(MentionCandidateQuery);
    const candidates = suggestMentions(call.company, conversation, call.user, q).slice(0, limit);
    return call.answer(MentionCandidateList, { candidates });
  }),
  route("POST", "/conversations/:conversationId/mentions/validate", async (call) => {
    const { conversation } = placeOf(call);
    const { text } = await call.body(ValidateMentionsRequest);
    return call.answer(MentionValidation, findMentions(call.company, conversation, call.user, text));
  }),
];
