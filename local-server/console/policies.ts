/*
 * Declares four groups of settings with their starting values and leaves storing and serving them
 * to the shared helpers. One group is made with the company helper and three with the team helper.
 * Each names a record schema for the whole settings and a separate change schema for what a PATCH
 * may send.
 */
import { IntegrationSettingsUpdate } from "../../src/contracts/console/integrations";
import {
  FilePolicyUpdate,
  MessagePolicyUpdate,
  UpdateAdminTeamAndUserSettingsRequest,
} from "../../src/contracts/console/policies";
import {
  FilePolicy,
  IntegrationSettings,
  MessagePolicy,
  TeamAndUserSettings,
} from "../../src/contracts/policies";
import { companySettings, teamSettings } from "../core/settings";

/**
 * The initial values have to satisfy the record schema, so a field added there needs a starting
 * value here too.
 */
export const teamAndUserSettings = companySettings({
  path: "/admin/team-and-users",
  record: TeamAndUserSettings,
  method: "PATCH",
  change: UpdateAdminTeamAndUserSettingsRequest,
  initial: {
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
  },
});

/**
 * Both limits are in seconds; the one for deleting comes to 24 hours.
 */
export const messagePolicy = teamSettings({
  path: "/workspace/message-policy",
  record: MessagePolicy,
  method: "PATCH",
  change: MessagePolicyUpdate,
  initial: { deleteTimeLimitSeconds: 86_400, editTimeLimitSeconds: -1 },
});

/**
 * The size limit applies per file and is given in megabytes, next to a separate limit on the
 * number of files in a message.
 */
export const filePolicy = teamSettings({
  path: "/workspace/file-policy",
  record: FilePolicy,
  method: "PATCH",
  change: FilePolicyUpdate,
  initial: { maxFileSizeMb: 50, maxFilesPerMessage: 10, allowedExtensions: ["*"] },
});

/**
 * Each feature has its own switch and all start on, while the list of allowed internal connections
 * starts empty.
 */
export const integrationSettings = teamSettings({
  path: "/workspace/integration-settings",
  record: IntegrationSettings,
  method: "PATCH",
  change: IntegrationSettingsUpdate,
  initial: {
    enableIncomingWebhooks: true,
    enableOutgoingWebhooks: true,
    enableSlashCommands: true,
    enableBotAccounts: true,
    enableBotTokens: true,
    enableWebhookDisplayNameOverride: true,
    allowedInternalConnections: [],
  },
});
