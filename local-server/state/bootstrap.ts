import type { Bootstrap } from "../../src/contracts/account";
import type { TeamAndUserSettings } from "../../src/contracts/people";
import type { Company, TeamUser } from "./company";
import { conversationsOf, toChannel, toDirect } from "./conversations";
import { isTeamAdmin, toUser } from "./people";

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

/** All that a person's client needs to show the team. */
export function toBootstrap(company: Company, user: TeamUser): Bootstrap {
  const team = company.team(user.teamId);
  const canManage = isTeamAdmin(user);
  const conversations = conversationsOf(company, user.id);
  return {
    user: toUser(company, user),
    organization: { id: team.id, name: team.name, slug: team.slug, kind: team.kind },
    channels: conversations.flatMap((one) => (one.kind === "channel" ? [toChannel(one, user)] : [])),
    sidebarCategories: user.categories.map((category, sortOrder) => ({ ...category, sortOrder })),
    uncategorizedChannelIds: conversations.flatMap((one) =>
      one.kind === "channel" && !user.categories.some(({ channelIds }) => channelIds.includes(one.id))
        ? [one.id]
        : [],
    ),
    directMessages: conversations.flatMap((one) =>
      one.kind === "direct" && !one.seats.get(user.id)?.hidden ? [toDirect(company, one, user)] : [],
    ),
    userGroupIds: [],
    managedUserGroupIds: [],
    filePolicy: {
      maxFileSizeMb: 50,
      maxFilesPerMessage: 10,
      allowedExtensions: ["*"],
      canManage,
      adminRole: user.role,
      updatedAt: null,
    },
    messagePolicy: { deleteTimeLimitSeconds: 86_400, editTimeLimitSeconds: -1, canManage, updatedAt: null },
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
