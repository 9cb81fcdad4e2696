/*
 * Manages a person's teams, the invitations into them and their members. Lists that hold for the
 * person in whichever team ask with the audience "person"; the other calls keep the default,
 * "team", and so need the session of the page's own team. Answers are checked against their
 * records and lists are unwrapped. Reads are given up after sixty seconds, whereas changes get no
 * time limit from `apiRequest`.
 */
import { TeamMember, type WorkspaceRole } from "../contracts/people";
import {
  type CreateTeamRequest,
  InvitationCandidateList,
  type InvitationPolicy,
  InvitationSettings,
  type InvitedRole,
  TeamInvitation,
  TeamInvitationList,
  TeamList,
  TeamMemberList,
  TeamMembership,
  TeamOrderRequest,
} from "../contracts/teams";
import { get, patch, post, put, send, url } from "./request";

// The same in all teams of a person: it tells each window whether its team is still one of them.
export const listTeams = async () => (await get(TeamList, "/api/v1/teams", { audience: "person" })).teams;

/** Saves the person's order of teams; an empty list or a repeated team fails before anything is sent. */
export const updateTeamOrder = async (teamIds: readonly string[]) =>
  (await put(TeamList, "/api/v1/teams/order", TeamOrderRequest.parse({ teamIds }))).teams;

export const createTeam = (team: CreateTeamRequest) => post(TeamMembership, "/api/v1/teams", team);

// Invitations into the current team

export const getTeamInvitationSettings = () => get(InvitationSettings, "/api/v1/team/invitation-settings");

export const updateTeamInvitationSettings = (policy: InvitationPolicy) =>
  patch(InvitationSettings, "/api/v1/team/invitation-settings", { policy });

export const listTeamInvitationCandidates = async (search: string) => {
  // Only null and undefined are left out of a query, so an empty search is still sent, as
  // `?q=&limit=20`.
  const query = { q: search, limit: 20 };
  return (await get(InvitationCandidateList, "/api/v1/team/invitation-candidates", { query })).candidates;
};

export const createTeamInvitation = (inviteeUserId: string, role: InvitedRole) =>
  post(TeamInvitation, "/api/v1/team/invitations", { inviteeUserId, role });

/**
 * One request carries all the people, so the caller gets either the list of invitations or a
 * single error.
 */
export const createTeamInvitationBatch = async (inviteeUserIds: readonly string[], role: InvitedRole) =>
  (await post(TeamInvitationList, "/api/v1/team/invitations/batch", { inviteeUserIds, role })).invitations;

export const listTeamInvitations = async () =>
  (await get(TeamInvitationList, "/api/v1/team/invitations")).invitations;

/**
 * The answer is not read, so a caller that shows the list has to take the invitation out or load
 * the list again.
 */
export const deleteTeamInvitation = (invitationId: string) =>
  send("DELETE", url`/api/v1/team/invitations/${invitationId}`);

// Invitations that the person received

export const listReceivedTeamInvitations = async () =>
  (await get(TeamInvitationList, "/api/v1/invitations", { audience: "person" })).invitations;

/**
 * No body is given, so the request leaves without a content type; the invitation in the path says
 * everything.
 */
export const acceptTeamInvitation = (invitationId: string) =>
  post(TeamInvitation, url`/api/v1/invitations/${invitationId}/accept`);

export const declineTeamInvitation = (invitationId: string) =>
  post(TeamInvitation, url`/api/v1/invitations/${invitationId}/decline`);

// Members

export const listTeamMembers = async () => (await get(TeamMemberList, "/api/v1/team/members")).members;

/**
 * Answers with the member's record as the server now has it, not with the role that was asked for.
 */
export const updateTeamMemberRole = (memberId: string, role: WorkspaceRole) =>
  patch(TeamMember, url`/api/v1/team/members/${memberId}`, { role });
