import {
  AdminTeam,
  AdminTeamPage,
  UpdateAdminTeamRequest,
  UploadAdminTeamLogoRequest,
} from "../../src/contracts/console/teams";
import { conversationsIn } from "../conversation/conversation";
import type { Company, Team } from "../core/company";
import { found } from "../core/errors";
import { decodeFile, type FileContent } from "../core/files";
import { contains, cutPage, PageQuery } from "../core/lists";
import { ownState } from "../core/own-state";
import { type Call, type Route, route } from "../core/route";
import { toOrganization } from "../teams/team";

const createdAtOf = ownState((_: Team) => ({ at: new Date().toISOString() }));

function toAdminTeam(company: Company, team: Team): AdminTeam {
  const users = company.usersOf(team.id);
  const channels = [...conversationsIn(company).values()].filter(
    (one) => one.kind === "channel" && one.teamId === team.id,
  );
  const archived = channels.filter((one) => one.kind === "channel" && one.archivedAt !== null);
  return {
    organization: toOrganization(company, team.id),
    memberCount: users.length,
    activeMemberCount: users.filter(({ accountId }) => company.person(accountId).status === "active").length,
    channelCount: channels.length - archived.length,
    archivedChannelCount: archived.length,
    logoUpdatedAt: team.logoUpdatedAt,
    createdAt: createdAtOf(team).at,
  };
}

function teamOf(call: Call<"teamId">): Team {
  call.needRole("system_admin");
  return call.company.team(call.param("teamId"));
}

function changeLogo(call: Call<"teamId">, logo: FileContent | null): Response {
  const team = teamOf(call);
  team.logo = logo;
  team.logoUpdatedAt = logo && call.company.now();
  return call.answer(AdminTeam, toAdminTeam(call.company, team));
}

export const adminTeamRoutes: readonly Route[] = [
  route("GET", "/admin/teams", (call) => {
    call.needRole("system_admin");
    const query = call.query(PageQuery);
    const teams = [...call.company.teams.values()].filter(({ name, slug }) =>
      contains(`${name}\n${slug}`, query.q),
    );
    const { page, nextCursor } = cutPage(teams, query);
    return call.answer(AdminTeamPage, {
      teams: page.map((team) => toAdminTeam(call.company, team)),
      nextCursor,
    });
  }),
  route("GET", "/admin/teams/:teamId", (call) =>
    call.answer(AdminTeam, toAdminTeam(call.company, teamOf(call))),
  ),
  route("PATCH", "/admin/teams/:teamId", async (call) => {
    const team = teamOf(call);
    team.name = (await call.body(UpdateAdminTeamRequest)).name;
    return call.answer(AdminTeam, toAdminTeam(call.company, team));
  }),
  route("GET", "/admin/teams/:teamId/logo", (call) =>
    call.file(found(teamOf(call).logo ?? undefined, "Logo")),
  ),
  route("POST", "/admin/teams/:teamId/logo", async (call) =>
    changeLogo(call, decodeFile(await call.body(UploadAdminTeamLogoRequest))),
  ),
  route("DELETE", "/admin/teams/:teamId/logo", (call) => changeLogo(call, null)),
];
