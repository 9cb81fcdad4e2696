/*
 * Lists the backup runs it is given as a table, one row for each run and in the order received. A
 * run carries two separate states, one for the database and one for the attached files, and each
 * is shown as a tag whose colour comes from `tagKinds` and whose wording comes from the shared
 * text tables. The size of the file part appears once that part is completed, and an error message
 * appears under the database state. It keeps no state of its own, so a newer list from the page is
 * all it takes to bring the table up to date.
 */
import type { BackupRun } from "../../../contracts/console/backups";
import { countOf } from "../../../language/count-of";
import { useTranslate } from "../../../language/useTranslate";
import { Tag } from "../../../ui/Tag";
import { ConsoleCard } from "../../frame/ConsoleCard";
import { ConsoleTable } from "../../frame/ConsoleTable";
import { formatByteSize } from "../../frame/console-texts";
import { MomentCell } from "../MomentCell";
import { objectStates, runStates } from "./backup-texts";

/**
 * Serves both states of a run: `queued` and `running` occur for the database, `pending` for the
 * files, `completed` and `failed` for both. Everything unfinished shares one colour. A state added
 * to either union needs an entry here, or its tag has no kind.
 */
const tagKinds = {
  queued: "accent",
  pending: "accent",
  running: "accent",
  completed: "success",
  failed: "danger",
} as const;

/** The latest backups, each of which has a part for the database and one for the files. */
export function BackupRuns({ runs }: { runs: readonly BackupRun[] }) {
  const t = useTranslate();
  // The record type makes the compiler ask for a label for each backup type, so a new type cannot
  // be forgotten here. It is built inside the component because the labels need `t`.
  const types: Record<BackupRun["backupType"], string> = {
    auto: t("자동"),
    full: t("전체", "Full"),
    diff: t("차등"),
    incr: t("증분"),
  };
  // A run that has not started shows the time of its request in the start column, so a queued
  // backup still has a moment there. One that is not finished has a null `completedAt`, for which
  // `MomentCell` draws a dash. File count and size wait for the completed state, so a pending or
  // failed part shows no figures that could be taken for a result.
  return (
    <ConsoleCard title={t("최근 백업 기록")}>
      <ConsoleTable
        label={t("최근 백업 기록")}
        columns={[
          t("요청", "Request"),
          t("종류"),
          t("DB 상태"),
          t("첨부 파일"),
          t("백업 식별자"),
          t("시작", "Started"),
          t("완료", "Finished"),
        ]}
        empty={t("백업 실행 기록이 없습니다.")}
      >
        {runs.map((run) => (
          <tr key={run.id}>
            <td>{run.source === "manual" ? t("수동") : t("예약")}</td>
            <td>{types[run.backupType]}</td>
            <td>
              <Tag kind={tagKinds[run.status]}>{t(runStates[run.status])}</Tag>
              {run.errorMessage && <small>{run.errorMessage}</small>}
            </td>
            <td>
              <Tag kind={tagKinds[run.objectBackupStatus]}>{t(objectStates[run.objectBackupStatus])}</Tag>
              {run.objectBackupStatus === "completed" && (
                <small>
                  {t(`${run.objectCount.toLocaleString()}개`, countOf(run.objectCount, "file"))} ·{" "}
                  {formatByteSize(run.objectBytes)}
                </small>
              )}
            </td>
            <td>
              {run.backupLabel || "—"}
              {run.objectBackupLabel && <small>{run.objectBackupLabel}</small>}
            </td>
            <MomentCell moment={run.startedAt ?? run.requestedAt} />
            <MomentCell moment={run.completedAt} />
          </tr>
        ))}
      </ConsoleTable>
    </ConsoleCard>
  );
}
