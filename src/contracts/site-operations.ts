/*
 * Defines the administration data for mobile access, desktop downloads, outgoing mail, file
 * storage, backups and data retention. Schemas for reading include server state such as readiness
 * and timestamps, and the update schemas keep only what an administrator may change. Stored
 * secrets are reported as booleans. For retention, a revision number links the saved settings, the
 * job that previews a deletion and the request that starts it.
 */
import * as z from "zod";
import { DateTime, IdString } from "./fields";

/**
 * Zero is allowed. `z.int()` refuses fractions and integers too large for a number to hold
 * exactly.
 */
const Count = z.int().min(0);
/**
 * Runs from one day to ten years of 365 days. Zero is refused, so switching a rule off is left to
 * the separate boolean fields.
 */
const RetentionDays = z.int().min(1).max(3650);

export const MobileSettings = z.object({
  loginEnabled: z.boolean(),
  updatedAt: DateTime.nullable(),
  infrastructureReady: z.boolean(),
  authenticationMode: z.enum(["development", "ldap", "oidc"]),
  mobileSyncReady: z.boolean(),
  pushRelayReady: z.boolean(),
});
export type MobileSettings = z.infer<typeof MobileSettings>;

/**
 * `pick` keeps the object's default of dropping unknown keys, so a client that sends the whole
 * settings back changes only `loginEnabled`; the readiness flags are discarded without an error.
 */
export const MobileSettingsUpdate = MobileSettings.pick({ loginEnabled: true });
export type MobileSettingsUpdate = z.infer<typeof MobileSettingsUpdate>;

export const DesktopArtifact = z.enum([
  "windows",
  "windows-portable",
  "mac-x64",
  "mac-arm64",
  "linux-appimage",
  "linux-deb",
]);
export type DesktopArtifact = z.infer<typeof DesktopArtifact>;

/**
 * The list must be as long as the enum, six entries at present, so a missing build is reported
 * with `available` false instead of being left out. Adding a value to `DesktopArtifact` raises the
 * required length at once, and a server that still sends six entries then fails.
 */
export const DesktopDownloads = z.object({
  artifacts: z
    .array(
      z.object({
        artifact: DesktopArtifact,
        version: z.string().regex(/^\d+\.\d+\.\d+$/),
        available: z.boolean(),
        sizeBytes: z.int().positive().nullable(),
        dmgAvailable: z.boolean().optional(),
        notarized: z.boolean().optional(),
      }),
    )
    .length(DesktopArtifact.options.length),
});
export type DesktopDownloads = z.infer<typeof DesktopDownloads>;

export const SmtpSecurity = z.enum(["none", "starttls", "tls"]);
export type SmtpSecurity = z.infer<typeof SmtpSecurity>;

const OptionalEmail = z.union([z.literal(""), z.email()]);

/** The outgoing mail server; of the password it tells only whether one is stored. */
export const SmtpSettings = z.object({
  configured: z.boolean(),
  enabled: z.boolean(),
  host: z.string().max(253),
  port: z.int().min(1).max(65_535),
  security: SmtpSecurity,
  username: z.string().max(320),
  passwordConfigured: z.boolean(),
  fromName: z.string().max(120),
  fromEmail: OptionalEmail,
  replyTo: OptionalEmail,
  updatedAt: DateTime.nullable(),
});
export type SmtpSettings = z.infer<typeof SmtpSettings>;

/**
 * `completedAt` is required and `status` has no pending value, so an entry can describe only an
 * attempt that has ended. Both failure fields are nullable because a sent message has nothing to
 * put there.
 */
export const SmtpLogEntry = z.object({
  id: z.uuid(),
  kind: z.enum(["test", "registration", "existing_account", "password_reset"]),
  recipient: z.string(),
  subject: z.string(),
  status: z.enum(["sent", "failed"]),
  failureCode: z.string().nullable(),
  failureMessage: z.string().nullable(),
  attemptedAt: DateTime,
  completedAt: DateTime,
});
export type SmtpLogEntry = z.infer<typeof SmtpLogEntry>;

/**
 * The literal fixes the retention at 30 days in the type as well; changing it on the server alone
 * makes this answer fail to parse.
 */
export const SmtpLog = z.object({ retentionDays: z.literal(30), logs: z.array(SmtpLogEntry).max(200) });
export type SmtpLog = z.infer<typeof SmtpLog>;

export const StorageBackend = z.enum(["local", "s3"]);
export type StorageBackend = z.infer<typeof StorageBackend>;

/**
 * `unconfigured` is a status of its own, which lets a screen tell a backend that was not set up
 * from one that is down.
 */
export const StorageBackendHealth = z.object({
  configured: z.boolean(),
  status: z.enum(["up", "down", "unconfigured"]),
});
export type StorageBackendHealth = z.infer<typeof StorageBackendHealth>;

/**
 * The texts under `s3` have upper limits but no minimum, so a backend without settings can still
 * be reported. `S3SettingsUpdate` is stricter and requires them to be filled in.
 * `fallbackReadsEnabled` accepts only true, so reading from the other backend is not an option
 * that can be switched off.
 */
export const FileStorageSettings = z.object({
  /** Where new files are written; older ones are read from either. */
  activeBackend: StorageBackend,
  /** The one that the server was started with. */
  bootstrapBackend: z.enum(["disabled", "local", "s3"]),
  local: StorageBackendHealth,
  s3: StorageBackendHealth.extend({
    source: z.enum(["environment", "database", "unconfigured"]),
    endpoint: z.string().max(2048),
    region: z.string().max(128),
    bucket: z.string().max(255),
    accessKeyId: z.string().max(512),
    secretAccessKeyConfigured: z.boolean(),
    forcePathStyle: z.boolean(),
  }),
  fallbackReadsEnabled: z.literal(true),
  updatedAt: DateTime.nullable(),
});
export type FileStorageSettings = z.infer<typeof FileStorageSettings>;

/** Body of a change; an absent secret keeps the stored one. */
export const S3SettingsUpdate = z.object({
  endpoint: z.string().trim().max(2048).pipe(z.url()),
  region: z.string().trim().min(1).max(128),
  bucket: z.string().trim().min(1).max(255),
  accessKeyId: z.string().trim().min(1).max(512),
  secretAccessKey: z.string().min(1).max(2048).optional(),
  forcePathStyle: z.boolean(),
});
export type S3SettingsUpdate = z.infer<typeof S3SettingsUpdate>;

/**
 * Takes only `local` or `s3`. The `disabled` value of `bootstrapBackend` can be reported but not
 * chosen here.
 */
export const FileStorageBackendUpdate = z.object({ activeBackend: StorageBackend });
export type FileStorageBackendUpdate = z.infer<typeof FileStorageBackendUpdate>;

/**
 * Names its backend explicitly, so one can be tested before it becomes the active one.
 */
export const FileStorageTest = z.object({ backend: StorageBackend });
export type FileStorageTest = z.infer<typeof FileStorageTest>;

/** Minutes between two scheduled backups. */
export const BackupInterval = z.literal([10, 30, 60]);
export type BackupInterval = z.infer<typeof BackupInterval>;

/**
 * The stored objects have a status, counts and label apart from those of the run, so readers must
 * check both `status` and `objectBackupStatus`. The start and completion times are nullable
 * because a queued run has neither yet.
 */
export const BackupRun = z.object({
  id: z.uuid(),
  source: z.enum(["manual", "scheduled"]),
  backupType: z.enum(["auto", "full", "diff", "incr"]),
  status: z.enum(["queued", "running", "completed", "failed"]),
  backupLabel: z.string().max(200).nullable(),
  errorMessage: z.string().max(1000).nullable(),
  requestedAt: DateTime,
  startedAt: DateTime.nullable(),
  completedAt: DateTime.nullable(),
  objectBackupStatus: z.enum(["pending", "completed", "failed"]),
  objectCount: Count,
  objectBytes: Count,
  objectBackupLabel: z.string().max(300).nullable(),
});
export type BackupRun = z.infer<typeof BackupRun>;

export const BackupSettings = z.object({
  enabled: z.boolean(),
  intervalMinutes: BackupInterval,
  retentionDays: RetentionDays,
  revision: Count,
  nextRunAt: DateTime.nullable(),
  updatedAt: DateTime.nullable(),
  schedulerHeartbeatAt: DateTime.nullable(),
  engineReady: z.boolean(),
  engineCheckedAt: DateTime.nullable(),
  lastWalArchivedAt: DateTime.nullable(),
  runs: z.array(BackupRun).max(50),
});
export type BackupSettings = z.infer<typeof BackupSettings>;

/**
 * Picking from `BackupSettings` keeps the limits of both schemas the same: an interval of 30
 * passes and 45 fails in either.
 */
export const BackupSettingsUpdate = BackupSettings.pick({
  enabled: true,
  intervalMinutes: true,
  retentionDays: true,
});
export type BackupSettingsUpdate = z.infer<typeof BackupSettingsUpdate>;

export const RetentionTarget = z.object({
  type: z.enum(["team", "channel"]),
  id: IdString,
  displayName: z.string().trim().min(1).max(640),
});
export type RetentionTarget = z.infer<typeof RetentionTarget>;

/** How long the messages of chosen teams and channels are kept. */
export const RetentionPolicy = z.object({
  id: z.uuid(),
  name: z.string().trim().min(1).max(100),
  messageRetentionDays: RetentionDays,
  enabled: z.boolean(),
  targets: z.array(RetentionTarget).min(1).max(5000),
  createdAt: DateTime,
  updatedAt: DateTime,
});
export type RetentionPolicy = z.infer<typeof RetentionPolicy>;

/**
 * A plain object of schemas, so that it can be spread into both the settings and their update. A
 * field added here becomes readable and editable at once, and required in both. The hour and
 * minute are to be read in `scheduleTimezone`, with 23:59 as the latest time; of the zone itself
 * only the length is checked.
 */
const retentionFields = {
  messageRetentionEnabled: z.boolean(),
  messageRetentionDays: RetentionDays,
  fileRetentionEnabled: z.boolean(),
  fileRetentionDays: RetentionDays,
  preservePinnedMessages: z.boolean(),
  scheduleEnabled: z.boolean(),
  scheduleHour: z.int().min(0).max(23),
  scheduleMinute: z.int().min(0).max(59),
  scheduleTimezone: z.string().min(1).max(100),
  backupRetentionDays: RetentionDays,
};

export const DataRetentionSettings = z.object({
  ...retentionFields,
  /** Changes with every saved change. */
  revision: Count,
  policies: z.array(RetentionPolicy).max(1000),
  updatedAt: DateTime.nullable(),
});
export type DataRetentionSettings = z.infer<typeof DataRetentionSettings>;

/** A policy as an administrator saves it; a new one has no id yet. */
export const RetentionPolicyInput = z.object({
  id: z.uuid().optional(),
  name: RetentionPolicy.shape.name,
  messageRetentionDays: RetentionDays,
  enabled: z.boolean(),
  targets: z
    .array(RetentionTarget.pick({ type: true, id: true }))
    .min(1)
    .max(5000),
});
export type RetentionPolicyInput = z.infer<typeof RetentionPolicyInput>;

/**
 * Leaves out `revision` and `updatedAt`, which the settings only report. `policies` is required
 * even when it is empty, and its targets carry a type and id without a display name.
 */
export const DataRetentionSettingsUpdate = z.object({
  ...retentionFields,
  policies: z.array(RetentionPolicyInput).max(1000),
});
export type DataRetentionSettingsUpdate = z.infer<typeof DataRetentionSettingsUpdate>;

/** A count of what the rules would delete (`preview`), or the deletion itself (`purge`). */
export const RetentionJob = z.object({
  id: z.uuid(),
  kind: z.enum(["preview", "purge"]),
  source: z.enum(["manual", "scheduled"]),
  status: z.enum(["queued", "running", "completed", "partial_failed", "failed", "cancelled"]),
  policyRevision: Count,
  candidateMessageCount: Count,
  candidateFileCount: Count,
  candidateFileBytes: Count,
  processedMessageCount: Count,
  processedFileCount: Count,
  processedFileBytes: Count,
  failedMessageCount: Count,
  failedFileCount: Count,
  cancelRequestedAt: DateTime.nullable(),
  startedAt: DateTime.nullable(),
  heartbeatAt: DateTime.nullable(),
  completedAt: DateTime.nullable(),
  errorSummary: z.string().max(2000).nullable(),
  createdAt: DateTime,
});
export type RetentionJob = z.infer<typeof RetentionJob>;

/**
 * The cap of 100 matches the highest `limit` in `RetentionJobQuery`, so the largest page that can
 * be asked for still parses.
 */
export const RetentionJobList = z.object({ jobs: z.array(RetentionJob).max(100) });
export type RetentionJobList = z.infer<typeof RetentionJobList>;

/**
 * Query values arrive as text, so "25" is coerced to 25 before the range is checked. The default
 * wraps the coercion: an absent limit becomes 30 and does not reach `Number` as undefined, which
 * would give NaN and fail.
 */
export const RetentionJobQuery = z.object({
  limit: z.coerce.number().int().min(1).max(100).default(30),
});
export type RetentionJobQuery = z.infer<typeof RetentionJobQuery>;

/** Starts the deletion that the administrator previewed at that revision. */
export const RetentionRunRequest = z.object({
  policyRevision: Count,
  confirmation: z.literal("DELETE_EXPIRED_DATA"),
});
export type RetentionRunRequest = z.infer<typeof RetentionRunRequest>;
