/*
 * Keeps the invitations of a company and serves the routes by which they are made, listed, revoked
 * and answered. An invitation starts as pending and changes its status in place; it stays in the
 * list afterwards, so readers filter by status. The team's side finds invitations by organization
 * id, the invited person's side by account, because one account has a separate user in each team.
 * Accepting hands over to joinTeam, which makes that user.
 */
import { randomUUID } from "node:crypto";
import {
  CandidateSearchQuery,
  CreateTeamInvitationBatchRequest,
  CreateTeamInvitationRequest,
  InvitationCandidateList,
  InvitationSettings,
  type InvitedRole,
  TeamInvitation,
  TeamInvitationList,
  UpdateTeamInvitationSettingsRequest,
} from "../../src/contracts/teams";
import { conversationsWith } from "../conversation/conversation";
import type { Company } from "../core/company";
import { forbidden, Refusal } from "../core/errors";
import { contains } from "../core/lists";
import { ownState } from "../core/own-state";
import { type Call, type Route, route } from "../core/route";
import { emailFor, isTeamAdmin, toReference } from "../people/people";
import { permits } from "../people/permissions";
import { checkHasRoom, joinTeam } from "./members";
import { toOrganization } from "./team";

const invitationsIn = ownState((_: Company): TeamInvitation[] => []);

/**
 * The permission is needed in every case. After that, team admins and the policy "everyone" pass
 * at once, and the last case needs both the channel manager policy and a manager's seat. A plain
 * member who manages one conversation passes under "admins_and_channel_managers", but not under a
 * policy for admins alone.
 */
function canInvite(call: Call): boolean {
  if (!permits(call.company, call.user, "team.invite_members")) return false;
  const { invitationPolicy } = call.company.team(call.user.teamId);
  if (isTeamAdmin(call.user) || invitationPolicy === "everyone") return true;
  const managesOne = conversationsWith(call.company, call.user.id).some(
    ({ seats }) => seats.get(call.user.id)?.role === "manager",
  );
  return invitationPolicy === "admins_and_channel_managers" && managesOne;
}

function answerInvitationSettings(call: Call): Response {
  const { invitationPolicy: policy } = call.company.team(call.user.teamId);
  return call.answer(InvitationSettings, {
    policy,
    canManage: isTeamAdmin(call.user),
    canInvite: canInvite(call),
  });
}

/** The invitations that a person has yet to answer. */
function pendingFor(company: Company, accountId: string): TeamInvitation[] {
  // Compares accounts and not user ids, because the invitation names a user that the invitee has
  // in another team. The person sees it whichever team they are signed in to.
  return invitationsIn(company).filter(
    ({ invitee, status }) => status === "pending" && company.user(invitee.userId).accountId === accountId,
  );
}

/** Invites a person, whom a user of any other team stands for. */
function invite(call: Call, inviteeUserId: string, role: InvitedRole): TeamInvitation {
  const { company, user } = call;
  if (!canInvite(call)) throw forbidden("This person may not invite");
  const { accountId } = company.user(inviteeUserId);
  // The given user id may belong to another team, so membership is looked up by account in the
  // inviter's own team.
  if (company.userIn(user.teamId, accountId)) throw new Refusal(409, "ALREADY_MEMBER", "Already in the team");
  // Inviting somebody again while the first invitation is pending gives that one back unchanged: a
  // second call with another role does not alter the role, and no event is sent.
  const known = pendingFor(company, accountId).find(({ organization }) => organization.id === user.teamId);
  if (known) return known;
  const invitee = company.person(accountId);
  const now = company.now();
  const invitation: TeamInvitation = {
    id: randomUUID(),
    organization: toOrganization(company, user.teamId),
    inviter: toReference(company, user.id),
    invitee: {
      userId: inviteeUserId,
      displayName: invitee.displayName,
      email: emailFor(company, user, invitee),
    },
    role,
    status: "pending",
    expiresAt: new Date(Date.now() + 7 * 24 * 3600 * 1000).toISOString(),
    createdAt: now,
    updatedAt: now,
  };
  invitationsIn(company).push(invitation);
  const organizationId = user.teamId;
  // Addressed to the account, since the invitee has no user in this team yet that the event could
  // name.
  company.publish(
    { type: "account.context.changed", organizationId, userId: null, scopes: ["invitations"] },
    [accountId],
  );
  return invitation;
}

/**
 * Builds the handler for either answer. Both share the checks, and only accepting looks for room
 * and joins the team.
 */
function answerInvitation(status: "accepted" | "declined") {
  return (call: Call<"invitationId">) => {
    const { company, session } = call;
    const invitation = call.pick(invitationsIn(company), "invitationId");
    // Only the invited account may answer, and only while the invitation is pending. A second
    // answer, a revoked invitation and a stranger's attempt all get the same 409.
    const isOwn = company.user(invitation.invitee.userId).accountId === session.accountId;
    if (!isOwn || invitation.status !== "pending")
      throw new Refusal(409, "INVITATION_CLOSED", "No longer open");
    // Has to run before the status changes: if the team is full this throws, and the invitation
    // stays pending and can be accepted later.
    if (status === "accepted") checkHasRoom(company, invitation.organization.id);
    invitation.status = status;
    invitation.updatedAt = company.now();
    if (status === "accepted")
      joinTeam(company, invitation.organization.id, session.accountId, invitation.role);
    return call.answer(TeamInvitation, invitation);
  };
}

export const invitationRoutes: readonly Route[] = [
  route("GET", "/team/invitation-settings", answerInvitationSettings),
  route("PATCH", "/team/invitation-settings", async (call) => {
    call.needRole("workspace_admin");
    const { policy } = await call.body(UpdateTeamInvitationSettingsRequest);
    call.company.team(call.user.teamId).invitationPolicy = policy;
    return answerInvitationSettings(call);
  }),
  route("GET", "/team/invitation-candidates", (call) => {
    const { company, user } = call;
    const { q, limit } = call.query(CandidateSearchQuery);
    // Each person gives one entry or none; the empty arrays drop bots, inactive accounts, people
    // who do not match the search and those already in this team.
    const candidates = [...company.people.values()].flatMap((person) => {
      const { accountId, displayName, kind, status } = person;
      const email = emailFor(company, user, person);
      const isMeant = kind === "human" && status === "active" && contains(`${displayName} ${email ?? ""}`, q);
      if (!isMeant || company.userIn(user.teamId, accountId)) return [];
      // An invitation needs a user id, so the first user found for the account stands for the
      // person. Somebody who is in no team at all is left out.
      const elsewhere = [...company.users.values()].find((one) => one.accountId === accountId);
      return elsewhere ? [{ userId: elsewhere.id, displayName, email }] : [];
    });
    return call.answer(InvitationCandidateList, { candidates: candidates.slice(0, limit) });
  }),
  route("GET", "/team/invitations", (call) => {
    const invitations = invitationsIn(call.company).filter(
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
    // Each id goes through the same checks in turn, and an id that is given twice shows the same
    // pending invitation twice.
    return call.answer(TeamInvitationList, {
      invitations: inviteeUserIds.map((id) => invite(call, id, role)),
    });
  }),
  route("DELETE", "/team/invitations/:invitationId", (call) => {
    const invitation = call.pick(invitationsIn(call.company), "invitationId");
    // An invitation of another team is left as it is, with the same answer. A revoked one drops
    // out of both pending lists.
    if (invitation.organization.id === call.user.teamId) invitation.status = "revoked";
    return call.done();
  }),
  route("GET", "/invitations", (call) =>
    call.answer(TeamInvitationList, { invitations: pendingFor(call.company, call.session.accountId) }),
  ),
  route("POST", "/invitations/:invitationId/accept", answerInvitation("accepted")),
  route("POST", "/invitations/:invitationId/decline", answerInvitation("declined")),
];
