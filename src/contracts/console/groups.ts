import * as z from "zod";
import { DateTime, hasAnyField, IdString, NextCursor } from "../fields";
import { GroupMentionName, UserGroup } from "../mentions";
import { User, UserStatus } from "../people";

export const UserGroupSource = z.enum(["manual", "ldap"]);
export type UserGroupSource = z.infer<typeof UserGroupSource>;

export const UserGroupRole = z.enum(["member", "manager"]);
export type UserGroupRole = z.infer<typeof UserGroupRole>;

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
  nextCursor: NextCursor,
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
  nextCursor: NextCursor,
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
