/*
 * Describes the backup schedule, the state of the backup engine and the recent runs, along with
 * the part of the settings that an administrator may change.
 */
import * as z from "zod/mini";
import { Count, DateTime, list, oneOf, text } from "../fields";
import { RetentionDays } from "./retention";

/** Minutes between two scheduled backups. */
export const BackupInterval = z.literal([10, 30, 60]);
export type BackupInterval = z.infer<typeof BackupInterval>;

/**
 * The object backup has its own status beside that of the run, and nothing here links the two: a
 * "completed" run with a "failed" object backup parses, so check both.
 */
export const BackupRun = z.object({
  id: z.uuid(),
  source: oneOf(["manual", "scheduled"]),
  backupType: oneOf(["auto", "full", "diff", "incr"]),
  status: oneOf(["queued", "running", "completed", "failed"]),
  backupLabel: z.nullable(text(0, 200)),
  errorMessage: z.nullable(text(0, 1000)),
  requestedAt: DateTime,
  startedAt: z.nullable(DateTime),
  completedAt: z.nullable(DateTime),
  objectBackupStatus: oneOf(["pending", "completed", "failed"]),
  objectCount: Count,
  objectBytes: Count,
  objectBackupLabel: z.nullable(text(0, 300)),
});
export type BackupRun = z.infer<typeof BackupRun>;

export const BackupSettings = z.object({
  enabled: z.boolean(),
  intervalMinutes: BackupInterval,
  retentionDays: RetentionDays,
  revision: Count,
  nextRunAt: z.nullable(DateTime),
  updatedAt: z.nullable(DateTime),
  schedulerHeartbeatAt: z.nullable(DateTime),
  engineReady: z.boolean(),
  engineCheckedAt: z.nullable(DateTime),
  lastWalArchivedAt: z.nullable(DateTime),
  runs: list(BackupRun, 0, 50),
});
export type BackupSettings = z.infer<typeof BackupSettings>;

/**
 * Leaves out the revision, times and engine state, so a client cannot set them through this body.
 */
export const BackupSettingsUpdate = z.pick(BackupSettings, {
  enabled: true,
  intervalMinutes: true,
  retentionDays: true,
});
export type BackupSettingsUpdate = z.infer<typeof BackupSettingsUpdate>;
