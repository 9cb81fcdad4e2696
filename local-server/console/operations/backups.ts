/*
 * Keeps a list of backup runs and the backup settings for a company, and plays the runs forward by
 * the clock. No timer is involved: a run stores when it was requested, and its later states are
 * worked out from that time whenever the settings are read. Code that looks at a run's status must
 * therefore advance it first, which the read function does for the whole list. Runs are kept
 * newest first.
 */
import { randomUUID } from "node:crypto";
import { type BackupRun, BackupSettings, BackupSettingsUpdate } from "../../../src/contracts/console/backups";
import type { Company } from "../../core/company";
import { Refusal } from "../../core/errors";
import { ownState } from "../../core/own-state";
import { adminRoute, type Route } from "../../core/route";

const minute = 60_000;
const toMoment = (ms: number) => new Date(ms).toISOString();

function toLabels(startedMs: number) {
  // Dropping the non-digits and the milliseconds turns 2026-01-02T03:04:05.678Z into
  // 20260102030405, which gives the labels 20260102-030405I and objects/20260102030405.
  const name = toMoment(startedMs).replace(/\D/g, "").slice(0, 14);
  return { backupLabel: `${name.slice(0, 8)}-${name.slice(8)}I`, objectBackupLabel: `objects/${name}` };
}

function newRun(requestedMs: number, source: BackupRun["source"]): BackupRun {
  return {
    id: randomUUID(),
    source,
    backupType: "incr",
    status: "queued",
    backupLabel: null,
    errorMessage: null,
    requestedAt: toMoment(requestedMs),
    startedAt: null,
    completedAt: null,
    objectBackupStatus: "pending",
    objectCount: 0,
    objectBytes: 0,
    objectBackupLabel: null,
  };
}

/** A run as it stands now: it waits a second and takes ten. */
function advance(run: BackupRun): void {
  // Finished and failed runs are left alone, so calling this again does no harm.
  if (run.status !== "queued" && run.status !== "running") return;
  // Both times derive from the request, not from the moment of reading. A run requested at
  // 12:00:00 starts at 12:00:01 and completes at 12:00:11, even if nobody reads it until an hour
  // later.
  const startedMs = Date.parse(run.requestedAt) + 1000;
  if (Date.now() < startedMs) return;
  Object.assign(run, { status: "running", startedAt: toMoment(startedMs) });
  const completedMs = startedMs + 10_000;
  if (Date.now() < completedMs) return;
  Object.assign(run, toLabels(startedMs), {
    status: "completed",
    completedAt: toMoment(completedMs),
    objectBackupStatus: "completed",
    objectCount: 1248,
    objectBytes: 3_482_001_920,
  });
}

const backupsOf = ownState((_: Company) => {
  const runs = Array.from({ length: 14 }, (__, index) => {
    const run = newRun(Date.now() - (index + 1) * 10 * minute, "scheduled");
    advance(run);
    return run;
  });
  // The third run is turned into a failure after it was advanced, so it keeps its start and end
  // times but loses its labels. Its new status also stops later reads from completing it.
  const [, , failed] = runs;
  if (failed) {
    Object.assign(failed, {
      status: "failed",
      objectBackupStatus: "failed",
      errorMessage: "unable to reach the repository within 60 s",
      backupLabel: null,
      objectBackupLabel: null,
    });
  }
  return {
    enabled: true,
    intervalMinutes: 10 as const,
    retentionDays: 30,
    revision: 3,
    runs,
    isSchedulerAlive: true,
  };
});

function read(company: Company): BackupSettings {
  const backups = backupsOf(company);
  for (const run of backups.runs) advance(run);
  // The times below are set relative to this reading, so the next run stays four minutes away for
  // as long as backups are enabled. The list in the answer is cut to 50, while the stored one
  // keeps growing.
  const now = Date.now();
  return {
    ...backups,
    runs: backups.runs.slice(0, 50),
    nextRunAt: backups.enabled ? toMoment(now + 4 * minute) : null,
    updatedAt: company.startedAt,
    schedulerHeartbeatAt: toMoment(now - (backups.isSchedulerAlive ? 20_000 : 60 * minute)),
    engineReady: true,
    engineCheckedAt: toMoment(now - 45_000),
    lastWalArchivedAt: toMoment(now - 2 * minute),
  };
}

/**
 * Makes later reads report a heartbeat an hour old instead of 20 seconds. Runs still advance,
 * because their progress does not depend on this flag.
 */
export function stopBackupScheduler(company: Company): void {
  backupsOf(company).isSchedulerAlive = false;
}

export const backupRoutes: readonly Route[] = [
  adminRoute("GET", "/admin/backups", (call) => call.answer(BackupSettings, read(call.company))),
  adminRoute("PUT", "/admin/backups", async (call) => {
    const backups = backupsOf(call.company);
    // The revision is read after the body has arrived, so overlapping saves each raise it, and it
    // is assigned last so that it wins over the body.
    Object.assign(backups, await call.body(BackupSettingsUpdate), { revision: backups.revision + 1 });
    return call.answer(BackupSettings, read(call.company));
  }),
  adminRoute("POST", "/admin/backups/run", (call) => {
    // Reading first completes a run whose eleven seconds are over, so it no longer blocks a new
    // one.
    if (read(call.company).runs.some(({ status }) => status === "queued" || status === "running")) {
      throw new Refusal(409, "BACKUP_ACTIVE", "Another backup is waiting or running");
    }
    backupsOf(call.company).runs.unshift(newRun(Date.now(), "manual"));
    return call.answer(BackupSettings, read(call.company));
  }),
];
