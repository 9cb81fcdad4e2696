/*
 * Lets administrators search teams, rename them and manage their logos. Handlers change the
 * company's shared Team objects in place and answer with a fresh summary from toAdminTeam, whose
 * counts are worked out from users and conversations at that moment.
 */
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
import { adminRoute, type Call, type Route } from "../core/route";
import { toOrganization } from "../teams/team";

/**
 * Members are counted per user of the team, while being active is a property of the person behind
 * the account. Open and archived channels are reported apart: five channels with two archived give
 * a channelCount of 3 and an archivedChannelCount of 2.
 */
function toAdminTeam(company: Company, team: Team): AdminTeam {
  const users = company.usersOf(team.id);
  const channels = [...conversationsIn(company).values()].filter(
    (one) => one.kind === "channel" && one.teamId === team.id,
  );
  // The kind is tested again because the filter above does not narrow the element type, and
  // archivedAt can only be read once the compiler knows it has a channel.
  const archived = channels.filter((one) => one.kind === "channel" && one.archivedAt !== null);
  return {
    organization: toOrganization(company, team.id),
    memberCount: users.length,
    activeMemberCount: users.filter(({ accountId }) => company.person(accountId).status === "active").length,
    channelCount: channels.length - archived.length,
    archivedChannelCount: archived.length,
    logoUpdatedAt: team.logoUpdatedAt,
    createdAt: team.createdAt,
  };
}

function teamOf(call: Call<"teamId">): Team {
  return call.company.team(call.param("teamId"));
}

/**
 * Uploading and deleting share this path, with null standing for no logo.
 */
function changeLogo(call: Call<"teamId">, logo: FileContent | null): Response {
  const team = teamOf(call);
  team.logo = logo;
  // With a null logo the && yields null, so the time is cleared together with the picture;
  // otherwise it becomes the current time.
  team.logoUpdatedAt = logo && call.company.now();
  return call.answer(AdminTeam, toAdminTeam(call.company, team));
}

export const adminTeamRoutes: readonly Route[] = [
  adminRoute("GET", "/admin/teams", (call) => {
    const query = call.query(PageQuery);
    const teams = [...call.company.teams.values()].filter(({ name, slug }) =>
      contains(`${name}\n${slug}`, query.q),
    );
    // Each summary walks all conversations of the company, so only the teams on the page are
    // summarized.
    const { page, nextCursor } = cutPage(teams, query);
    return call.answer(AdminTeamPage, {
      teams: page.map((team) => toAdminTeam(call.company, team)),
      nextCursor,
    });
  }),
  adminRoute("GET", "/admin/teams/:teamId", (call) =>
    call.answer(AdminTeam, toAdminTeam(call.company, teamOf(call))),
  ),
  adminRoute("PATCH", "/admin/teams/:teamId", async (call) => {
    const team = teamOf(call);
    // The assignment happens after the body has been accepted, so a rejected body leaves the old
    // name in place.
    team.name = (await call.body(UpdateAdminTeamRequest)).name;
    return call.answer(AdminTeam, toAdminTeam(call.company, team));
  }),
  adminRoute("GET", "/admin/teams/:teamId/logo", (call) =>
    call.file(found(teamOf(call).logo ?? undefined, "Logo")),
  ),
  adminRoute("POST", "/admin/teams/:teamId/logo", async (call) =>
    changeLogo(call, decodeFile(await call.body(UploadAdminTeamLogoRequest))),
  ),
  adminRoute("DELETE", "/admin/teams/:teamId/logo", (call) => changeLogo(call, null)),
];
