/*
 * Gathers the contracts of the administration console: the overview, the system metrics and the
 * bodies of its changes. Reading and writing are kept apart, since the overview returns complete
 * records while the channel and user updates are partial. Several update fields borrow their rules
 * from the schemas of the stored settings, so a limit changed there applies here as well.
 * Cross-field rules run as refinements after the fields have been parsed.
 */
import * as z from "zod";
import { ChannelVisibility } from "./conversations";
import { areDistinct, DateTime, hasAnyField, IdString } from "./fields";
import { FilePolicy } from "./file-policy";
import { Organization, TeamMember, UserStatus, WorkspaceRole } from "./people";
import { SmtpSecurity, SmtpSettings } from "./site-operations";

/**
 * Counts must be whole numbers, while the amounts on the next line may have fractions, as averages
 * and rates do. Neither may be negative.
 */
const Count = z.int().min(0);
const Amount = z.number().min(0);
const Percent = z.number().min(0).max(100);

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

export const ServiceKey = z.enum([
  "haproxy",
  "web",
  "api",
  "worker",
  "postgres",
  "pgbouncer",
  "redis",
  "opensearch",
  "tika",
  "search_worker",
  "ai_worker",
]);
export type ServiceKey = z.infer<typeof ServiceKey>;

export const MetricsRange = z.enum([
  "minute",
  "five_minutes",
  "thirty_minutes",
  "hour",
  "day",
  "week",
  "month",
]);
export type MetricsRange = z.infer<typeof MetricsRange>;

/**
 * An absent range means the last minute. Because the object is strict, a misspelled parameter is
 * refused instead of silently giving that default.
 */
export const MetricsHistoryQuery = z.strictObject({ range: MetricsRange.default("minute") });
export type MetricsHistoryQuery = z.infer<typeof MetricsHistoryQuery>;

export const MetricsPoint = z.object({
  sampledAt: DateTime,
  cpuUtilizationPercent: Percent,
  memoryUtilizationPercent: Percent,
});
export type MetricsPoint = z.infer<typeof MetricsPoint>;

/**
 * The cap on points forces wide ranges into buckets. One day at a sample every 10 seconds is 8,640
 * samples, so a bucket must cover at least 86,400 / 2,000 = 43.2 seconds for the points to fit.
 */
export const MetricsHistory = z.object({
  range: MetricsRange,
  sampleIntervalSeconds: z.literal(10),
  /** The width of the buckets whose samples are averaged into one point. */
  bucketSeconds: z.int().positive(),
  from: DateTime,
  to: DateTime,
  points: z.array(MetricsPoint).max(2000),
});
export type MetricsHistory = z.infer<typeof MetricsHistory>;

/**
 * Memory figures accept fractions, and the total must be above zero, so a percentage can be worked
 * out from it without dividing by zero.
 */
export const SystemMetrics = z.object({
  sampledAt: DateTime,
  uptimeSeconds: Count,
  cpu: z.object({ utilizationPercent: Percent, logicalCores: z.int().positive(), loadAverage1m: Amount }),
  memory: z.object({ usedBytes: Amount, totalBytes: z.number().positive(), utilizationPercent: Percent }),
  /** The figures are null where the host cannot measure its disks. */
  diskIo: z.object({
    available: z.boolean(),
    utilizationPercent: Percent.nullable(),
    readBytesPerSecond: Amount.nullable(),
    writeBytesPerSecond: Amount.nullable(),
  }),
  services: z.array(
    z.object({
      key: ServiceKey,
      status: z.enum(["up", "down", "unknown"]),
      memoryBytes: Count.nullable(),
      processCount: Count,
    }),
  ),
});
export type SystemMetrics = z.infer<typeof SystemMetrics>;

const Health = z.enum(["up", "down"]);
/**
 * The extra value is for parts that can be switched off, so that a disabled one is not shown as
 * down. Parts typed with the two-value enum have no such state and must report up or down.
 */
const OptionalHealth = z.enum(["up", "down", "disabled"]);

/**
 * The role is a literal, so an overview for a person with another role does not parse at all.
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
    authMode: z.enum(["development", "ldap", "oidc"]),
    storage: z.enum(["memory", "postgres"]),
    fileStorage: z.enum(["disabled", "local", "s3"]),
    realtimeTransport: z.enum(["local", "redis"]),
  }),
});
export type AdminConsoleOverview = z.infer<typeof AdminConsoleOverview>;

/**
 * Making the fields partial would also allow an empty body, which the refinement then refuses.
 * Unknown keys are stripped before it runs, so a body holding nothing but a misspelled field
 * reaches it as an empty object.
 */
export const AdminChannelUpdate = z
  .object({ visibility: ChannelVisibility, archived: z.boolean() })
  .partial()
  .refine(hasAnyField, "At least one channel administration field is required");
export type AdminChannelUpdate = z.infer<typeof AdminChannelUpdate>;

export const AdminUserUpdate = z
  .object({ role: WorkspaceRole, status: UserStatus })
  .partial()
  .refine(hasAnyField, "At least one user administration field is required");
export type AdminUserUpdate = z.infer<typeof AdminUserUpdate>;

/**
 * The pipe makes the trimmed text the input of the address check. With the check placed first, an
 * address with a trailing space would be refused.
 */
const Email = z.string().trim().pipe(z.email());
/**
 * The literal is compared with the text exactly as it was sent, since trimming belongs to the
 * other branch alone.
 */
const OptionalEmail = z.union([z.literal(""), Email]);

/** Body of a change; an absent password keeps the stored one. */
export const SmtpSettingsUpdate = z
  .object({
    enabled: z.boolean(),
    host: z.string().trim().max(253),
    port: SmtpSettings.shape.port,
    security: SmtpSecurity,
    username: z.string().trim().max(320),
    password: z.string().min(1).max(1024).optional(),
    clearPassword: z.boolean().optional(),
    fromName: z.string().trim().max(120),
    fromEmail: OptionalEmail,
    replyTo: OptionalEmail,
  })
  .refine(
    ({ password, clearPassword }) => password === undefined || !clearPassword,
    "Password cannot be set and cleared in the same request",
  );
/**
 * The type cannot express the rule between the two password fields; only parsing enforces it. A
 * new password with clearPassword set to false passes, clearPassword alone passes, and a password
 * together with clearPassword set to true is refused.
 */
export type SmtpSettingsUpdate = z.infer<typeof SmtpSettingsUpdate>;

export const SmtpTestRequest = z.object({ recipient: Email });
export type SmtpTestRequest = z.infer<typeof SmtpTestRequest>;

/**
 * The refinement makes a new schema and leaves the stored policy's own rule untouched. Duplicates
 * are therefore refused when a policy is changed, but this check does not run when one is read.
 */
export const FilePolicyUpdate = z.object({
  maxFileSizeMb: FilePolicy.shape.maxFileSizeMb,
  maxFilesPerMessage: FilePolicy.shape.maxFilesPerMessage,
  allowedExtensions: FilePolicy.shape.allowedExtensions.refine(
    areDistinct,
    "Allowed extensions must be unique",
  ),
});
export type FilePolicyUpdate = z.infer<typeof FilePolicyUpdate>;
