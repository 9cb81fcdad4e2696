/*
 * Describes the administration of accounts, teams and channels, reusing the field schemas that the
 * rest of the program has for people and conversations. Lists come in pages that pair their rows
 * with a cursor, while changes use small bodies of their own. An account spans teams and has an
 * accountId, whereas each membership has its own userId within one team, so the two ids must not
 * be swapped.
 */
import * as z from "zod";
import { Channel, ChannelMember, ChannelMemberUser, ChannelVisibility, PostingPolicy } from "./conversations";
import { DateTime, IdString } from "./fields";
import { Organization, TeamMember, User, UserStatus, WorkspaceRole } from "./people";

const Count = z.int().min(0);

/** Leads to the next page; null on the last one. */
const NextCursor = z.string().max(512).nullable();

export const AccountMembership = z.object({
  /** The person's id within that team. */
  userId: IdString,
  organization: Organization,
  status: UserStatus,
  role: WorkspaceRole,
  joinedAt: DateTime,
});
export type AccountMembership = z.infer<typeof AccountMembership>;

/** A person across all teams. */
export const AdminAccount = z.object({
  accountId: IdString,
  displayName: User.shape.displayName,
  email: z.email(),
  authSource: z.enum(["local", "ldap", "sso"]),
  status: UserStatus,
  createdAt: DateTime,
  firstLoginAt: DateTime.nullable(),
  lastLoginAt: DateTime.nullable(),
  lastActiveAt: DateTime.nullable(),
  memberships: z.array(AccountMembership),
});
export type AdminAccount = z.infer<typeof AdminAccount>;

/**
 * Only a null cursor ends the list. The schema also lets an empty page carry a cursor, so the
 * number of rows is no sign of the end.
 */
export const AdminAccountPage = z.object({ users: z.array(AdminAccount), nextCursor: NextCursor });
export type AdminAccountPage = z.infer<typeof AdminAccountPage>;

export const AccountStatusUpdate = z.object({ status: UserStatus });
export type AccountStatusUpdate = z.infer<typeof AccountStatusUpdate>;

/**
 * Returns the new status with the number of sessions ended by the change; 0 is valid.
 */
export const AccountStatusResult = z.object({
  accountId: IdString,
  status: UserStatus,
  revokedSessions: Count,
});
export type AccountStatusResult = z.infer<typeof AccountStatusResult>;

/**
 * The literal admits only true, so a reply with sent set to false fails to parse and cannot pass
 * for a success.
 */
export const PasswordResetResult = z.object({ sent: z.literal(true), revokedSessions: Count });
export type PasswordResetResult = z.infer<typeof PasswordResetResult>;

/**
 * The counts are checked one by one and not against each other. Nothing here says whether
 * channelCount includes the archived channels.
 */
export const AdminTeam = z.object({
  organization: Organization,
  memberCount: Count,
  activeMemberCount: Count,
  channelCount: Count,
  archivedChannelCount: Count,
  logoUpdatedAt: DateTime.nullable(),
  createdAt: DateTime,
});
export type AdminTeam = z.infer<typeof AdminTeam>;

export const AdminTeamPage = z.object({ teams: z.array(AdminTeam), nextCursor: NextCursor });
export type AdminTeamPage = z.infer<typeof AdminTeamPage>;

/**
 * Adds the account's id to the team's own view of a member, so a row can be matched with an
 * AdminAccount.
 */
export const AdminTeamMember = TeamMember.extend({ accountId: IdString });
export type AdminTeamMember = z.infer<typeof AdminTeamMember>;

export const AdminTeamMemberPage = z.object({ members: z.array(AdminTeamMember), nextCursor: NextCursor });
export type AdminTeamMemberPage = z.infer<typeof AdminTeamMemberPage>;

/**
 * The person is named by account, as someone not yet in the team has no user id there. Leaving out
 * the role gives "member".
 */
export const AdminTeamMemberCreate = z.object({
  accountId: IdString,
  role: WorkspaceRole.default("member"),
});
export type AdminTeamMemberCreate = z.infer<typeof AdminTeamMemberCreate>;

/**
 * Unlike on creation, the role has no default, so an empty body is refused and cannot reset
 * someone to "member".
 */
export const AdminTeamMemberUpdate = z.object({ role: WorkspaceRole });
export type AdminTeamMemberUpdate = z.infer<typeof AdminTeamMemberUpdate>;

/**
 * Takes the name rules from Channel so that both accept the same names. A missing postingPolicy is
 * read as "everyone", but null is refused because a default replaces only undefined.
 */
export const AdminChannel = z.object({
  id: IdString,
  organization: Organization,
  name: Channel.shape.name,
  displayName: Channel.shape.displayName,
  visibility: ChannelVisibility,
  postingPolicy: PostingPolicy.default("everyone"),
  archivedAt: DateTime.nullable(),
  memberCount: Count,
  messageCount: Count,
  lastActivityAt: DateTime.nullable(),
  createdAt: DateTime,
});
export type AdminChannel = z.infer<typeof AdminChannel>;

export const AdminChannelPage = z.object({ channels: z.array(AdminChannel), nextCursor: NextCursor });
export type AdminChannelPage = z.infer<typeof AdminChannelPage>;

export const AdminChannelMemberPage = z.object({ members: z.array(ChannelMember), nextCursor: NextCursor });
export type AdminChannelMemberPage = z.infer<typeof AdminChannelMemberPage>;

/**
 * Adds a required email to each user, so a row with a missing or null address fails the whole
 * page.
 */
export const AdminChannelCandidatePage = z.object({
  users: z.array(ChannelMemberUser.extend({ email: z.email() })),
  nextCursor: NextCursor,
});
export type AdminChannelCandidatePage = z.infer<typeof AdminChannelCandidatePage>;
