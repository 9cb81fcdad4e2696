/*
 * Serves a person's teams: listing and ordering them, creating one, switching to another and
 * loading a logo. The order is kept for the person and not for a user, so it is the same in
 * whichever team they are. The session's team id says which team is current; switching changes it
 * and answers with everything the client needs for the new team.
 */
import { randomUUID } from "node:crypto";
import { Bootstrap } from "../../src/contracts/bootstrap";
import { CreateTeamRequest, TeamList, TeamMembership, TeamOrderRequest } from "../../src/contracts/teams";
import { addChannel } from "../conversation/channels";
import { conversationsWith, countUnread } from "../conversation/conversation";
import type { Person, TeamUser } from "../core/company";
import { forbidden, found, Refusal } from "../core/errors";
import { reorder } from "../core/lists";
import { ownState } from "../core/own-state";
import { type Call, type Route, route } from "../core/route";
import { permits } from "../people/permissions";
import { toBootstrap } from "./bootstrap";
import { joinTeam } from "./members";
import { addTeam, toOrganization } from "./team";

/** How a person has ordered their teams. */
const teamOrderOf = ownState((_: Person) => ({ teamIds: [] as string[] }));

/**
 * Role and unread messages are those of this user in this team, while "current" is measured
 * against the session.
 */
function toMembership(call: Call, user: TeamUser): TeamMembership {
  const { company } = call;
  return {
    organization: toOrganization(company, user.teamId),
    role: user.role,
    memberCount: company.usersOf(user.teamId).length,
    current: user.teamId === call.session.teamId,
    logoUpdatedAt: company.team(user.teamId).logoUpdatedAt,
    hasUnreadMessages: conversationsWith(company, user.id).some((one) => countUnread(one, user.id) > 0),
  };
}

function answerTeams(call: Call): Response {
  const { company, person } = call;
  // The empty array drops a team in which no user is found for the account.
  const users = company
    .teamsOf(person.accountId)
    .flatMap(({ id }) => company.userIn(id, person.accountId) ?? []);
  const order = reorder(
    users.map(({ teamId }) => teamId),
    teamOrderOf(person).teamIds,
  );
  // Relies on the order naming each of these teams: a missing one would get index -1 and move to
  // the front.
  users.sort((one, other) => order.indexOf(one.teamId) - order.indexOf(other.teamId));
  return call.answer(TeamList, { teams: users.map((user) => toMembership(call, user)) });
}

export const teamRoutes: readonly Route[] = [
  route("GET", "/bootstrap", (call) => call.answer(Bootstrap, toBootstrap(call.company, call.user))),
  route("GET", "/teams", answerTeams),
  route("PUT", "/teams/order", async (call) => {
    // The ids are stored as sent and are matched with the person's actual teams only when the list
    // is built.
    teamOrderOf(call.person).teamIds = (await call.body(TeamOrderRequest)).teamIds;
    return answerTeams(call);
  }),
  route("POST", "/teams", async (call) => {
    const { company, person } = call;
    if (!permits(company, call.user, "team.create")) throw forbidden("You may not create teams");
    const { name, slug } = await call.body(CreateTeamRequest);
    // Looks through all teams of the company, so the address may be taken by a team that the
    // person is not in.
    if ([...company.teams.values()].some((team) => team.slug === slug)) {
      throw new Refusal(409, "TEAM_SLUG_EXISTS", "The team address is taken");
    }
    const id = randomUUID();
    addTeam(company, { id, name, slug, createdAt: company.now() });
    // Must come before joinTeam below, which seats the new member in a channel that exists
    // already. The other way round, the creator would have no seat in it.
    addChannel(company, { id: randomUUID(), teamId: id, name: "general", displayName: "일반" });
    return call.answer(
      TeamMembership,
      toMembership(call, joinTeam(company, id, person.accountId, "system_admin")),
    );
  }),
  route("POST", "/teams/:teamId/switch", (call) => {
    const { company, session } = call;
    const teamId = call.param("teamId");
    // Checked before the session changes, so a refused switch leaves the person in the old team.
    found(company.userIn(teamId, session.accountId), "Team");
    session.teamId = teamId;
    // The bootstrap takes its team from the user, so this needs the call's user to follow the
    // session's new team id.
    return call.answer(Bootstrap, toBootstrap(company, call.user));
  }),
  route("GET", "/teams/:teamId/logo", (call) => {
    const { logo } = call.company.team(call.param("teamId"));
    return call.file(found(logo ?? undefined, "Logo"));
  }),
];
