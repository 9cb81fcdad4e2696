import { Bootstrap } from "../contracts/account";
import {
  type CreateTeamRequest,
  InvitationCandidateList,
  type InvitationPolicy,
  InvitationSettings,
  type InvitedRole,
  OnboardingSettings,
  PublisherCandidateList,
  TeamInvitation,
  TeamInvitationList,
  TeamList,
  TeamMember,
  TeamMemberList,
  TeamMembership,
  TeamOrderRequest,
  type UpdateOnboardingSettingsRequest,
  type WorkspaceRole,
} from "../contracts/people";
import { del, get, patch, post, put, send, url } from "./request";

const candidateLimit = 20;

// Teams

export const listTeams = async () => (await get(TeamList, "/api/v1/teams")).teams;

/** Saves the person's order of teams; an empty list or a repeated team fails before anything is sent. */
export const updateTeamOrder = async (teamIds: readonly string[]) =>
  (await put(TeamList, "/api/v1/teams/order", TeamOrderRequest.parse({ teamIds }))).teams;

export const createTeam = (team: CreateTeamRequest) => post(TeamMembership, "/api/v1/teams", team);

/** Binds the session to another team and answers with everything its workspace starts from. */
export const switchSessionTeam = (teamId: string) => post(Bootstrap, url`/api/v1/teams/${teamId}/switch`);

/** The address changes with the logo, so that a new one is fetched at once. */
export const buildTeamLogoUrl = ({ organization, logoUpdatedAt }: TeamMembership) =>
  url`/api/v1/teams/${organization.id}/logo` + (logoUpdatedAt ? url`?v=${logoUpdatedAt}` : "");

// Invitations into the current team

export const getTeamInvitationSettings = () => get(InvitationSettings, "/api/v1/team/invitation-settings");

export const updateTeamInvitationSettings = (policy: InvitationPolicy) =>
  patch(InvitationSettings, "/api/v1/team/invitation-settings", { policy });

export const listTeamInvitationCandidates = async (search: string) => {
  const query = { q: search, limit: candidateLimit };
  return (await get(InvitationCandidateList, "/api/v1/team/invitation-candidates", { query })).candidates;
};

export const createTeamInvitation = (inviteeUserId: string, role: InvitedRole) =>
  post(TeamInvitation, "/api/v1/team/invitations", { inviteeUserId, role });

export const createTeamInvitationBatch = async (inviteeUserIds: readonly string[], role: InvitedRole) =>
  (await post(TeamInvitationList, "/api/v1/team/invitations/batch", { inviteeUserIds, role })).invitations;

export const listTeamInvitations = async () =>
  (await get(TeamInvitationList, "/api/v1/team/invitations")).invitations;

export const deleteTeamInvitation = (invitationId: string) =>
  send("DELETE", url`/api/v1/team/invitations/${invitationId}`);

// Invitations that the person received

export const listReceivedTeamInvitations = async () =>
  (await get(TeamInvitationList, "/api/v1/invitations")).invitations;

export const acceptTeamInvitation = (invitationId: string) =>
  post(TeamInvitation, url`/api/v1/invitations/${invitationId}/accept`);

export const declineTeamInvitation = (invitationId: string) =>
  post(TeamInvitation, url`/api/v1/invitations/${invitationId}/decline`);

// Members

export const listTeamMembers = async () => (await get(TeamMemberList, "/api/v1/team/members")).members;

export const updateTeamMemberRole = (memberId: string, role: WorkspaceRole) =>
  patch(TeamMember, url`/api/v1/team/members/${memberId}`, { role });

// The onboarding space

export const getOnboardingSettings = () => get(OnboardingSettings, "/api/v1/onboarding");

export const updateOnboardingSettings = (texts: UpdateOnboardingSettingsRequest) =>
  patch(OnboardingSettings, "/api/v1/onboarding", texts);

export const listOnboardingPublisherCandidates = async (search: string, signal?: AbortSignal) => {
  const query = { q: search, limit: candidateLimit };
  const path = "/api/v1/onboarding/publisher-candidates";
  return (await get(PublisherCandidateList, path, { query, signal })).candidates;
};

export const addOnboardingPublisher = (userId: string) =>
  post(OnboardingSettings, "/api/v1/onboarding/publishers", { userId });

export const removeOnboardingPublisher = (userId: string) =>
  del(OnboardingSettings, url`/api/v1/onboarding/publishers/${userId}`);
