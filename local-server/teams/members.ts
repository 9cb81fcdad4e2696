/*
 * Brings people into teams, changes their roles and lists them. A member is a user record that
 * ties an account to one team and holds the role there, while name, email and status are read from
 * the person behind the account. Callers check for room before they let somebody join by
 * invitation, as joinTeam itself does not count.
 */
import { randomUUID } from "node:crypto";
import { TeamMember, type WorkspaceRole } from "../../src/contracts/people";
import { TeamMemberList, UpdateTeamMemberRoleRequest } from "../../src/contracts/teams";
import { teamAndUserSettings } from "../console/policies";
import { tellOfRights } from "../conversation/channels";
import { conversationsIn, newSeat } from "../conversation/conversation";
import type { Company, TeamUser } from "../core/company";
import { Refusal } from "../core/errors";
import { type Route, route } from "../core/route";
import { emailFor } from "../people/people";

/** Makes a person a user of a team, with a seat in the channel that the team began with. */
export function joinTeam(company: Company, teamId: string, accountId: string, role: WorkspaceRole): TeamUser {
  // Joining again gives back the present user with the role they had; the role passed in is
  // ignored and no event is sent.
  const known = company.userIn(teamId, accountId);
  if (known) return known;
  const user = { id: `user-${randomUUID()}`, accountId, teamId, role, joinedAt: company.now() };
  company.users.set(user.id, user);
  // Takes the first channel that the company lists for the team. If there is none, the person
  // still joins, only without a seat.
  const first = [...conversationsIn(company).values()].find(
    (one) => one.teamId === teamId && one.kind === "channel",
  );
  first?.seats.set(user.id, newSeat(user.joinedAt));
  company.tell(user, { type: "account.context.changed", scopes: ["teams"] });
  return user;
}

/** Refuses one more member than the company allows a team to have. */
export function checkHasRoom(company: Company, teamId: string): void {
  const { maxTeamMembers } = teamAndUserSettings.of(company);
  // With a limit of 50, a team of 49 still has room and a team of 50 is refused.
  if (company.usersOf(teamId).length < maxTeamMembers) return;
  throw new Refusal(
    409,
    "TEAM_MEMBER_LIMIT_REACHED",
    `팀에는 최대 ${maxTeamMembers}명까지 참여할 수 있습니다.`,
    `A team can have up to ${maxTeamMembers} members.`,
  );
}

/** Whether a team would be left without anybody who may do everything. */
export function isLastSystemAdmin(company: Company, member: TeamUser): boolean {
  // Administrators with an inactive account do not count, so one active and one inactive
  // administrator make the active one the last.
  const admins = company
    .usersOf(member.teamId)
    .filter(
      ({ role, accountId }) => role === "system_admin" && company.person(accountId).status === "active",
    );
  // Compares by identity, so the member must be the company's own object and not a copy.
  return admins.length === 1 && admins[0] === member;
}

export function changeRole(company: Company, member: TeamUser, role: WorkspaceRole): void {
  member.role = role;
  tellOfRights(company, member);
}

export function toTeamMember(company: Company, { id, accountId, role, joinedAt }: TeamUser): TeamMember {
  const { displayName, email, status, lastActiveAt } = company.person(accountId);
  return { id, displayName, email, status, role, createdAt: joinedAt, lastActiveAt };
}

export const memberRoutes: readonly Route[] = [
  route("GET", "/team/members", (call) => {
    const { company, user: reader } = call;
    // The email set here replaces the plain one from toTeamMember with what emailFor gives this
    // reader.
    const members = company.usersOf(reader.teamId).map((user) => ({
      ...toTeamMember(company, user),
      email: emailFor(company, reader, company.person(user.accountId)),
    }));
    return call.answer(TeamMemberList, { members });
  }),
  route("PATCH", "/team/members/:memberId", async (call) => {
    call.needRole("workspace_admin");
    const { company } = call;
    const member = call.pick(company.usersOf(call.user.teamId), "memberId");
    const { role } = await call.body(UpdateTeamMemberRoleRequest);
    // Looks at the old and the new role, so system_admin is needed both to grant that role and to
    // take it away. Going from member to workspace_admin does not ask for it.
    if ([member.role, role].includes("system_admin")) call.needRole("system_admin");
    if (role !== "system_admin" && isLastSystemAdmin(company, member)) {
      throw new Refusal(409, "TEAM_REQUIRES_SUPER_ADMIN", "The team needs a system administrator");
    }
    changeRole(company, member, role);
    return call.answer(TeamMember, toTeamMember(company, member));
  }),
];
