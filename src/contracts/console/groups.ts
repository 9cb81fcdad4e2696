/*
 * Defines how the console lists, creates and changes user groups, their members and their daily AI
 * quota. AdminUserGroup extends the UserGroup that is shared with mentions, and the group and
 * candidate lists come in pages that carry a cursor. A create request fills in defaults, while an
 * update carries only the fields to change. Members and candidates are identified by `accountId`,
 * the key that SaveAdminGroupMemberRequest takes.
 */
import * as z from "zod/mini";
import {
  checked,
  DateTime,
  hasAnyField,
  IdString,
  integer,
  list,
  NextCursor,
  oneOf,
  shownName,
  trimmedText,
} from "../fields";
import { GroupMentionName, GroupName, UserGroup } from "../mentions";
import { DisplayName, UserStatus } from "../people";

export const UserGroupSource = oneOf(["manual", "ldap"]);
export type UserGroupSource = z.infer<typeof UserGroupSource>;

export const UserGroupRole = oneOf(["member", "manager"]);
export type UserGroupRole = z.infer<typeof UserGroupRole>;

export const maxQuotaPriority = 1000;
export const QuotaPriority = integer(0, maxQuotaPriority);
export type QuotaPriority = z.infer<typeof QuotaPriority>;

export const maxGroupDescriptionLength = 250;
const GroupDescription = trimmedText(0, maxGroupDescriptionLength);

/**
 * These bound `dailyLimit` in AiUsageQuota, whose `mode` decides which pair applies. A limit of
 * 500 is valid for "requests", which start at 1, but too low for "tokens", which start at 1000;
 * "none" and "unlimited" take only an explicit null.
 */
export const mostDailyRequests = 100_000;
export const fewestDailyTokens = 1000;
export const mostDailyTokens = 1_000_000_000;

/** How much AI the members of a group may use in a day. */
export const AiUsageQuota = z.discriminatedUnion("mode", [
  z.object({ mode: z.literal("none"), dailyLimit: z.literal(null), priority: QuotaPriority }),
  z.object({ mode: z.literal("unlimited"), dailyLimit: z.literal(null), priority: QuotaPriority }),
  z.object({
    mode: z.literal("requests"),
    dailyLimit: integer(1, mostDailyRequests),
    priority: QuotaPriority,
  }),
  z.object({
    mode: z.literal("tokens"),
    dailyLimit: integer(fewestDailyTokens, mostDailyTokens),
    priority: QuotaPriority,
  }),
]);
export type AiUsageQuota = z.infer<typeof AiUsageQuota>;

/**
 * The count limits of 256 match the longest list that AdminUserGroupMemberList accepts, so they
 * have to be raised together.
 */
export const AdminUserGroup = z.extend(UserGroup, {
  description: GroupDescription,
  source: UserGroupSource,
  aiUsageQuota: AiUsageQuota,
  memberCount: integer(0, 256),
  managerCount: integer(0, 256),
  archivedAt: z.nullable(DateTime),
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
  displayName: shownName(DisplayName),
  email: z.email(),
  status: UserStatus,
  role: UserGroupRole,
  addedAt: DateTime,
});
export type AdminUserGroupMember = z.infer<typeof AdminUserGroupMember>;

export const AdminUserGroupMemberList = z.object({ members: list(AdminUserGroupMember, 0, 256) });
export type AdminUserGroupMemberList = z.infer<typeof AdminUserGroupMemberList>;

/**
 * Unlike a member, a candidate may have no email address, so code that handles both must expect
 * null here.
 */
export const GroupCandidate = z.object({
  accountId: IdString,
  displayName: shownName(DisplayName),
  email: z.nullable(z.email()),
  status: UserStatus,
});
export type GroupCandidate = z.infer<typeof GroupCandidate>;

export const GroupCandidatePage = z.object({
  candidates: z.array(GroupCandidate),
  nextCursor: NextCursor,
});
export type GroupCandidatePage = z.infer<typeof GroupCandidatePage>;

/**
 * A missing description becomes the empty text, but a missing quota stays undefined, which leaves
 * the choice of a quota to the handler.
 */
export const CreateAdminGroupRequest = z.object({
  name: GroupName,
  mentionName: GroupMentionName,
  description: z._default(GroupDescription, ""),
  aiUsageQuota: z.optional(AiUsageQuota),
});
export type CreateAdminGroupRequest = z.infer<typeof CreateAdminGroupRequest>;

/**
 * Every field is optional, yet a body without any of them is refused. The description has no
 * default here, unlike in the create request: a default would add an empty description to a body
 * that left it out, and such a body would then no longer count as empty.
 */
export const UpdateAdminGroupRequest = checked(
  z.partial(
    z.object({
      name: GroupName,
      mentionName: GroupMentionName,
      description: GroupDescription,
      aiUsageQuota: AiUsageQuota,
      archived: z.boolean(),
    }),
  ),
  z.refine(hasAnyField, "At least one user group field is required"),
);
export type UpdateAdminGroupRequest = z.infer<typeof UpdateAdminGroupRequest>;

/**
 * Without a role the account is saved as a plain "member"; "manager" has to be asked for.
 */
export const SaveAdminGroupMemberRequest = z.object({
  accountId: IdString,
  role: z._default(UserGroupRole, "member"),
});
export type SaveAdminGroupMemberRequest = z.infer<typeof SaveAdminGroupMemberRequest>;
