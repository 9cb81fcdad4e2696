/*
 * Shows one scheduled task in the list: its name and kind, its next run and how the latest one
 * ended. It holds no state and sends nothing itself; pressing the name, the run button or the bin
 * calls back to the list, which does the work and says through isBusy when this row has to wait.
 */
import type { AiRunStatus, AiSchedule } from "../../../contracts/ai/schedules";
import { isKnownTimeZone } from "../../../contracts/time-zone";
import type { KnownText } from "../../../language/texts";
import { useLanguage, useTranslate } from "../../../language/useTranslate";
import { mediumDateTimeFormat } from "../../../lib/format";
import { Button } from "../../../ui/Button";
import { Icon } from "../../../ui/Icon";
import { IconButton } from "../../../ui/IconButton";
import { useTimeZone } from "../../dates/time-zone";
import { isScheduleRunning, taskKindLabels } from "./schedule-form";

/**
 * The type asks for a label for each status, so a status added to the contract does not compile
 * until it has its text here. A task without a latest run has no status and gets a text of its
 * own.
 */
const statusLabels: Readonly<Record<AiRunStatus, KnownText>> = {
  queued: "대기",
  running: "실행 중",
  succeeded: "완료",
  failed: "실패",
  blocked_quota: "사용 한도 초과",
  cancelled: "취소",
  skipped_busy: "이전 작업 실행 중",
  permission_revoked: "권한 확인 필요",
};

interface ScheduleRowProps {
  schedule: AiSchedule;
  /**
   * An action on this row is under way. That is not the same as a run in progress, which
   * isScheduleRunning reads from the task: a run blocks only the run button, so a running task can
   * still be edited or deleted.
   */
  isBusy: boolean;
  onEdit: () => void;
  onRun: () => void;
  onRemove: () => void;
}

export function ScheduleRow({ schedule, isBusy, onEdit, onRun, onRemove }: ScheduleRowProps) {
  const t = useTranslate();
  const language = useLanguage();
  const ownTimeZone = useTimeZone();
  const { name, taskKind, enabled, timeZone, nextRunAt, latestRunStatus, latestRunReasonCode } = schedule;
  // The zone is free text: a mistyped one must not keep the task from being mended.
  const format = mediumDateTimeFormat(language, isKnownTimeZone(timeZone) ? timeZone : ownTimeZone);
  return (
    <li className="ai-schedule">
      <button type="button" className="ai-schedule-name" onClick={onEdit}>
        <strong>
          {name} <Icon name="pencil" size={14} />
        </strong>
        <small>
          {t(...taskKindLabels[taskKind])} · {enabled ? t("사용 중", "Enabled") : t("중지", "Paused")}
        </small>
      </button>
      <div className="ai-schedule-times">
        <p>
          {t("다음 실행:")} {nextRunAt ? format.format(Date.parse(nextRunAt)) : t("중지", "Paused")}
        </p>
        <p>
          {t("최근 결과:")} {latestRunStatus ? t(statusLabels[latestRunStatus]) : t("실행 전")}
          {latestRunReasonCode && ` · ${latestRunReasonCode}`}
        </p>
      </div>
      <fieldset className="ai-schedule-actions" aria-label={name}>
        <Button small disabled={isBusy || !enabled || isScheduleRunning(schedule)} onClick={onRun}>
          {t("지금 실행")}
        </Button>
        <IconButton icon="trash" label={t("예약 삭제")} disabled={isBusy} onClick={onRemove} />
      </fieldset>
    </li>
  );
}
