import * as z from "zod";
import { AuthorKind } from "./conversations";
import { UserIdentity } from "./people";

export const ChannelMentionName = z.enum(["all", "channel", "here"]);
export type ChannelMentionName = z.infer<typeof ChannelMentionName>;

/** Whom a conversation-wide mention reaches: every member, or the members present now. */
export const ChannelMentionScope = z.enum(["channel", "here"]);
export type ChannelMentionScope = z.infer<typeof ChannelMentionScope>;

export const UserMention = z.object({
  user: UserIdentity.extend({ kind: AuthorKind }),
  mentionName: z.string().trim().min(1).max(80),
});
export type UserMention = z.infer<typeof UserMention>;

export const ChannelMention = z.object({
  scope: ChannelMentionScope,
  mentionNames: z.array(ChannelMentionName).min(1).max(3),
  targetMemberCount: z.int().min(0).max(100_000),
});
export type ChannelMention = z.infer<typeof ChannelMention>;

export const GroupMentionName = z
  .string()
  .trim()
  .toLowerCase()
  .min(1)
  .max(64)
  .regex(/^[a-z0-9](?:[a-z0-9_-]*[a-z0-9])?$/)
  .refine((name) => !isChannelMentionName(name), "all, channel and here are reserved channel mention names");
export type GroupMentionName = z.infer<typeof GroupMentionName>;

export const UserGroup = z.object({
  id: z.uuid(),
  name: z.string().trim().min(1).max(80),
  mentionName: GroupMentionName,
});
export type UserGroup = z.infer<typeof UserGroup>;

export const GroupMention = UserGroup.extend({ notifiedMemberCount: z.int().min(0).max(256) });
export type GroupMention = z.infer<typeof GroupMention>;

export const UserMentionCandidate = UserMention.extend({
  kind: z.literal("user"),
  membership: z.enum(["member", "non_member"]),
  canAddToChannel: z.boolean(),
});
export type UserMentionCandidate = z.infer<typeof UserMentionCandidate>;

export const GroupMentionCandidate = z.object({
  kind: z.literal("group"),
  group: UserGroup,
  mentionName: GroupMentionName,
  membership: z.literal("member"),
  canAddToChannel: z.literal(false),
  totalMemberCount: z.int().min(0).max(256),
  channelMemberCount: z.int().min(0).max(256),
});
export type GroupMentionCandidate = z.infer<typeof GroupMentionCandidate>;

export const ChannelMentionCandidate = z.object({
  kind: z.literal("channel"),
  mentionName: ChannelMentionName,
  scope: ChannelMentionScope,
  membership: z.literal("member"),
  canAddToChannel: z.literal(false),
  canUse: z.boolean(),
  targetMemberCount: z.int().min(0).max(100_000),
});
export type ChannelMentionCandidate = z.infer<typeof ChannelMentionCandidate>;

export const MentionCandidate = z.discriminatedUnion("kind", [
  UserMentionCandidate,
  GroupMentionCandidate,
  ChannelMentionCandidate,
]);
export type MentionCandidate = z.infer<typeof MentionCandidate>;

export const MentionCandidateList = z.object({ candidates: z.array(MentionCandidate).max(50) });
export type MentionCandidateList = z.infer<typeof MentionCandidateList>;

export const MentionCandidateQuery = z.object({
  q: z.string().trim().max(80).default(""),
  limit: z.coerce.number().int().min(1).max(50).default(20),
});
export type MentionCandidateQuery = z.infer<typeof MentionCandidateQuery>;

export const ValidateMentionsRequest = z.object({ text: z.string().max(16_000) });
export type ValidateMentionsRequest = z.infer<typeof ValidateMentionsRequest>;

/** What the server found in a draft before it is sent. */
export const MentionValidation = z.object({
  mentions: z.array(UserMention).max(20),
  nonMembers: z.array(UserMentionCandidate).max(20),
  groupMentions: z.array(GroupMention).max(20).default([]),
  channelMention: ChannelMention.nullable().default(null),
});
export type MentionValidation = z.infer<typeof MentionValidation>;

/** Whether a name is one of the words that mention a whole conversation. */
export function isChannelMentionName(name: string): boolean {
  return ChannelMentionName.options.some((option) => option === name.toLocaleLowerCase());
}
