import { randomUUID } from "node:crypto";
import { TeamMember, type WorkspaceRole } from "../../src/contracts/people";
import { TeamMemberList, UpdateTeamMemberRoleRequest } from "../../src/contracts/teams";
import { conversationsIn, newSeat } from "../conversation/conversation";
import type { Company, TeamUser } from "../core/company";
import { type Route, route } from "../core/route";

/** Makes a person a user of a team, with a seat in the channel that the team began with. */
export function joinTeam(company: Company, teamId: string, accountId: string, role: WorkspaceRole): TeamUser {
  const user = { id: `user-${randomUUID()}`, accountId, teamId, role, joinedAt: company.now() };
  company.users.set(user.id, user);
  const first = [...conversationsIn(company).values()].find(
    (one) => one.teamId === teamId && one.kind === "channel",
  );
  first?.seats.set(user.id, newSeat(user.joinedAt));
  return user;
}

function toTeamMember(company: Company, { id, accountId, role, joinedAt }: TeamUser): TeamMember {
  const { displayName, email, status, lastActiveAt } = company.person(accountId);
  return { id, displayName, email, status, role, createdAt: joinedAt, lastActiveAt };
}

export const memberRoutes: readonly Route[] = [
  route("GET", "/team/members", (call) => {
    const members = call.company.usersOf(call.user.teamId).map((user) => toTeamMember(call.company, user));
    return call.answer(TeamMemberList, { members });
  }),
  route("PATCH", "/team/members/:memberId", async (call) => {
    call.needRole("workspace_admin");
    const member = call.company.user(call.param("memberId"));
    member.role = (await call.body(UpdateTeamMemberRoleRequest)).role;
    return call.answer(TeamMember, toTeamMember(call.company, member));
  }),
];
