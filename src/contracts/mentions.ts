import * as z from "zod";
import { AuthorKind } from "./conversations";
import { DateTime, hasAnyField, IdString } from "./fields";
import { User, UserIdentity, UserStatus } from "./people";

export const ChannelMentionName = z.enum(["all", "channel", "here"]);
export type ChannelMentionName = z.infer<typeof ChannelMentionName>;

/** Whom a conversation-wide mention reaches: every member, or the members present now. */
export const ChannelMentionScope = z.enum(["channel", "here"]);
export type ChannelMentionScope = z.infer<typeof ChannelMentionScope>;

export const UserGroupSource = z.enum(["manual", "ldap"]);
export type UserGroupSource = z.infer<typeof UserGroupSource>;

export const UserGroupRole = z.enum(["member", "manager"]);
export type UserGroupRole = z.infer<typeof UserGroupRole>;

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

export const QuotaPriority = z.int().min(0).max(1000);
export type QuotaPriority = z.infer<typeof QuotaPriority>;

/** How much AI the members of a group may use in a day. */
export const AiUsageQuota = z.discriminatedUnion("mode", [
  z.object({ mode: z.literal("none"), dailyLimit: z.null(), priority: QuotaPriority }),
  z.object({ mode: z.literal("unlimited"), dailyLimit: z.null(), priority: QuotaPriority }),
  z.object({
    mode: z.literal("requests"),
    dailyLimit: z.int().min(1).max(100_000),
    priority: QuotaPriority,
  }),
  z.object({
    mode: z.literal("tokens"),
    dailyLimit: z.int().min(1000).max(1_000_000_000),
    priority: QuotaPriority,
  }),
]);
export type AiUsageQuota = z.infer<typeof AiUsageQuota>;

export const AdminUserGroup = UserGroup.extend({
  description: z.string().trim().max(250),
  source: UserGroupSource,
  aiUsageQuota: AiUsageQuota,
  memberCount: z.int().min(0).max(256),
  managerCount: z.int().min(0).max(256),
  archivedAt: DateTime.nullable(),
  createdAt: DateTime,
  updatedAt: DateTime,
});
export type AdminUserGroup = z.infer<typeof AdminUserGroup>;

export const AdminUserGroupPage = z.object({
  groups: z.array(AdminUserGroup),
  nextCursor: z.string().max(512).nullable(),
});
export type AdminUserGroupPage = z.infer<typeof AdminUserGroupPage>;

export const AdminUserGroupMember = z.object({
  accountId: IdString,
  userId: IdString,
  displayName: User.shape.displayName,
  email: z.email(),
  status: UserStatus,
  role: UserGroupRole,
  addedAt: DateTime,
});
export type AdminUserGroupMember = z.infer<typeof AdminUserGroupMember>;

export const AdminUserGroupMemberList = z.object({ members: z.array(AdminUserGroupMember).max(256) });
export type AdminUserGroupMemberList = z.infer<typeof AdminUserGroupMemberList>;

export const GroupCandidate = z.object({
  accountId: IdString,
  displayName: User.shape.displayName,
  email: z.email().nullable(),
  status: UserStatus,
});
export type GroupCandidate = z.infer<typeof GroupCandidate>;

export const GroupCandidatePage = z.object({
  candidates: z.array(GroupCandidate),
  nextCursor: z.string().max(512).nullable(),
});
export type GroupCandidatePage = z.infer<typeof GroupCandidatePage>;

export const CreateAdminGroupRequest = z.object({
  name: UserGroup.shape.name,
  mentionName: GroupMentionName,
  description: z.string().trim().max(250).default(""),
  aiUsageQuota: AiUsageQuota.optional(),
});
export type CreateAdminGroupRequest = z.infer<typeof CreateAdminGroupRequest>;

export const UpdateAdminGroupRequest = z
  .object({
    name: UserGroup.shape.name,
    mentionName: GroupMentionName,
    description: z.string().trim().max(250),
    aiUsageQuota: AiUsageQuota,
    archived: z.boolean(),
  })
  .partial()
  .refine(hasAnyField, "At least one user group field is required");
export type UpdateAdminGroupRequest = z.infer<typeof UpdateAdminGroupRequest>;

export const SaveAdminGroupMemberRequest = z.object({
  accountId: IdString,
  role: UserGroupRole.default("member"),
});
export type SaveAdminGroupMemberRequest = z.infer<typeof SaveAdminGroupMemberRequest>;

/** Whether a name is one of the words that mention a whole conversation. */
export function isChannelMentionName(name: string): boolean {
  return ChannelMentionName.options.some((option) => option === name.toLocaleLowerCase());
}
