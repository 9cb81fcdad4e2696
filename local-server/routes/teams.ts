/*
 * Manages teams, their invitations and members, and the settings for onboarding. One account has a
 * separate user in each of its teams, and the team in the session decides which is acting, so the
 * code often goes from user id to account before it compares people. Invitations stay in one list
 * of the company and change status instead of being removed; accepting one creates the membership.
 * Changes are made directly on the company's objects, and the handlers then answer from that
 * changed state.
 */
import { randomUUID } from "node:crypto";
import { Bootstrap } from "../../src/contracts/bootstrap";
import {
  AddOnboardingPublisherRequest,
  OnboardingSettings,
  type PublisherCandidate,
  PublisherCandidateList,
  UpdateOnboardingSettingsRequest,
} from "../../src/contracts/onboarding";
import { TeamMember } from "../../src/contracts/people";
import {
  CandidateSearchQuery,
  CreateTeamInvitationBatchRequest,
  CreateTeamInvitationRequest,
  CreateTeamRequest,
  InvitationCandidateList,
  InvitationSettings,
  type InvitedRole,
  TeamInvitation,
  TeamInvitationList,
  TeamList,
  TeamMemberList,
  TeamMembership,
  TeamOrderRequest,
  UpdateTeamInvitationSettingsRequest,
  UpdateTeamMemberRoleRequest,
} from "../../src/contracts/teams";
import { forbidden, found, Refusal } from "../errors";
import { type Call, type Route, route } from "../http/route";
import { toBootstrap } from "../state/bootstrap";
import type { Company, TeamUser } from "../state/company";
import { addChannel, conversationsOf, countUnread } from "../state/conversations";
import { isTeamAdmin, joinTeam, toReference } from "../state/people";
import { reorder } from "../state/sidebar";

/**
 * Picks the public fields by name, so that the logo bytes and the invitation policy of a team do
 * not travel along.
 */
function toOrganization(company: Company, teamId: string) {
  const { id, name, slug, kind } = company.team(teamId);
  return { id, name, slug, kind };
}

/**
 * The user given here may belong to a team other than the current one. The unread check therefore
 * uses that user's id, not the one of call.user.
 */
function toMembership(call: Call, user: TeamUser): TeamMembership {
  const { company } = call;
  return {
    organization: toOrganization(company, user.teamId),
    role: user.role,
    memberCount: company.usersOf(user.teamId).length,
    current: user.teamId === call.session.teamId,
    logoUpdatedAt: company.team(user.teamId).logoUpdatedAt,
    hasUnreadMessages: conversationsOf(company, user.id).some((one) => countUnread(one, user.id) > 0),
  };
}

function answerTeams(call: Call): Response {
  const { company, person } = call;
  // Finds the person's own user in each team; a team without one adds nothing to the list.
  const users = company
    .teamsOf(person.accountId)
    .flatMap(({ id }) => company.userIn(id, person.accountId) ?? []);
  const order = reorder(
    users.map(({ teamId }) => teamId),
    person.teamOrder,
  );
  // Sorts in place, which is harmless to the company's state because flatMap has just made this
  // array.
  users.sort((one, other) => order.indexOf(one.teamId) - order.indexOf(other.teamId));
  return call.answer(TeamList, { teams: users.map((user) => toMembership(call, user)) });
}

const teamListRoutes: Route[] = [
  route("GET", "/teams", answerTeams),
  route("PUT", "/teams/order", async (call) => {
    // The ids are stored as sent. The list is built from memberships, so an id of a team that the
    // person is not in adds no entry to it.
    call.person.teamOrder = (await call.body(TeamOrderRequest)).teamIds;
    return answerTeams(call);
  }),
  route("POST", "/teams", async (call) => {
    const { company, person } = call;
    const { name, slug } = await call.body(CreateTeamRequest);
    // Nothing is awaited between this check and storing the team, so two requests cannot both
    // claim one address.
    if ([...company.teams.values()].some((team) => team.slug === slug)) {
      throw new Refusal(409, "TEAM_SLUG_EXISTS", "The team address is taken");
    }
    const id = randomUUID();
    // The team is stored first, because the channel and the membership made next refer to its id.
    company.teams.set(id, {
      id,
      name,
      slug,
      kind: "team",
      logo: null,
      logoUpdatedAt: null,
      invitationPolicy: "everyone",
    });
    addChannel(company, { id: randomUUID(), teamId: id, name: "general", displayName: "전체" });
    return call.answer(
      TeamMembership,
      toMembership(call, joinTeam(company, id, person.accountId, "workspace_admin")),
    );
  }),
  route("POST", "/teams/:teamId/switch", (call) => {
    const { company, session } = call;
    const teamId = call.param("teamId");
    // Called for its check alone: it must come before the session changes, or a person could enter
    // a team without being a member.
    found(company.userIn(teamId, session.accountId), "Team");
    session.teamId = teamId;
    // call.user is read after the switch and not taken out at the top, so that a user derived from
    // the session is the one in the new team.
    return call.answer(Bootstrap, toBootstrap(company, call.user));
  }),
  route("GET", "/teams/:teamId/logo", (call) => {
    const { logo } = call.company.team(call.param("teamId"));
    const { bytes, contentType } = found(logo ?? undefined, "Logo");
    return call.file(bytes, contentType);
  }),
];

/**
 * Administrators may invite under any policy, and "everyone" admits the rest. Under
 * "admins_and_channel_managers" a member needs the manager's seat in at least one conversation;
 * any other policy leaves it to administrators.
 */
function canInvite(call: Call): boolean {
  const { invitationPolicy } = call.company.team(call.user.teamId);
  if (isTeamAdmin(call.user) || invitationPolicy === "everyone") return true;
  const managesOne = conversationsOf(call.company, call.user.id).some(
    ({ seats }) => seats.get(call.user.id)?.role === "manager",
  );
  return invitationPolicy === "admins_and_channel_managers" && managesOne;
}

function answerInvitationSettings(call: Call): Response {
  const { invitationPolicy: policy } = call.company.team(call.user.teamId);
  // Both flags describe the person who asks, so two members can get different answers for the same
  // policy.
  return call.answer(InvitationSettings, {
    policy,
    canManage: isTeamAdmin(call.user),
    canInvite: canInvite(call),
  });
}

function matches(text: string, query: string): boolean {
  // Both sides are lowered, so case does not matter. An empty query is contained in any text and
  // matches everybody.
  return text.toLocaleLowerCase().includes(query.toLocaleLowerCase());
}

/** Invites a person, whom a user of any other team stands for. */
function invite(call: Call, inviteeUserId: string, role: InvitedRole): TeamInvitation {
  const { company, user } = call;
  // The check sits here so that the single and the batch route cannot differ in it.
  if (!canInvite(call)) throw forbidden("This person may not invite");
  const { accountId } = company.user(inviteeUserId);
  // Membership is tested by account, since the given id belongs to the person's user in another
  // team and would never be found in this one.
  if (company.userIn(user.teamId, accountId)) throw new Refusal(409, "ALREADY_MEMBER", "Already in the team");
  const { displayName, email } = company.person(accountId);
  const now = company.now();
  // Names and address are copied in, so an invitation keeps showing them as they were when it was
  // made. It runs for seven days.
  const invitation: TeamInvitation = {
    id: randomUUID(),
    organization: toOrganization(company, user.teamId),
    inviter: toReference(company, user.id),
    invitee: { userId: inviteeUserId, displayName, email },
    role,
    status: "pending",
    expiresAt: new Date(Date.now() + 7 * 24 * 3600 * 1000).toISOString(),
    createdAt: now,
    updatedAt: now,
  };
  company.invitations.push(invitation);
  const organizationId = user.teamId;
  // Goes to the invited account alone, whichever team it is working in; organizationId names the
  // inviting team.
  company.publish(
    { type: "account.context.changed", organizationId, userId: null, scopes: ["invitations"] },
    [accountId],
  );
  return invitation;
}

/**
 * Makes the handlers for accepting and declining; the two differ in the status and in joining the
 * team.
 */
function answerInvitation(status: "accepted" | "declined") {
  return (call: Call<"invitationId">) => {
    const { company, session } = call;
    const invitation = found(
      company.invitations.find(({ id }) => id === call.param("invitationId")),
      "Invitation",
    );
    // Compares accounts, because the invitation may name a user from another team than the one the
    // session is in.
    const isOwn = company.user(invitation.invitee.userId).accountId === session.accountId;
    // Somebody else's invitation and a closed one get the same refusal. As the status changes
    // below, a second accept stops here and does not join twice.
    if (!isOwn || invitation.status !== "pending")
      throw new Refusal(409, "INVITATION_CLOSED", "No longer open");
    invitation.status = status;
    invitation.updatedAt = company.now();
    if (status === "accepted")
      joinTeam(company, invitation.organization.id, session.accountId, invitation.role);
    return call.answer(TeamInvitation, invitation);
  };
}

const invitationRoutes: Route[] = [
  route("GET", "/team/invitation-settings", answerInvitationSettings),
  route("PATCH", "/team/invitation-settings", async (call) => {
    if (!isTeamAdmin(call.user)) throw forbidden("Only administrators may do this");
    const { policy } = await call.body(UpdateTeamInvitationSettingsRequest);
    call.company.team(call.user.teamId).invitationPolicy = policy;
    return answerInvitationSettings(call);
  }),
  route("GET", "/team/invitation-candidates", (call) => {
    const { company, user } = call;
    const { q, limit } = call.query(CandidateSearchQuery);
    const candidates = [...company.people.values()].flatMap(
      ({ accountId, displayName, email, kind, status }) => {
        // An invitation needs a user id, so the user in the person's first team stands for them. A
        // person who is in no team cannot be offered.
        const [team] = company.teamsOf(accountId);
        const elsewhere = team && company.userIn(team.id, accountId);
        // Leaves out accounts that are not human or not active, and people who are already in this
        // team.
        const canJoin = kind === "human" && status === "active" && !company.userIn(user.teamId, accountId);
        if (!elsewhere || !canJoin || !matches(`${displayName} ${email}`, q)) return [];
        return [{ userId: elsewhere.id, displayName, email }];
      },
    );
    // Cut after filtering, so the limit counts matches and not people looked at.
    return call.answer(InvitationCandidateList, { candidates: candidates.slice(0, limit) });
  }),
  route("GET", "/team/invitations", (call) => {
    const invitations = call.company.invitations.filter(
      ({ organization, status }) => organization.id === call.user.teamId && status === "pending",
    );
    return call.answer(TeamInvitationList, { invitations });
  }),
  route("POST", "/team/invitations", async (call) => {
    const { inviteeUserId, role } = await call.body(CreateTeamInvitationRequest);
    return call.answer(TeamInvitation, invite(call, inviteeUserId, role));
  }),
  route("POST", "/team/invitations/batch", async (call) => {
    const { inviteeUserIds, role } = await call.body(CreateTeamInvitationBatchRequest);
    // Each id goes through invite in the order given, with its own checks, record and event.
    return call.answer(TeamInvitationList, {
      invitations: inviteeUserIds.map((id) => invite(call, id, role)),
    });
  }),
  route("DELETE", "/team/invitations/:invitationId", (call) => {
    const invitation = call.company.invitations.find(({ id }) => id === call.param("invitationId"));
    // An unknown id or an invitation of another team changes nothing and gets the same answer. A
    // revoked invitation stays in the list, but it is no longer pending, so it cannot be accepted.
    if (invitation?.organization.id === call.user.teamId) invitation.status = "revoked";
    return call.done();
  }),
  route("GET", "/invitations", (call) => {
    const { company, session } = call;
    // Looks across all teams for what the account has been offered, whereas /team/invitations
    // shows what the current team has sent.
    const invitations = company.invitations.filter(
      ({ invitee, status }) =>
        status === "pending" && company.user(invitee.userId).accountId === session.accountId,
    );
    return call.answer(TeamInvitationList, { invitations });
  }),
  route("POST", "/invitations/:invitationId/accept", answerInvitation("accepted")),
  route("POST", "/invitations/:invitationId/decline", answerInvitation("declined")),
];

/**
 * Joins the membership with the person behind it. The role belongs to this team, the status and
 * last activity to the account, and createdAt is the time of joining the team.
 */
function toTeamMember(company: Company, { id, accountId, role, joinedAt }: TeamUser): TeamMember {
  const { displayName, email, status, lastActiveAt } = company.person(accountId);
  return { id, displayName, email, status, role, createdAt: joinedAt, lastActiveAt };
}

const memberRoutes: Route[] = [
  route("GET", "/team/members", (call) => {
    const members = call.company.usersOf(call.user.teamId).map((user) => toTeamMember(call.company, user));
    return call.answer(TeamMemberList, { members });
  }),
  route("PATCH", "/team/members/:memberId", async (call) => {
    if (!isTeamAdmin(call.user)) throw forbidden("Only administrators may do this");
    const member = call.company.user(call.param("memberId"));
    member.role = (await call.body(UpdateTeamMemberRoleRequest)).role;
    return call.answer(TeamMember, toTeamMember(call.company, member));
  }),
];

function answerOnboarding(call: Call): Response {
  const { company, user } = call;
  const { onboarding } = company;
  // Lists only those who were added by name. A system administrator may publish without being in
  // this set and so does not appear because of the role.
  const publishers = [...onboarding.publisherIds].map((id) => ({
    ...toCandidate(company, id),
    access: "explicit" as const,
  }));
  // The settings are spread first, so that the values worked out for this person win over a stored
  // field of the same name.
  return call.answer(OnboardingSettings, {
    ...onboarding,
    canPublish: user.role === "system_admin" || onboarding.publisherIds.has(user.id),
    canManage: user.role === "system_admin",
    publishers,
    availableUsers: [],
  });
}

function toCandidate(company: Company, userId: string) {
  const { displayName, email } = company.person(company.user(userId).accountId);
  return { userId, displayName, email };
}

/**
 * Returns the live settings, not a copy, so callers change the company's state through it.
 * Reaching them this way is what enforces the role.
 */
function managedOnboarding(call: Call) {
  if (call.user.role !== "system_admin") throw forbidden("Only system administrators may do this");
  return call.company.onboarding;
}

const onboardingRoutes: Route[] = [
  route("GET", "/onboarding", answerOnboarding),
  route("PATCH", "/onboarding", async (call) => {
    // The first argument is evaluated before the body is awaited, so a person without the role is
    // refused before the body is read.
    Object.assign(managedOnboarding(call), await call.body(UpdateOnboardingSettingsRequest));
    return answerOnboarding(call);
  }),
  route("GET", "/onboarding/publisher-candidates", (call) => {
    const { company } = call;
    const { organizationId, publisherIds } = managedOnboarding(call);
    const { q, limit } = call.query(CandidateSearchQuery);
    const eligibilityOf = ({ id, role }: TeamUser): PublisherCandidate["eligibility"] => {
      // The role is tested first: a system administrator who is also in the set is reported by
      // role, not as "already_publisher".
      if (role === "system_admin") return role;
      return publisherIds.has(id) ? "already_publisher" : "available";
    };
    // Candidates come from the onboarding team, which need not be the team the administrator is
    // working in.
    const candidates = company
      .usersOf(organizationId)
      .map((user) => ({ ...toCandidate(company, user.id), eligibility: eligibilityOf(user) }))
      .filter(({ displayName, email }) => matches(`${displayName} ${email}`, q));
    return call.answer(PublisherCandidateList, { candidates: candidates.slice(0, limit) });
  }),
  route("POST", "/onboarding/publishers", async (call) => {
    const { userId } = await call.body(AddOnboardingPublisherRequest);
    // Adds the id of the user that was looked up. The ids form a set, so adding somebody twice
    // changes nothing.
    managedOnboarding(call).publisherIds.add(call.company.user(userId).id);
    return answerOnboarding(call);
  }),
  route("DELETE", "/onboarding/publishers/:userId", (call) => {
    // Removing an id that is not in the set has no effect, and the current settings are still
    // answered.
    managedOnboarding(call).publisherIds.delete(call.param("userId"));
    return answerOnboarding(call);
  }),
];

export const teamRoutes: Route[] = [
  ...teamListRoutes,
  ...invitationRoutes,
  ...memberRoutes,
  ...onboardingRoutes,
];
