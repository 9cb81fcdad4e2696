import * as z from "zod";
import { Count, DateTime } from "../fields";
import { RetentionDays } from "./retention";

/** Minutes between two scheduled backups. */
export const BackupInterval = z.literal([10, 30, 60]);
export type BackupInterval = z.infer<typeof BackupInterval>;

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

export const BackupSettingsUpdate = BackupSettings.pick({
  enabled: true,
  intervalMinutes: true,
  retentionDays: true,
});
export type BackupSettingsUpdate = z.infer<typeof BackupSettingsUpdate>;
