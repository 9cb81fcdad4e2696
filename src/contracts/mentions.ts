/*
 * Defines the zod schemas for mentions of a user, a group and a whole conversation, as they appear
 * in messages, in suggestion lists and in the check of a draft. The three words for a whole
 * conversation come from one list, which also keeps groups from taking them as names. Candidates
 * of the three kinds share a union told apart by `kind`, and each schema exports its parsed type
 * under the same name.
 */
import * as z from "zod/mini";
import { AuthorKind } from "./conversations";
import { checked, integer, list, maxMessageLength, oneOf, queryInteger, text, trimmedText } from "./fields";
import { UserIdentity } from "./people";

/**
 * These must stay in lower case, since `isChannelMentionName` and `extractChannelMentionNames`
 * compare them with lowercased names. Three words lead to two scopes: `all` and `channel` both
 * mean `channel`.
 */
export const ChannelMentionName = oneOf(["all", "channel", "here"]);
export type ChannelMentionName = z.infer<typeof ChannelMentionName>;

/** Whom a conversation-wide mention reaches: every member, or the members present now. */
export const ChannelMentionScope = oneOf(["channel", "here"]);
export type ChannelMentionScope = z.infer<typeof ChannelMentionScope>;

/**
 * The upper bound of 80 equals the longest name that `mentionPattern` picks out of a text.
 */
export const UserMention = z.object({
  user: z.extend(UserIdentity, { kind: AuthorKind }),
  mentionName: trimmedText(1, 80),
});
export type UserMention = z.infer<typeof UserMention>;

/**
 * At least one word must have caused the mention, and three is the number of words there are.
 */
export const ChannelMention = z.object({
  scope: ChannelMentionScope,
  mentionNames: list(ChannelMentionName, 1, 3),
  targetMemberCount: integer(0, 100_000),
});
export type ChannelMention = z.infer<typeof ChannelMention>;

/**
 * Trimming and lowercasing come before the checks, so " Dev-Team " passes as "dev-team" and "Here"
 * is caught as reserved. The pattern wants a letter or digit at both ends: "a" passes, "dev-"
 * fails. The callback can use a function declared further down because function declarations are
 * hoisted.
 */
export const GroupMentionName = checked(
  z.string(),
  z.trim(),
  z.toLowerCase(),
  z.minLength(1),
  z.maxLength(64),
  z.regex(/^[a-z0-9](?:[a-z0-9_-]*[a-z0-9])?$/),
  z.refine((name) => !isChannelMentionName(name), "all, channel and here are reserved channel mention names"),
);
export type GroupMentionName = z.infer<typeof GroupMentionName>;

export const maxGroupNameLength = 80;
export const GroupName = trimmedText(1, maxGroupNameLength);

export const UserGroup = z.object({
  id: z.uuid(),
  name: GroupName,
  mentionName: GroupMentionName,
});
export type UserGroup = z.infer<typeof UserGroup>;

export const GroupMention = z.extend(UserGroup, { notifiedMemberCount: integer(0, 256) });
export type GroupMention = z.infer<typeof GroupMention>;

/**
 * The outer `kind` tells candidates apart; the `kind` inside `user` is the author's and plays no
 * part in that. Only this candidate can be a non-member or be added to the channel; the other two
 * fix both fields.
 */
export const UserMentionCandidate = z.extend(UserMention, {
  kind: z.literal("user"),
  membership: oneOf(["member", "non_member"]),
  canAddToChannel: z.boolean(),
});
export type UserMentionCandidate = z.infer<typeof UserMentionCandidate>;

export const GroupMentionCandidate = z.object({
  kind: z.literal("group"),
  group: UserGroup,
  mentionName: GroupMentionName,
  membership: z.literal("member"),
  canAddToChannel: z.literal(false),
  totalMemberCount: integer(0, 256),
  channelMemberCount: integer(0, 256),
});
export type GroupMentionCandidate = z.infer<typeof GroupMentionCandidate>;

export const ChannelMentionCandidate = z.object({
  kind: z.literal("channel"),
  mentionName: ChannelMentionName,
  scope: ChannelMentionScope,
  membership: z.literal("member"),
  canAddToChannel: z.literal(false),
  canUse: z.boolean(),
  targetMemberCount: integer(0, 100_000),
});
export type ChannelMentionCandidate = z.infer<typeof ChannelMentionCandidate>;

/**
 * `kind` alone selects the schema to apply, so an added candidate needs a literal of its own, and
 * an unknown `kind` is refused.
 */
export const MentionCandidate = z.discriminatedUnion("kind", [
  UserMentionCandidate,
  GroupMentionCandidate,
  ChannelMentionCandidate,
]);
export type MentionCandidate = z.infer<typeof MentionCandidate>;

/**
 * Holds as many candidates as the highest `limit` of `MentionCandidateQuery`.
 */
export const MentionCandidateList = z.object({ candidates: list(MentionCandidate, 0, 50) });
export type MentionCandidateList = z.infer<typeof MentionCandidateList>;

/**
 * A default is returned without passing through the inner schema, so it must already have the
 * parsed form: the number 20, not a string.
 */
export const MentionCandidateQuery = z.object({
  q: z._default(trimmedText(0, 80), ""),
  limit: z._default(queryInteger(1, 50), 20),
});
export type MentionCandidateQuery = z.infer<typeof MentionCandidateQuery>;

export const ValidateMentionsRequest = z.object({ text: text(0, maxMessageLength) });
export type ValidateMentionsRequest = z.infer<typeof ValidateMentionsRequest>;

/** What the server found in a draft before it is sent. */
export const MentionValidation = z.object({
  mentions: list(UserMention, 0, 20),
  nonMembers: list(UserMentionCandidate, 0, 20),
  groupMentions: z._default(list(GroupMention, 0, 20), []),
  channelMention: z._default(z.nullable(ChannelMention), null),
});
export type MentionValidation = z.infer<typeof MentionValidation>;

/** Whether a name is one of the words that mention a whole conversation. */
export function isChannelMentionName(name: string): boolean {
  // The whole name has to match, whatever its case: "ALL" is reserved, "hereby" is not.
  return ChannelMentionName.options.some((option) => option === name.toLocaleLowerCase());
}
