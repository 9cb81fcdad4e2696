import * as z from "zod";
import { ChannelVisibility } from "../conversations";
import { Count, DateTime, IdString } from "../fields";
import { Organization, TeamMember } from "../people";
import { SmtpSettings } from "./smtp";

export const ConsoleChannel = z.object({
  id: IdString,
  name: z.string().trim().min(1).max(80),
  displayName: z.string().trim().min(1).max(640),
  kind: z.enum(["channel", "direct"]),
  visibility: ChannelVisibility,
  archivedAt: DateTime.nullable(),
  memberCount: Count,
  messageCount: Count,
  lastActivityAt: DateTime.nullable(),
});
export type ConsoleChannel = z.infer<typeof ConsoleChannel>;

export const AuditEvent = z.object({
  id: IdString,
  /** Null when the system itself acted. */
  actorDisplayName: z.string().max(80).nullable(),
  eventType: z.string().min(1).max(120),
  outcome: z.enum(["success", "failure", "blocked"]),
  targetType: z.string().min(1).max(120),
  targetId: z.string().max(256),
  reasonCode: z.string().min(1).max(120),
  sourceIp: z.string().max(128),
  createdAt: DateTime,
});
export type AuditEvent = z.infer<typeof AuditEvent>;

const Health = z.enum(["up", "down"]);

const OptionalHealth = z.enum(["up", "down", "disabled"]);

export const AdminConsoleOverview = z.object({
  organization: Organization,
  currentRole: z.literal("system_admin"),
  metrics: z.object({
    totalUsers: Count,
    activeUsers: Count,
    systemAdmins: Count,
    channels: Count,
    directMessages: Count,
    messages: Count,
    attachments: Count,
    attachmentBytes: Count,
    activeSessions: Count,
  }),
  users: z.array(TeamMember),
  channels: z.array(ConsoleChannel),
  auditEvents: z.array(AuditEvent),
  smtp: SmtpSettings,
  services: z.object({
    database: Health,
    directory: OptionalHealth,
    objectStorage: OptionalHealth,
    realtime: Health,
    loginProtection: OptionalHealth,
    writeProtection: Health,
    presence: Health,
  }),
  runtime: z.object({
    authMode: z.enum(["development", "ldap", "oidc"]),
    storage: z.enum(["memory", "postgres"]),
    fileStorage: z.enum(["disabled", "local", "s3"]),
    realtimeTransport: z.enum(["local", "redis"]),
  }),
});
export type AdminConsoleOverview = z.infer<typeof AdminConsoleOverview>;
