/*
 * Lets an administrator set the backup schedule, start a backup at once and follow the runs. One
 * followed answer feeds the health figures, the table of runs and the stored side of the form,
 * while `form` holds the edits until they are saved. Saving and requesting a backup both hand the
 * server's reply back to that answer, so the page need not wait for the next poll. The page asks
 * every three seconds while a run is active and once a minute besides.
 */
import {
  getAdminBackupSettings,
  runAdminBackup,
  updateAdminBackupSettings,
} from "../../../api/console/backups";
import { doOnce } from "../../../api/unanswered";
import type { BackupInterval, BackupSettings } from "../../../contracts/console/backups";
import { maxRetentionDays } from "../../../contracts/console/retention";
import { useTranslate } from "../../../language/useTranslate";
import { ActionButton } from "../../../ui/ActionButton";
import { SelectField } from "../../../ui/SelectField";
import { SwitchRow } from "../../../ui/SwitchRow";
import { useFollowedAnswer } from "../../../ui/useFollowedAnswer";
import { usePolling } from "../../../ui/usePolling";
import { ConsoleCard } from "../../frame/ConsoleCard";
import { ConsoleForm } from "../../frame/ConsoleForm";
import { ConsoleLoading } from "../../frame/ConsoleLoading";
import { describeConsoleFailure } from "../../frame/console-texts";
import { NumberField } from "../../frame/NumberField";
import { useConsoleDraft } from "../../frame/useConsoleDraft";
import { useFormAction } from "../../frame/useFormAction";
import { BackupHealth } from "./BackupHealth";
import { BackupRuns } from "./BackupRuns";
import { isActive } from "./backup-texts";

/**
 * The choices in the order in which the list offers them, in minutes. The select field also looks
 * its chosen text up here, so an interval missing from this list cannot be picked.
 */
const intervals: readonly BackupInterval[] = [10, 30, 60];

/**
 * Picks the three settings that can be edited. Runs, heartbeats and the other reported values stay
 * out of the draft, and so do not travel back to the server when it is saved.
 */
function toDraft({ enabled, intervalMinutes, retentionDays }: BackupSettings) {
  return { enabled, intervalMinutes, retentionDays };
}

/** When the company's data and files are copied, and how that goes. */
export function BackupsPage() {
  const t = useTranslate();
  // Quick polling for as long as a backup is under way, so that its progress can be watched. It
  // rests when the latest answer has no active run.
  const backups = useFollowedAnswer("backups", getAdminBackupSettings, {
    everyMs: 3000,
    // Looks at the state of the run as a whole: one that is completed or failed no longer counts,
    // whatever its file part says.
    while: ({ runs }) => runs.some(isActive),
  });
  // The scheduler and other administrators begin backups, too.
  usePolling(backups.renew, { everyMs: 60_000 });
  const { answer } = backups;
  // Joins the stored settings with what is being edited. Before the first answer there is nothing
  // stored, so there is no draft either, which the loading check below relies on.
  const form = useConsoleDraft({
    stored: answer && toDraft(answer),
    // Reads afresh from the server instead of using the answer at hand, which may be up to a
    // minute old, and cuts it down to the same three fields so that it can be compared with a
    // draft.
    read: async () => toDraft(await getAdminBackupSettings()),
    // The reply holds the full settings and not just the draft, so adopting it also renews the
    // health figures and the runs.
    async save(draft) {
      const saved = await updateAdminBackupSettings(draft);
      backups.adopt(() => saved);
    },
    saved: t("백업 설정을 저장했습니다."),
    // The same sentence for whatever went wrong; the cause is not shown.
    describeFailure: () => t("백업 설정을 저장하지 못했습니다."),
  });
  // Starts a backup by hand. Unlike saving a setting, sending this twice could ask for two
  // backups, which is why the work below prepares a way to recognise a request that has already
  // got through.
  const request = useFormAction(
    form,
    async () => {
      // Has to be noted before the request goes out. Afterwards the new run could already be among
      // the ids, and nothing would tell it from the older ones. Without an answer the list is
      // empty.
      const known = backups.answer?.runs.map(({ id }) => id) ?? [];
      const started = await doOnce(runAdminBackup, async () => {
        const newest = await getAdminBackupSettings();
        // Looks for a manual run that was not known before. With known runs 1 and 2, a manual run
        // 3 proves that the request arrived, while a scheduled run 3 does not, as the scheduler
        // may have begun it. A manual run begun by another administrator in the meantime passes as
        // well.
        const isStarted = newest.runs.some(({ id, source }) => source === "manual" && !known.includes(id));
        return isStarted ? newest : undefined;
      });
      // Shows the new run at once. If the reply lists it as queued or running, the condition for
      // quick polling holds from here on.
      backups.adopt(() => started);
      return t("백업을 요청했습니다. 진행 상태는 자동으로 갱신됩니다.");
    },
    (failure) => {
      // A refusal because of a backup already waiting or running (409) often means that the page
      // has not seen that run yet. Reading again brings it into the table and disables the button.
      backups.reload();
      return describeConsoleFailure(t, failure, {
        statuses: { 409: "이미 대기 중이거나 실행 중인 백업이 있습니다." },
        otherwise: "백업을 요청하지 못했습니다.",
      });
    },
  );
  const { draft, edit } = form;
  const loadFailure = t("백업 설정을 불러오지 못했습니다.");
  // Both are needed below: the draft for the fields, the answer for the health figures and the
  // runs.
  if (!draft || !answer) {
    return (
      <ConsoleLoading of={backups} loading={t("백업 설정을 불러오는 중…")} failed={loadFailure} hidesReason />
    );
  }
  // Disables the button and changes its wording. It is the same test that drives the quick
  // polling, so the poll that sees the run end also frees the button.
  const isRunning = answer.runs.some(isActive);
  // An error of the form itself comes first, and a failed reading of the settings is shown when
  // the form has none. The health figures get the draft as their schedule, so they follow edits
  // before these are saved.
  return (
    <ConsoleForm
      section="backups"
      heading={t("데이터 및 첨부 파일 백업")}
      description={t(
        "PostgreSQL WAL과 증분 복구 지점뿐 아니라 이미지·문서 등 첨부 파일 객체도 S3 호환 저장소에 함께 보관합니다.",
      )}
      form={{ ...form, error: form.error ?? (backups.failure && loadFailure) }}
      submitLabel={t("변경사항 저장")}
    >
      <BackupHealth backups={answer} schedule={draft} />
      <ConsoleCard
        title={t("자동 백업 정책")}
        description={t(
          "데이터베이스는 첫 실행 후 증분 백업하고, 첨부 파일은 변경된 객체만 콘텐츠 해시 기준으로 복제합니다. 두 단계가 모두 완료돼야 백업 성공으로 기록됩니다.",
        )}
      >
        <SwitchRow
          title={t("자동 백업")}
          description={t("여러 서버가 실행 중이어도 한 번에 하나의 백업만 수행합니다.")}
          checked={draft.enabled}
          onChange={(enabled) => edit({ enabled })}
        />
        <SelectField
          label={t("증분 백업 간격")}
          help={t("권장값은 10분입니다. WAL 보관이 정상이어야 지정 시점 복구가 가능합니다.")}
          disabled={!draft.enabled}
          options={intervals.map((minutes) => ({
            value: String(minutes),
            label: minutes === 60 ? t("1시간") : t(`${minutes}분`, `${minutes} minutes`),
          }))}
          value={String(draft.intervalMinutes)}
          onChange={(chosen) => {
            // A select hands over text, so "30" is matched against the list to get back the number
            // 30 with the type `BackupInterval`. Text that matches nothing gives undefined, and
            // the draft stays as it was.
            const intervalMinutes = intervals.find((minutes) => String(minutes) === chosen);
            // The plain truth test will do because none of the intervals is 0.
            if (intervalMinutes) edit({ intervalMinutes });
          }}
        />
        <NumberField
          label={t("백업 보존 기간")}
          unit={t("일")}
          min={1}
          max={maxRetentionDays}
          help={t("만료된 전체 백업과 연결된 증분 백업·WAL만 함께 정리합니다.")}
          value={draft.retentionDays}
          onChange={(retentionDays) => edit({ retentionDays })}
        />
        <div className="console-buttons">
          <ActionButton
            icon="clock"
            busy={request.running !== undefined}
            busyLabel={t("요청 중…")}
            // A backup takes its time, in which nothing of the page waits to be saved.
            disabled={isRunning}
            onClick={() => void request.run()}
          >
            {t(isRunning ? "백업 진행 중…" : "지금 백업")}
          </ActionButton>
        </div>
      </ConsoleCard>
      <BackupRuns runs={answer.runs} />
    </ConsoleForm>
  );
}
