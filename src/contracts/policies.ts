import * as z from "zod/mini";
import { ClockTime, checked, DateTime, integer, list, oneOf } from "./fields";
import { WorkspaceRole } from "./people";

export const maxTimeLimitSeconds = 604_800;
// -1: no limit, 0: never; otherwise the seconds after posting in which members may still do it.
const TimeLimitSeconds = integer(-1, maxTimeLimitSeconds);

/** How long members may edit and delete their own messages. */
export const MessagePolicy = z.object({
  deleteTimeLimitSeconds: TimeLimitSeconds,
  editTimeLimitSeconds: TimeLimitSeconds,
  canManage: z.boolean(),
  updatedAt: z.nullable(DateTime),
});
export type MessagePolicy = z.infer<typeof MessagePolicy>;

export const AllowedExtensions = list(
  checked(z.string(), z.trim(), z.toLowerCase(), z.regex(/^(?:\*|[a-z0-9][a-z0-9+._-]{0,31})$/)),
  1,
  100,
);

export const maxFileSizeMb = 100;
export const maxFilesPerMessage = 20;

/** A team's rules for attachments; the extension `*` allows every file. */
export const FilePolicy = z.object({
  maxFileSizeMb: integer(1, maxFileSizeMb),
  maxFilesPerMessage: integer(1, maxFilesPerMessage),
  allowedExtensions: AllowedExtensions,
  canManage: z.boolean(),
  adminRole: WorkspaceRole,
  updatedAt: z.nullable(DateTime),
});
export type FilePolicy = z.infer<typeof FilePolicy>;

/** The team's integration switches. The built-in slash commands run whatever they say. */
export const IntegrationSettings = z.object({
  enableIncomingWebhooks: z.boolean(),
  enableOutgoingWebhooks: z.boolean(),
  enableSlashCommands: z.boolean(),
  enableBotAccounts: z.boolean(),
  enableBotTokens: z.boolean(),
  enableWebhookDisplayNameOverride: z.boolean(),
  allowedInternalConnections: list(
    checked(z.string(), z.trim(), z.toLowerCase(), z.maxLength(253), z.regex(/^[a-z0-9.:_-]+$/)),
    0,
    100,
  ),
  canManage: z.boolean(),
  updatedAt: z.nullable(DateTime),
});
export type IntegrationSettings = z.infer<typeof IntegrationSettings>;

export const DirectMessageAccess = oneOf(["any_user", "team_member"]);
export type DirectMessageAccess = z.infer<typeof DirectMessageAccess>;

export const UserNameDisplay = oneOf(["nickname_then_full_name", "full_name", "username"]);
export type UserNameDisplay = z.infer<typeof UserNameDisplay>;

/** Of the people of a team, and of its channels. */
export const maxTeamSize = 100_000;

export const TeamAndUserSettings = z.object({
  maxTeamMembers: integer(1, maxTeamSize),
  maxChannelsPerTeam: integer(1, maxTeamSize),
  joinLeaveMessagesDefault: z.boolean(),
  directMessageAccess: DirectMessageAccess,
  userNameDisplay: UserNameDisplay,
  allowArchivedChannelView: z.boolean(),
  showEmailAddresses: z.boolean(),
  showFullNames: z.boolean(),
  customStatusesEnabled: z.boolean(),
  lastActiveTimeEnabled: z.boolean(),
  channelReadReceiptsEnabled: z._default(z.boolean(), false),
  userStatisticsUpdateTime: ClockTime,
  updatedAt: z.nullable(DateTime),
});
export type TeamAndUserSettings = z.infer<typeof TeamAndUserSettings>;
