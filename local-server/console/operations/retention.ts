/*
 * Keeps a company's rules for deleting old messages and files, and the jobs that preview or carry
 * out the deletion. A job moves by the clock alone: its state is worked out from its creation time
 * when the jobs are listed, started or cancelled. No message or file is touched, and the counts
 * approach fixed totals. The revision ties both halves together, since a deletion is accepted only
 * for the rules as they now stand.
 */
import { randomUUID } from "node:crypto";
import {
  DataRetentionSettings,
  DataRetentionSettingsUpdate,
  RetentionJob,
  RetentionJobList,
  RetentionJobQuery,
  type RetentionPolicy,
  type RetentionPolicyInput,
  RetentionRunRequest,
  type RetentionTarget,
} from "../../../src/contracts/console/retention";
import { conversationsIn } from "../../conversation/conversation";
import type { Company } from "../../core/company";
import { Refusal } from "../../core/errors";
import { ownState } from "../../core/own-state";
import { adminRoute, type Route } from "../../core/route";

const toMoment = (ms: number) => new Date(ms).toISOString();

/**
 * The creation time can be set in the past, which lets the first jobs be advanced straight to
 * their end.
 */
function newJob(kind: RetentionJob["kind"], policyRevision: number, createdMs = Date.now()): RetentionJob {
  return {
    id: randomUUID(),
    kind,
    source: "manual",
    status: "queued",
    policyRevision,
    candidateMessageCount: 0,
    candidateFileCount: 0,
    candidateFileBytes: 0,
    processedMessageCount: 0,
    processedFileCount: 0,
    processedFileBytes: 0,
    failedMessageCount: 0,
    failedFileCount: 0,
    cancelRequestedAt: null,
    startedAt: null,
    heartbeatAt: null,
    completedAt: null,
    errorSummary: null,
    createdAt: toMoment(createdMs),
  };
}

/**
 * The other statuses are final: advancing and cancelling both leave such a job as it is.
 */
function isActive({ status }: RetentionJob): boolean {
  return status === "queued" || status === "running";
}

/** What a job always finds: the company is too young to have anything that old. */
const oldMessages = 12_480;
const oldFiles = 326;
const oldBytes = 1_932_735_283;

/** A job as it stands now: it waits a second and takes nine. */
function advance(job: RetentionJob): void {
  if (!isActive(job)) return;
  const startedMs = Date.parse(job.createdAt) + 1000;
  // The share of the nine seconds that has passed, capped at exactly 1, which the comparison below
  // relies on. It is negative while the job still waits. A job read 5.5 seconds after creation
  // gives (5500 - 1000) / 9000 = 0.5.
  const part = Math.min((Date.now() - startedMs) / 9000, 1);
  if (part < 0) return;
  const isOver = part === 1;
  // A purge knows its candidates from the start and works through them; a preview counts
  // candidates and processes none. At a share of 0.5 a purge shows 12480 candidate messages with
  // 6240 processed, a preview 6240 candidates with 0 processed.
  const processed = job.kind === "purge" ? part : 0;
  Object.assign(job, {
    status: isOver ? "completed" : "running",
    startedAt: toMoment(startedMs),
    heartbeatAt: toMoment(Math.min(Date.now(), startedMs + 9000)),
    completedAt: isOver ? toMoment(startedMs + 9000) : null,
    candidateMessageCount: Math.round(oldMessages * (job.kind === "purge" ? 1 : part)),
    candidateFileCount: Math.round(oldFiles * (job.kind === "purge" ? 1 : part)),
    candidateFileBytes: Math.round(oldBytes * (job.kind === "purge" ? 1 : part)),
    processedMessageCount: Math.round(oldMessages * processed),
    processedFileCount: Math.round(oldFiles * processed),
    processedFileBytes: Math.round(oldBytes * processed),
  });
}

interface RetentionState {
  settings: DataRetentionSettings;
  /** Latest first. */
  jobs: RetentionJob[];
}

const retentionOf = ownState((company: Company): RetentionState => {
  const day = 86_400_000;
  const lastNight = newJob("purge", 4, Date.now() - day);
  const weekAgo = newJob("purge", 3, Date.now() - 7 * day);
  // Advancing must come before the changes below. It would skip a job already marked
  // partial_failed and leave its times empty, and it would overwrite the lowered file count.
  for (const job of [lastNight, weekAgo]) advance(job);
  Object.assign(lastNight, { source: "scheduled" });
  // The counts still add up: 322 files processed and 4 failed make the 326 candidates.
  Object.assign(weekAgo, {
    status: "partial_failed",
    processedFileCount: oldFiles - 4,
    failedFileCount: 4,
    errorSummary: "4 files could not be deleted from the storage",
  });
  return {
    settings: {
      messageRetentionEnabled: true,
      messageRetentionDays: 365,
      fileRetentionEnabled: false,
      fileRetentionDays: 365,
      preservePinnedMessages: true,
      scheduleEnabled: false,
      scheduleHour: 2,
      scheduleMinute: 30,
      scheduleTimezone: "Asia/Seoul",
      backupRetentionDays: 30,
      revision: 4,
      policies: [],
      updatedAt: company.startedAt,
    },
    jobs: [lastNight, weekAgo],
  };
});

/**
 * Gives undefined for an unknown id and also for a conversation that is not a channel, so a direct
 * conversation cannot become a target.
 */
function nameTarget(
  company: Company,
  { type, id }: Pick<RetentionTarget, "type" | "id">,
): string | undefined {
  if (type === "team") return company.teams.get(id)?.name;
  const channel = conversationsIn(company).get(id);
  return channel?.kind === "channel" ? channel.displayName : undefined;
}

function toPolicy(company: Company, known: readonly RetentionPolicy[], input: RetentionPolicyInput) {
  // A policy sent without an id is new. One whose id is already known keeps its creation time; an
  // unknown id is kept as sent and dated now.
  const id = input.id ?? randomUUID();
  const targets = input.targets.map((target): RetentionTarget => {
    // The name is looked up when the policy is saved and stored with it, so a later rename does
    // not show until the next save. One bad target refuses the whole update.
    const displayName = nameTarget(company, target);
    if (displayName !== undefined) return { ...target, displayName };
    throw new Refusal(400, "DATA_RETENTION_TARGET_INVALID", "A team or channel does not exist");
  });
  const createdAt = known.find((policy) => policy.id === id)?.createdAt ?? company.now();
  return { ...input, id, targets, createdAt, updatedAt: company.now() };
}

/**
 * Brings the jobs up to date and returns the stored array itself, so adding to the result adds to
 * the company's jobs.
 */
function jobsOf(company: Company): RetentionJob[] {
  const { jobs } = retentionOf(company);
  for (const job of jobs) advance(job);
  return jobs;
}

export const retentionRoutes: readonly Route[] = [
  adminRoute("GET", "/admin/data-retention", (call) =>
    call.answer(DataRetentionSettings, retentionOf(call.company).settings),
  ),
  adminRoute("PUT", "/admin/data-retention", async (call) => {
    const { company } = call;
    const { policies, ...rules } = await call.body(DataRetentionSettingsUpdate);
    const retention = retentionOf(company);
    const { settings } = retention;
    // The body replaces the old settings instead of being merged into them, so a policy left out
    // is removed. The old policies are still needed while the new ones are built, to carry over
    // creation times. If a target is refused, the assignment never happens and the old settings
    // stay.
    retention.settings = {
      ...rules,
      policies: policies.map((policy) => toPolicy(company, settings.policies, policy)),
      revision: settings.revision + 1,
      updatedAt: company.now(),
    };
    return call.answer(DataRetentionSettings, retention.settings);
  }),
  adminRoute("GET", "/admin/data-retention/jobs", (call) => {
    const { limit } = call.query(RetentionJobQuery);
    return call.answer(RetentionJobList, { jobs: jobsOf(call.company).slice(0, limit) });
  }),
  adminRoute("POST", "/admin/data-retention/preview", (call) => {
    // A preview is not held back by other jobs and does not hold back a purge.
    const job = newJob("preview", retentionOf(call.company).settings.revision);
    jobsOf(call.company).unshift(job);
    return call.answer(RetentionJob, job);
  }),
  adminRoute("POST", "/admin/data-retention/run", async (call) => {
    const { policyRevision } = await call.body(RetentionRunRequest);
    // Guards against deleting under rules the administrator has not seen. After a save raises the
    // revision from 4 to 5, a request that still names 4 is refused.
    if (policyRevision !== retentionOf(call.company).settings.revision) {
      throw new Refusal(409, "DATA_RETENTION_POLICY_CHANGED", "The rules have changed since");
    }
    // The jobs are advanced first, so a purge whose ten seconds are over does not block this one.
    const jobs = jobsOf(call.company);
    if (jobs.some((job) => job.kind === "purge" && isActive(job))) {
      throw new Refusal(409, "DATA_RETENTION_JOB_ACTIVE", "Another deletion is waiting or running");
    }
    const job = newJob("purge", policyRevision);
    jobs.unshift(job);
    return call.answer(RetentionJob, job);
  }),
  adminRoute("POST", "/admin/data-retention/jobs/:jobId/cancel", (call) => {
    const job = call.pick(jobsOf(call.company), "jobId");
    // A cancelled job keeps the counts it had reached, because it is no longer active and will not
    // be advanced again. Cancelling a finished job changes nothing and answers with it as it is.
    if (isActive(job)) {
      const now = call.company.now();
      Object.assign(job, { status: "cancelled", cancelRequestedAt: now, completedAt: now });
    }
    return call.answer(RetentionJob, job);
  }),
];
