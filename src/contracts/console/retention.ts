import * as z from "zod";
import { Count, DateTime, IdString } from "../fields";

export const RetentionDays = z.int().min(1).max(3650);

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

export const RetentionJobList = z.object({ jobs: z.array(RetentionJob).max(100) });
export type RetentionJobList = z.infer<typeof RetentionJobList>;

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
