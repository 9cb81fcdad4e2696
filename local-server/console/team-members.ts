/*
 * Lets administrators list, add, change and remove the members of any team. A member is a
 * TeamUser, which ties an account to one team, so removing it leaves the account itself alone.
 * Requests for a single member go through memberOf, and those that could cost a team its last
 * system administrator through checkKeepsSystemAdmin, before anything is written. That check is
 * exported because disabling an account can have the same effect.
 */
import {
  AdminTeamMember,
  AdminTeamMemberCreate,
  AdminTeamMemberPage,
  AdminTeamMemberUpdate,
} from "../../src/contracts/console/teams";
import { conversationsWith } from "../conversation/conversation";
import type { Company, TeamUser } from "../core/company";
import { found, Refusal } from "../core/errors";
import { contains, cutPage, PageQuery } from "../core/lists";
import { adminRoute, type Call, type Route } from "../core/route";
import { leaveTeam } from "../sign-in/sessions";
import { changeRole, checkHasRoom, isLastSystemAdmin, joinTeam, toTeamMember } from "../teams/members";

/** Refuses that a team is left without anybody who may do everything. */
export function checkKeepsSystemAdmin(company: Company, leaving: TeamUser): void {
  if (isLastSystemAdmin(company, leaving)) {
    throw new Refusal(409, "SYSTEM_ADMIN_REQUIRED", "A team needs at least one active system administrator");
  }
}

function toMember(company: Company, user: TeamUser): AdminTeamMember {
  return { ...toTeamMember(company, user), accountId: user.accountId };
}

/**
 * Finds the user and makes sure that they belong to the team in the path. A user of another team
 * is answered like an unknown member.
 */
function memberOf(call: Call<"teamId" | "userId">): TeamUser {
  const user = call.company.user(call.param("userId"));
  return found(user.teamId === call.param("teamId") ? user : undefined, "Member");
}

export const teamMemberRoutes: readonly Route[] = [
  adminRoute("GET", "/admin/teams/:teamId/members", (call) => {
    const query = call.query(PageQuery);
    const { id } = call.company.team(call.param("teamId"));
    // Name and email are searched as one text with a line break between them, so a query without a
    // line break cannot match across the two.
    const members = call.company
      .usersOf(id)
      .map((user) => toMember(call.company, user))
      .filter(({ displayName, email }) => contains(`${displayName}\n${email}`, query.q));
    const { page, nextCursor } = cutPage(members, query);
    return call.answer(AdminTeamMemberPage, { members: page, nextCursor });
  }),
  adminRoute("POST", "/admin/teams/:teamId/members", async (call) => {
    const { company } = call;
    const { id } = company.team(call.param("teamId"));
    const { accountId, role } = await call.body(AdminTeamMemberCreate);
    // Refuses a duplicate before looking for room, so a full team still answers TEAM_MEMBER_EXISTS
    // for somebody who is in it.
    if (company.userIn(id, accountId)) throw new Refusal(409, "TEAM_MEMBER_EXISTS", "Already a member");
    checkHasRoom(company, id);
    return call.answer(
      AdminTeamMember,
      toMember(company, joinTeam(company, id, company.person(accountId).accountId, role)),
    );
  }),
  adminRoute("PATCH", "/admin/teams/:teamId/members/:userId", async (call) => {
    const member = memberOf(call);
    const { role } = await call.body(AdminTeamMemberUpdate);
    // Becoming or staying a system administrator cannot leave the team without one, so just the
    // other roles are checked.
    if (role !== "system_admin") checkKeepsSystemAdmin(call.company, member);
    changeRole(call.company, member, role);
    return call.answer(AdminTeamMember, toMember(call.company, member));
  }),
  adminRoute("DELETE", "/admin/teams/:teamId/members/:userId", (call) => {
    const member = memberOf(call);
    checkKeepsSystemAdmin(call.company, member);
    // Seats are keyed by user id, and member lists look up the user behind each seat. They have to
    // go along with the user, or they would point to nobody.
    for (const conversation of conversationsWith(call.company, member.id))
      conversation.seats.delete(member.id);
    call.company.users.delete(member.id);
    // Works on the object held here, as the user is no longer in the map by now.
    leaveTeam(call.company, member);
    return call.done();
  }),
];
