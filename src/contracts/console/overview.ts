/*
 * Gathers everything the console's start page needs into one answer: the organization, totals,
 * users, channels, audit events, mail settings, service health and the runtime setup. It reuses
 * the schemas of those areas, so a change to the audit, SMTP or people contracts also changes what
 * this answer accepts. One invalid entry in any of them fails the whole overview.
 */
import * as z from "zod/mini";
import { ChannelVisibility } from "../conversations";
import { Count, DateTime, IdString, oneOf, shownName, trimmedText } from "../fields";
import { Organization, TeamMember } from "../people";
import { AuthMode } from "../site";
import { AuditEvent } from "./audit";
import { SmtpSettings } from "./smtp";

export const ConsoleChannel = z.object({
  id: IdString,
  name: trimmedText(1, 80),
  displayName: shownName(trimmedText(1, 640)),
  kind: oneOf(["channel", "direct"]),
  visibility: ChannelVisibility,
  archivedAt: z.nullable(DateTime),
  memberCount: Count,
  messageCount: Count,
  lastActivityAt: z.nullable(DateTime),
});
export type ConsoleChannel = z.infer<typeof ConsoleChannel>;

/**
 * The two scales differ by "disabled", which is open only to the directory, object storage and
 * login protection. The remaining services must be either up or down.
 */
const Health = oneOf(["up", "down"]);
const OptionalHealth = oneOf(["up", "down", "disabled"]);

/**
 * `currentRole` is a literal, so an overview made out for any other role does not parse.
 */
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
    authMode: AuthMode,
    storage: oneOf(["memory", "postgres"]),
    fileStorage: oneOf(["disabled", "local", "s3"]),
    realtimeTransport: oneOf(["local", "redis"]),
  }),
});
export type AdminConsoleOverview = z.infer<typeof AdminConsoleOverview>;
