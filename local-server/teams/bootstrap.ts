/*
 * Gathers in one answer what a client shows for a team: the reader, the team, its channels and
 * direct messages, the sidebar, group ids and the policies. Nothing is stored here; the parts are
 * worked out for this one user, so two members of the same team can get different answers. The
 * file, message and integration policies are read from the user's team, while the team and user
 * settings are read from the company as a whole.
 */
import type { Bootstrap } from "../../src/contracts/bootstrap";
import { filePolicy, integrationSettings, messagePolicy, teamAndUserSettings } from "../console/policies";
import { channelsOf, toChannel } from "../conversation/channels";
import { toDirect } from "../conversation/direct-messages";
import { directsOf, toLayout } from "../conversation/sidebar";
import type { Company, TeamUser } from "../core/company";
import { groupsIn } from "../people/groups";
import { isTeamAdmin, toUser } from "../people/people";
import { toOrganization } from "./team";

/** All that a person's client needs to show the team. */
export function toBootstrap(company: Company, user: TeamUser): Bootstrap {
  const team = company.team(user.teamId);
  // The flag is spread after the policies below, so it wins over a field of the same name in them.
  const canManage = isTeamAdmin(user);
  const { categories, uncategorizedChannelIds } = toLayout(company, user);
  return {
    user: toUser(company, user),
    organization: toOrganization(company, team.id),
    channels: channelsOf(company, user).map((channel) => toChannel(company, channel, user)),
    sidebarCategories: categories,
    uncategorizedChannelIds,
    directMessages: directsOf(company, user).map((direct) => toDirect(company, direct, user)),
    userGroupIds: groupsIn(company)
      .filter(({ members }) => members.has(user.accountId))
      .map(({ id }) => id),
    managedUserGroupIds: groupsIn(company)
      .filter(({ members }) => members.get(user.accountId)?.role === "manager")
      .map(({ id }) => id),
    filePolicy: { ...filePolicy.of(team), canManage, adminRole: user.role },
    messagePolicy: { ...messagePolicy.of(team), canManage },
    integrationSettings: { ...integrationSettings.of(team), canManage },
    teamUserSettings: teamAndUserSettings.of(company),
  };
}
