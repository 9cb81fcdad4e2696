/*
 * Holds the wording for the states of a backup and the two tests that the backup pages share:
 * whether a run is still under way, and whether a recorded moment is recent enough.
 */
import { serverNow } from "../../../api/server-clock";
import type { BackupRun } from "../../../contracts/console/backups";
import type { KnownText } from "../../../language/texts";

/**
 * States of the database part. The Korean texts are also what `t` is given to find the
 * translation, so the tables can stand outside any component.
 */
export const runStates: Record<BackupRun["status"], KnownText> = {
  queued: "대기 중",
  running: "실행 중",
  completed: "완료",
  failed: "실패",
};

/**
 * States of the file part, which starts as `pending` and has no separate wording for a copy in
 * progress.
 */
export const objectStates: Record<BackupRun["objectBackupStatus"], KnownText> = {
  pending: "대기 중",
  completed: "완료",
  failed: "실패",
};

/**
 * A waiting run counts as active like a running one, so polling goes on and the backup button
 * stays disabled from the request to the end.
 */
export function isActive({ status }: Pick<BackupRun, "status">): boolean {
  return status === "queued" || status === "running";
}

/** A moment to come counts as recent, none at all does not. */
export function isRecentTimestamp(moment: string | null, maxAgeMs: number): boolean {
  // Measured by `serverNow`, the clock that belongs to the server's moments. With a limit of
  // 180,000 ms an age of 180,000 passes and 181,000 does not. Text that is no date gives NaN and
  // therefore false.
  return moment !== null && serverNow() - Date.parse(moment) <= maxAgeMs;
}
