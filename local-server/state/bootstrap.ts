/*
 * Gathers into one snapshot what a team user's client shows: the team, channels, direct
 * conversations, sidebar layout, group membership and policies. The conversations pass through
 * `toChannel` and `toDirect` with the user, so unread counts and roles are that person's own. The
 * policies are constants, joined where needed with `canManage`, which follows from being a team
 * admin.
 */
import type { Bootstrap } from "../../src/contracts/bootstrap";
import type { TeamAndUserSettings } from "../../src/contracts/policies";
import type { Company, TeamUser } from "./company";
import { toChannel, toDirect } from "./conversations";
import { isTeamAdmin, toUser } from "./people";
import { channelsOf, directsOf, toLayout } from "./sidebar";

/**
 * The same object goes into every bootstrap by reference, so a change to one result's settings
 * would show up in all the others.
 */
const teamUserSettings: TeamAndUserSettings = {
  maxTeamMembers: 1000,
  maxChannelsPerTeam: 500,
  joinLeaveMessagesDefault: true,
  directMessageAccess: "any_user",
  userNameDisplay: "nickname_then_full_name",
  allowArchivedChannelView: true,
  showEmailAddresses: true,
  showFullNames: true,
  customStatusesEnabled: true,
  lastActiveTimeEnabled: true,
  channelReadReceiptsEnabled: true,
  userStatisticsUpdateTime: "03:00",
  updatedAt: null,
};

/**
 * The delete limit of 86,400 seconds is 24 hours. `toBootstrap` spreads this into a new object and
 * adds the fields that depend on the user there.
 */
export const messagePolicy = { deleteTimeLimitSeconds: 86_400, editTimeLimitSeconds: -1 };

/** All that a person's client needs to show the team. */
export function toBootstrap(company: Company, user: TeamUser): Bootstrap {
  const team = company.team(user.teamId);
  const canManage = isTeamAdmin(user);
  const { categories, uncategorizedChannelIds } = toLayout(company, user);
  // Groups are matched by account id, because they hold accounts, while a person has a different
  // user id in each team.
  return {
    user: toUser(company, user),
    organization: { id: team.id, name: team.name, slug: team.slug, kind: team.kind },
    channels: channelsOf(company, user).map((channel) => toChannel(channel, user)),
    sidebarCategories: categories,
    uncategorizedChannelIds,
    directMessages: directsOf(company, user).map((direct) => toDirect(company, direct, user)),
    userGroupIds: [...company.groups.values()]
      .filter(({ accountIds }) => accountIds.has(user.accountId))
      .map(({ id }) => id),
    managedUserGroupIds: [],
    filePolicy: {
      maxFileSizeMb: 50,
      maxFilesPerMessage: 10,
      allowedExtensions: ["*"],
      canManage,
      adminRole: user.role,
      updatedAt: null,
    },
    messagePolicy: { ...messagePolicy, canManage, updatedAt: null },
    integrationSettings: {
      enableIncomingWebhooks: true,
      enableOutgoingWebhooks: true,
      enableSlashCommands: true,
      enableBotAccounts: true,
      enableBotTokens: true,
      enableWebhookDisplayNameOverride: true,
      allowedInternalConnections: [],
      canManage,
      updatedAt: null,
    },
    teamUserSettings,
  };
}
