/*
 * Shows the buttons that start a preview or a purge, and a table of jobs with their progress.
 * Starting is left to the parent through onStart, while cancelling is done here and ends with
 * onCancelled, upon which the parent reloads the list. Rows and buttons follow from the jobs
 * passed in, so a job's new state shows once a new list comes down.
 */
import { cancelAdminDataRetentionJob, listAdminDataRetentionJobs } from "../../../api/console/retention";
import { doOnce } from "../../../api/unanswered";
import type { RetentionJob } from "../../../contracts/console/retention";
import { useTranslate } from "../../../language/useTranslate";
import { ActionButton } from "../../../ui/ActionButton";
import { Button } from "../../../ui/Button";
import { Callout } from "../../../ui/Callout";
import { useKeptFocus } from "../../../ui/useKeptFocus";
import { ConsoleCard } from "../../frame/ConsoleCard";
import { ConsoleTable } from "../../frame/ConsoleTable";
import { describeConsoleFailure } from "../../frame/console-texts";
import { usePageAction } from "../../frame/usePageAction";
import { MomentCell } from "../MomentCell";
import { formatRetentionBytes, isActive, jobStates } from "./retention-texts";

/**
 * Digits are grouped by the locale of the browser: 1200 of 5000 reads “1,200 / 5,000” in English.
 */
function formatProgress(processed: number, candidates: number): string {
  return `${processed.toLocaleString()} / ${candidates.toLocaleString()}`;
}

interface RetentionJobsProps {
  jobs: readonly RetentionJob[];
  /** The kind of job that is being asked for. */
  starting: RetentionJob["kind"] | undefined;
  /** Jobs go by the saved rules, so there must be no others on the page. */
  isChanged: boolean;
  /**
   * Gets the kind alone; the page adds the revision of the settings it shows.
   */
  onStart: (kind: RetentionJob["kind"]) => void;
  /**
   * Called after a cancel attempt has settled, whether it worked or failed.
   */
  onCancelled: () => void;
}

/** Counts what the rules would delete, deletes it, and tells how far that is. */
export function RetentionJobs({ jobs, starting, isChanged, onStart, onCancelled }: RetentionJobsProps) {
  const t = useTranslate();
  // An active preview doesn't count, so it doesn't keep a purge from being started. Finished
  // purges don't count either.
  const isPurging = jobs.some((job) => job.kind === "purge" && isActive(job));
  const nameKind = ({ kind }: RetentionJob) => (kind === "preview" ? t("미리보기") : t("삭제", "Deletion"));
  // Holds for both buttons: while a preview is being asked for, a purge can't be, and the other
  // way round.
  const mayStart = starting === undefined && !isChanged;
  const purge = () => {
    const question =
      "보존 기간이 지난 메시지와 파일을 복구할 수 없도록 삭제합니다. 먼저 미리보기 결과를 확인했습니까?";
    // Nothing is sent unless the question is accepted. A preview changes no data and goes without
    // one.
    if (confirm(t(question))) onStart("purge");
  };
  // The lookup takes the job only if cancelRequestedAt is set, as the id alone would also match a
  // job that nobody has asked to cancel. After onCancelled, finally passes the failure on, so its
  // text still shows below the table.
  const cancel = usePageAction(
    // Also a job that could not be cancelled shows as it stands now.
    (id: string) =>
      doOnce(
        () => cancelAdminDataRetentionJob(id),
        async () =>
          (await listAdminDataRetentionJobs()).find((job) => job.id === id && job.cancelRequestedAt !== null),
      ).finally(onCancelled),
    (failure) => describeConsoleFailure(t, failure, { otherwise: "작업을 취소하지 못했습니다." }),
  );
  // A focused cancel button can lose the focus: it is disabled while a cancel runs, and gives way
  // to a dash once its job is no longer active.
  useKeptFocus(cancel.busy);
  // One busy flag serves all rows, so cancelling one job disables the cancel buttons of the others
  // until it has settled.
  return (
    <ConsoleCard
      title={t("미리보기 및 실행 기록")}
      description={t("미리보기는 데이터를 변경하지 않으며 삭제 대상 수와 파일 크기만 계산합니다.")}
    >
      <div className="console-buttons">
        <ActionButton
          busy={starting === "preview"}
          busyLabel={t("계산 중…")}
          disabled={!mayStart}
          onClick={() => onStart("preview")}
        >
          {t("미리보기")}
        </ActionButton>
        <ActionButton
          kind="danger"
          busy={starting === "purge"}
          busyLabel={t("요청 중…")}
          disabled={!mayStart || isPurging}
          onClick={purge}
        >
          {t("지금 삭제 실행")}
        </ActionButton>
      </div>
      {isChanged && <p>{t("미리보기와 삭제는 저장된 정책을 따릅니다. 변경사항을 먼저 저장해 주세요.")}</p>}
      <ConsoleTable
        label={t("미리보기 및 실행 기록")}
        columns={[
          t("종류"),
          t("상태"),
          { label: t("메시지"), isNumber: true },
          { label: t("파일"), isNumber: true },
          { label: t("용량"), isNumber: true },
          t("요청 시각"),
          t("작업"),
        ]}
        empty={t("실행 기록이 없습니다.")}
      >
        {jobs.map((job) => (
          <tr key={job.id}>
            <td>{nameKind(job)}</td>
            <td>{t(jobStates[job.status])}</td>
            <td className="number">{formatProgress(job.processedMessageCount, job.candidateMessageCount)}</td>
            <td className="number">{formatProgress(job.processedFileCount, job.candidateFileCount)}</td>
            <td className="number">{formatRetentionBytes(job.candidateFileBytes)}</td>
            <MomentCell moment={job.createdAt} />
            <td>
              {isActive(job) ? (
                <Button
                  kind="quiet"
                  small
                  aria-label={`${nameKind(job)} · ${t("취소")}`}
                  disabled={cancel.busy}
                  onClick={() => void cancel.run(job.id)}
                >
                  {t("취소")}
                </Button>
              ) : (
                "—"
              )}
            </td>
          </tr>
        ))}
      </ConsoleTable>
      {cancel.error && <Callout kind="danger">{cancel.error}</Callout>}
    </ConsoleCard>
  );
}
