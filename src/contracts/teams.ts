/*
 * Describes the data exchanged about teams: memberships and their order, creating a team, its
 * members and its invitations. Each schema shares its name with the type inferred from it, so a
 * change to the schema changes the type too. Parsing also trims, lowers case and fills in
 * defaults, so code has to go on with the parsed result and not with the raw body. Small records
 * such as `InvitationCandidate` and `InvitedRole` are built into the larger ones, where a change
 * to them takes effect as well.
 */
import * as z from "zod/mini";
import {
  areDistinct,
  checked,
  DateTime,
  IdString,
  list,
  oneOf,
  PositiveInteger,
  queryInteger,
  shownName,
  trimmedText,
} from "./fields";
import { DisplayName, Organization, TeamMember, TeamName, UserReference, WorkspaceRole } from "./people";

export const InvitationPolicy = oneOf(["admins_only", "admins_and_channel_managers", "everyone"]);
export type InvitationPolicy = z.infer<typeof InvitationPolicy>;

/**
 * `expired` is a status of its own: nothing here derives it from an invitation's `expiresAt`.
 */
export const InvitationStatus = oneOf(["pending", "accepted", "declined", "revoked", "expired"]);
export type InvitationStatus = z.infer<typeof InvitationStatus>;

/** The roles that an invitation may grant: nobody becomes a system administrator by invitation. */
export const InvitedRole = oneOf(["member", "workspace_admin"]);
export type InvitedRole = z.infer<typeof InvitedRole>;

/**
 * `logoUpdatedAt` may be null but not absent, while an absent `hasUnreadMessages` is read as
 * false.
 */
export const TeamMembership = z.object({
  organization: Organization,
  role: WorkspaceRole,
  memberCount: PositiveInteger,
  current: z.boolean(),
  logoUpdatedAt: z.nullable(DateTime),
  hasUnreadMessages: z._default(z.boolean(), false),
});
export type TeamMembership = z.infer<typeof TeamMembership>;

/**
 * An empty list is refused, so whoever reads a parsed one can count on a first team.
 */
export const TeamList = z.object({ teams: checked(z.array(TeamMembership), z.minLength(1)) });
export type TeamList = z.infer<typeof TeamList>;

/**
 * Takes 1 to 200 IDs and keeps them in the order given. A repeated ID refuses the whole request
 * instead of being dropped.
 */
export const TeamOrderRequest = z.object({
  teamIds: checked(list(IdString, 1, 200), z.refine(areDistinct, "Team IDs must be unique")),
});
export type TeamOrderRequest = z.infer<typeof TeamOrderRequest>;

/**
 * The slug is trimmed and lowered before it is measured and matched, so " Ops-1 " passes as
 * "ops-1"; with the pattern first, its spaces and capital would be refused. The pattern wants a
 * letter or digit at both ends, which rules out "ops-", but allows hyphens in a row between them.
 * It would also take a single character, which the minimum of 2 refuses.
 */
export const CreateTeamRequest = z.object({
  name: TeamName,
  slug: checked(
    z.string(),
    z.trim(),
    z.toLowerCase(),
    z.minLength(2),
    z.maxLength(80),
    z.regex(/^[a-z0-9](?:[a-z0-9-]*[a-z0-9])?$/),
  ),
});
export type CreateTeamRequest = z.infer<typeof CreateTeamRequest>;

export const InvitationSettings = z.object({
  policy: InvitationPolicy,
  canManage: z.boolean(),
  canInvite: z.boolean(),
});
export type InvitationSettings = z.infer<typeof InvitationSettings>;

/**
 * Only the policy can be changed: `canManage` or `canInvite` sent along is dropped in parsing.
 */
export const UpdateTeamInvitationSettingsRequest = z.object({ policy: InvitationPolicy });
export type UpdateTeamInvitationSettingsRequest = z.infer<typeof UpdateTeamInvitationSettingsRequest>;

export const InvitationCandidate = z.object({
  userId: IdString,
  displayName: shownName(DisplayName),
  email: z.nullable(z.email()),
});
export type InvitationCandidate = z.infer<typeof InvitationCandidate>;

/**
 * The cap equals the highest `limit` of `CandidateSearchQuery`; raising that one alone would let a
 * full answer fail here.
 */
export const InvitationCandidateList = z.object({ candidates: list(InvitationCandidate, 0, 50) });
export type InvitationCandidateList = z.infer<typeof InvitationCandidateList>;

/** Searches people to invite into a team and people to name as onboarding publishers. */
export const CandidateSearchQuery = z.object({
  q: trimmedText(2, 120),
  limit: z._default(queryInteger(1, 50), 20),
});
export type CandidateSearchQuery = z.infer<typeof CandidateSearchQuery>;

/**
 * Without a role the invitee becomes a "member"; a role outside `InvitedRole`, such as
 * "system_admin", is refused.
 */
export const CreateTeamInvitationRequest = z.object({
  inviteeUserId: IdString,
  role: z._default(InvitedRole, "member"),
});
export type CreateTeamInvitationRequest = z.infer<typeof CreateTeamInvitationRequest>;

/**
 * One role holds for all 1 to 50 invitees. Naming somebody twice refuses the whole batch, so no
 * part of it gets through.
 */
export const CreateTeamInvitationBatchRequest = z.object({
  inviteeUserIds: checked(list(IdString, 1, 50), z.refine(areDistinct, "Duplicate invitees are not allowed")),
  role: z._default(InvitedRole, "member"),
});
export type CreateTeamInvitationBatchRequest = z.infer<typeof CreateTeamInvitationBatchRequest>;

/**
 * The invitee has the same form as a search result, so `email` can be null here too.
 */
export const TeamInvitation = z.object({
  id: z.uuid(),
  organization: Organization,
  inviter: UserReference,
  invitee: InvitationCandidate,
  role: InvitedRole,
  status: InvitationStatus,
  expiresAt: DateTime,
  createdAt: DateTime,
  updatedAt: DateTime,
});
export type TeamInvitation = z.infer<typeof TeamInvitation>;

export const TeamInvitationList = z.object({ invitations: z.array(TeamInvitation) });
export type TeamInvitationList = z.infer<typeof TeamInvitationList>;

export const TeamMemberList = z.object({ members: z.array(TeamMember) });
export type TeamMemberList = z.infer<typeof TeamMemberList>;

export const UpdateTeamMemberRoleRequest = z.object({ role: WorkspaceRole });
export type UpdateTeamMemberRoleRequest = z.infer<typeof UpdateTeamMemberRoleRequest>;
