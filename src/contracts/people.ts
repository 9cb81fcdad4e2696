import * as z from "zod";
import { areDistinct, ClockTime, DateTime, IdString } from "./fields";

export const UserStatus = z.enum(["active", "disabled"]);
export type UserStatus = z.infer<typeof UserStatus>;

export const TeamKind = z.enum(["team", "onboarding"]);
export type TeamKind = z.infer<typeof TeamKind>;

export const WorkspaceRole = z.enum(["member", "workspace_admin", "system_admin"]);
export type WorkspaceRole = z.infer<typeof WorkspaceRole>;

export const InvitationPolicy = z.enum(["admins_only", "admins_and_channel_managers", "everyone"]);
export type InvitationPolicy = z.infer<typeof InvitationPolicy>;

export const InvitationStatus = z.enum(["pending", "accepted", "declined", "revoked", "expired"]);
export type InvitationStatus = z.infer<typeof InvitationStatus>;

/** The roles that an invitation may grant: nobody becomes a system administrator by invitation. */
export const InvitedRole = WorkspaceRole.extract(["member", "workspace_admin"]);
export type InvitedRole = z.infer<typeof InvitedRole>;

export const DirectMessageAccess = z.enum(["any_user", "team_member"]);
export type DirectMessageAccess = z.infer<typeof DirectMessageAccess>;

export const UserNameDisplay = z.enum(["nickname_then_full_name", "full_name", "username"]);
export type UserNameDisplay = z.infer<typeof UserNameDisplay>;

/** A person within one team; `accountId` is the same in all teams of that person. */
export const User = z.object({
  id: IdString,
  accountId: IdString.optional(),
  organizationId: IdString,
  displayName: z.string().trim().min(1).max(80),
  email: z.email(),
  status: UserStatus,
});
export type User = z.infer<typeof User>;

export const UserReference = User.pick({ id: true, displayName: true });
export type UserReference = z.infer<typeof UserReference>;

export const UserIdentity = User.pick({ id: true, accountId: true, displayName: true });
export type UserIdentity = z.infer<typeof UserIdentity>;

export const Organization = z.object({
  id: IdString,
  name: z.string().trim().min(1).max(120),
  slug: z.string().trim().min(1).max(80),
  kind: TeamKind.optional(),
});
export type Organization = z.infer<typeof Organization>;

export const TeamMembership = z.object({
  organization: Organization,
  role: WorkspaceRole,
  memberCount: z.int().positive(),
  current: z.boolean(),
  logoUpdatedAt: DateTime.nullable(),
  hasUnreadMessages: z.boolean().default(false),
});
export type TeamMembership = z.infer<typeof TeamMembership>;

export const TeamList = z.object({ teams: z.array(TeamMembership).min(1) });
export type TeamList = z.infer<typeof TeamList>;

export const TeamOrderRequest = z.object({
  teamIds: z.array(IdString).min(1).max(200).refine(areDistinct, "Team IDs must be unique"),
});
export type TeamOrderRequest = z.infer<typeof TeamOrderRequest>;

export const CreateTeamRequest = z.object({
  name: Organization.shape.name,
  slug: z
    .string()
    .trim()
    .toLowerCase()
    .min(2)
    .max(80)
    .regex(/^[a-z0-9](?:[a-z0-9-]*[a-z0-9])?$/),
});
export type CreateTeamRequest = z.infer<typeof CreateTeamRequest>;

export const UpdateAdminTeamRequest = z.object({ name: Organization.shape.name });
export type UpdateAdminTeamRequest = z.infer<typeof UpdateAdminTeamRequest>;

export const UploadAdminTeamLogoRequest = z.object({
  contentType: z.enum(["image/jpeg", "image/png", "image/webp"]),
  dataBase64: z.string().min(4).max(400_000),
});
export type UploadAdminTeamLogoRequest = z.infer<typeof UploadAdminTeamLogoRequest>;

export const InvitationSettings = z.object({
  policy: InvitationPolicy,
  canManage: z.boolean(),
  canInvite: z.boolean(),
});
export type InvitationSettings = z.infer<typeof InvitationSettings>;

export const UpdateTeamInvitationSettingsRequest = z.object({ policy: InvitationPolicy });
export type UpdateTeamInvitationSettingsRequest = z.infer<typeof UpdateTeamInvitationSettingsRequest>;

export const InvitationCandidate = z.object({
  userId: IdString,
  displayName: User.shape.displayName,
  email: z.email().nullable(),
});
export type InvitationCandidate = z.infer<typeof InvitationCandidate>;

export const InvitationCandidateList = z.object({ candidates: z.array(InvitationCandidate).max(50) });
export type InvitationCandidateList = z.infer<typeof InvitationCandidateList>;

/** Searches people to invite into a team and people to name as onboarding publishers. */
export const CandidateSearchQuery = z.object({
  q: z.string().trim().min(2).max(120),
  limit: z.coerce.number().int().min(1).max(50).default(20),
});
export type CandidateSearchQuery = z.infer<typeof CandidateSearchQuery>;

export const CreateTeamInvitationRequest = z.object({
  inviteeUserId: IdString,
  role: InvitedRole.default("member"),
});
export type CreateTeamInvitationRequest = z.infer<typeof CreateTeamInvitationRequest>;

export const CreateTeamInvitationBatchRequest = z.object({
  inviteeUserIds: z.array(IdString).min(1).max(50).refine(areDistinct, "Duplicate invitees are not allowed"),
  role: InvitedRole.default("member"),
});
export type CreateTeamInvitationBatchRequest = z.infer<typeof CreateTeamInvitationBatchRequest>;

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

export const OnboardingUser = z.object({
  userId: IdString,
  displayName: User.shape.displayName,
  email: z.email(),
});
export type OnboardingUser = z.infer<typeof OnboardingUser>;

export const OnboardingPublisher = OnboardingUser.extend({
  access: z.enum(["explicit", "system_admin"]),
});
export type OnboardingPublisher = z.infer<typeof OnboardingPublisher>;

export const PublisherCandidate = OnboardingUser.extend({
  eligibility: z.enum(["available", "already_publisher", "system_admin"]),
});
export type PublisherCandidate = z.infer<typeof PublisherCandidate>;

export const OnboardingSettings = z.object({
  organizationId: IdString,
  channelId: IdString,
  welcomeTitle: z.string().trim().min(1).max(120),
  welcomeDescription: z.string().max(1000),
  canPublish: z.boolean(),
  canManage: z.boolean(),
  publishers: z.array(OnboardingPublisher).max(5000),
  availableUsers: z.array(OnboardingUser).max(50),
});
export type OnboardingSettings = z.infer<typeof OnboardingSettings>;

export const PublisherCandidateList = z.object({ candidates: z.array(PublisherCandidate).max(50) });
export type PublisherCandidateList = z.infer<typeof PublisherCandidateList>;

export const AddOnboardingPublisherRequest = z.object({ userId: IdString });
export type AddOnboardingPublisherRequest = z.infer<typeof AddOnboardingPublisherRequest>;

export const UpdateOnboardingSettingsRequest = z.object({
  welcomeTitle: z.string().trim().min(1).max(120),
  welcomeDescription: z.string().trim().max(1000),
});
export type UpdateOnboardingSettingsRequest = z.infer<typeof UpdateOnboardingSettingsRequest>;

export const TeamMember = z.object({
  id: IdString,
  displayName: User.shape.displayName,
  email: z.email().nullable(),
  status: UserStatus,
  role: WorkspaceRole,
  createdAt: DateTime,
  lastActiveAt: DateTime.nullable(),
});
export type TeamMember = z.infer<typeof TeamMember>;

export const TeamMemberList = z.object({ members: z.array(TeamMember) });
export type TeamMemberList = z.infer<typeof TeamMemberList>;

export const UpdateTeamMemberRoleRequest = z.object({ role: WorkspaceRole });
export type UpdateTeamMemberRoleRequest = z.infer<typeof UpdateTeamMemberRoleRequest>;

export const TeamAndUserSettings = z.object({
  maxTeamMembers: z.int().min(1).max(100_000),
  maxChannelsPerTeam: z.int().min(1).max(100_000),
  joinLeaveMessagesDefault: z.boolean(),
  directMessageAccess: DirectMessageAccess,
  userNameDisplay: UserNameDisplay,
  allowArchivedChannelView: z.boolean(),
  showEmailAddresses: z.boolean(),
  showFullNames: z.boolean(),
  customStatusesEnabled: z.boolean(),
  lastActiveTimeEnabled: z.boolean(),
  channelReadReceiptsEnabled: z.boolean().default(false),
  userStatisticsUpdateTime: ClockTime,
  updatedAt: DateTime.nullable(),
});
export type TeamAndUserSettings = z.infer<typeof TeamAndUserSettings>;

export const UpdateAdminTeamAndUserSettingsRequest = TeamAndUserSettings.omit({ updatedAt: true });
export type UpdateAdminTeamAndUserSettingsRequest = z.infer<typeof UpdateAdminTeamAndUserSettingsRequest>;
