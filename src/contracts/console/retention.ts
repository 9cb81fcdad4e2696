/*
 * Describes how long messages, files and backups are kept, and the jobs that delete what has
 * expired. RetentionRules holds the general rules for both the shown settings and their update,
 * and the policies add separate periods for chosen teams and channels. The revision links settings
 * to jobs: a job records the revision it worked with, and a run request must name one. A run thus
 * refers to a definite state of the rules.
 */
import * as z from "zod/mini";
import {
  Count,
  DateTime,
  IdString,
  integer,
  list,
  maxTimeZoneLength,
  oneOf,
  queryInteger,
  shownName,
  text,
  trimmedText,
} from "../fields";

/**
 * Ten years of 365 days; the lower bound of 1 means that zero cannot stand for "keep nothing" or
 * "keep forever". Turning a rule off is the task of its own switch.
 */
export const maxRetentionDays = 3650;
export const RetentionDays = integer(1, maxRetentionDays);

/**
 * `id` must be read together with `type`, which says whether it belongs to a team or a channel.
 * The display name is for showing only and is not part of what an administrator sends back.
 */
export const RetentionTarget = z.object({
  type: oneOf(["team", "channel"]),
  id: IdString,
  displayName: shownName(trimmedText(1, 640)),
});
export type RetentionTarget = z.infer<typeof RetentionTarget>;

export const maxPolicyNameLength = 100;

/** How long the messages of chosen teams and channels are kept. */
export const RetentionPolicy = z.object({
  id: z.uuid(),
  name: trimmedText(1, maxPolicyNameLength),
  messageRetentionDays: RetentionDays,
  enabled: z.boolean(),
  targets: list(RetentionTarget, 1, 5000),
  createdAt: DateTime,
  updatedAt: DateTime,
});
export type RetentionPolicy = z.infer<typeof RetentionPolicy>;

/**
 * The periods are required even while their switches are off, so a disabled rule keeps its number
 * of days.
 */
const RetentionRules = z.object({
  messageRetentionEnabled: z.boolean(),
  messageRetentionDays: RetentionDays,
  fileRetentionEnabled: z.boolean(),
  fileRetentionDays: RetentionDays,
  preservePinnedMessages: z.boolean(),
  scheduleEnabled: z.boolean(),
  scheduleHour: integer(0, 23),
  scheduleMinute: integer(0, 59),
  scheduleTimezone: text(1, maxTimeZoneLength),
  backupRetentionDays: RetentionDays,
});

export const DataRetentionSettings = z.extend(RetentionRules, {
  /** Changes with every saved change. */
  revision: Count,
  policies: list(RetentionPolicy, 0, 1000),
  updatedAt: z.nullable(DateTime),
});
export type DataRetentionSettings = z.infer<typeof DataRetentionSettings>;

/** A policy as an administrator saves it; a new one has no id yet. */
export const RetentionPolicyInput = z.object({
  id: z.optional(z.uuid()),
  name: trimmedText(1, maxPolicyNameLength),
  messageRetentionDays: RetentionDays,
  enabled: z.boolean(),
  targets: list(z.pick(RetentionTarget, { type: true, id: true }), 1, 5000),
});
export type RetentionPolicyInput = z.infer<typeof RetentionPolicyInput>;

/**
 * Carries no revision, since that belongs to the stored state. Policies are sent as a list that
 * may be empty, but each one in it needs at least one target.
 */
export const DataRetentionSettingsUpdate = z.extend(RetentionRules, {
  policies: list(RetentionPolicyInput, 0, 1000),
});
export type DataRetentionSettingsUpdate = z.infer<typeof DataRetentionSettingsUpdate>;

/** A count of what the rules would delete (`preview`), or the deletion itself (`purge`). */
export const RetentionJob = z.object({
  id: z.uuid(),
  kind: oneOf(["preview", "purge"]),
  source: oneOf(["manual", "scheduled"]),
  status: oneOf(["queued", "running", "completed", "partial_failed", "failed", "cancelled"]),
  policyRevision: Count,
  candidateMessageCount: Count,
  candidateFileCount: Count,
  candidateFileBytes: Count,
  processedMessageCount: Count,
  processedFileCount: Count,
  processedFileBytes: Count,
  failedMessageCount: Count,
  failedFileCount: Count,
  cancelRequestedAt: z.nullable(DateTime),
  startedAt: z.nullable(DateTime),
  heartbeatAt: z.nullable(DateTime),
  completedAt: z.nullable(DateTime),
  errorSummary: z.nullable(text(0, 2000)),
  createdAt: DateTime,
});
/**
 * The candidate counts say what the rules matched, and the processed and failed counts say what
 * became of it, with messages and files counted apart. The nullable times are filled as a job goes
 * along, so a queued job can have neither a start nor a heartbeat. "partial_failed" is a status of
 * its own, so code that tests only for "failed" misses it.
 */
export type RetentionJob = z.infer<typeof RetentionJob>;

export const RetentionJobList = z.object({ jobs: list(RetentionJob, 0, 100) });
export type RetentionJobList = z.infer<typeof RetentionJobList>;

/**
 * An absent limit becomes 30, and the maximum of 100 equals the longest list that RetentionJobList
 * accepts.
 */
export const RetentionJobQuery = z.object({
  limit: z._default(queryInteger(1, 100), 30),
});
export type RetentionJobQuery = z.infer<typeof RetentionJobQuery>;

/** Starts the deletion that the administrator previewed at that revision. */
export const RetentionRunRequest = z.object({
  policyRevision: Count,
  confirmation: z.literal("DELETE_EXPIRED_DATA"),
});
/**
 * `confirmation` must be the exact literal; without it, or with other text, the body does not
 * parse.
 */
export type RetentionRunRequest = z.infer<typeof RetentionRunRequest>;
