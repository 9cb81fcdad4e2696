/*
 * Shows the briefing or the recap of the day and lets the person have a new one made. useReport
 * supplies the latest answer and follows a pending one, useSteadyReport decides which recap is on
 * show, and useReportScope holds the settings that a recap is made from. Pressing the button saves
 * those settings first, then asks for the report, then marks the answer as pending. Failures of
 * asking, of loading and of the last run each have their own message.
 */
import "./ReportCard.css";
import { useRef, useState } from "react";
import type { DailyRecapResult, DailyRecapSettings, RecapPurpose } from "../../../contracts/ai/recaps";
import { useTranslate } from "../../../language/useTranslate";
import { describeRefusal } from "../../../lib/describe-refusal";
import { ActionButton } from "../../../ui/ActionButton";
import { Button } from "../../../ui/Button";
import { Callout } from "../../../ui/Callout";
import { CheckRow } from "../../../ui/CheckRow";
import { Loading } from "../../../ui/Loading";
import { useAction } from "../../../ui/useAction";
import { useFailureTeller } from "../../panel/KeptView";
import { ChannelChoice } from "../ChannelChoice";
import { Report } from "./Report";
import { makeReport, useReport } from "./useReport";
import { useReportScope } from "./useReportScope";
import { useSteadyReport } from "./useSteadyReport";

interface ReportCardProps {
  purpose: RecapPurpose;
  /**
   * Undefined leaves the button to the schedules out.
   */
  onOpenSchedules: (() => void) | undefined;
}

/**
 * Keyed by purpose, so both cards share one component. The Korean texts are passed to t where they
 * are shown.
 */
const texts = {
  briefing: {
    name: "오늘 브리핑",
    title: "오늘의 업무 우선순위",
    description: "채널·DM·메일의 확인할 일과 앞으로 24시간의 일정",
    empty: "지금 생성하면 확인할 일과 예정된 일정을 정리합니다.",
  },
  recap: {
    name: "데일리 리캡",
    title: "데일리 리캡",
    description: "오늘의 채널·DM·메일·일정에서 진행·결정·남은 일 정리",
    empty: "지금 생성하면 오늘의 업무를 회고합니다.",
  },
} as const;

/** What the day brings, or what it has brought, as the assistant tells it. */
export function ReportCard({ purpose, onOpenSchedules }: ReportCardProps) {
  const t = useTranslate();
  const { name, title, description, empty } = texts[purpose];
  // Failures are told under the card's name.
  const tell = useFailureTeller(t(name));
  const { answer, isPending, failure, update, reload } = useReport(purpose);
  // Only a recap has a scope to choose; a briefing passes false, and its card has no button for
  // it.
  const scope = useReportScope(purpose === "recap");
  const [isScopeOpen, setScopeOpen] = useState(false);
  const generate = useAction(
    async () => {
      // Must come before the report is asked for, or it could be made from settings older than
      // those on screen. If saving fails, no report is started and the error is told as a failed
      // start.
      await scope.save();
      // The recap known now is handed along so that, if the answer gets lost, a newer one can be
      // told from it by its id.
      await makeReport(purpose, answer?.recap ?? null);
    },
    (error) => tell(describeRefusal(error, t("생성을 시작하지 못했습니다."))),
    () => {
      // Shows the work as begun without waiting for the server. Clearing the status also removes
      // the message about an earlier failure, since Mishap shows nothing without one.
      update((known) => ({ ...known, pending: true, status: null }));
      reload();
      setScopeOpen(false);
    },
  );
  const card = useRef<HTMLElement>(null);
  // A newer recap may be held back, so `recap` can differ from `answer.recap`. While isHeld is
  // true a note offers to show the new one. The button's wording and the empty text go by
  // `answer.recap`, the report itself by `recap`.
  const { recap, isHeld, show } = useSteadyReport(answer?.recap, card);
  // True also for a report that was begun elsewhere, so the button is busy for that too.
  const isMaking = answer?.pending ?? false;
  // Without an answer it is not known whether a report exists or is being made, so the button
  // waits. Once loading has failed it can be pressed again.
  const isFirstLoad = !answer && isPending;
  // One message at a time: a failed press goes before a failed load.
  const error =
    generate.error ?? (failure && describeRefusal(failure.error, t("보고서를 불러오지 못했습니다.")));
  return (
    <section ref={card} className="report-card" aria-label={t(name)}>
      <header>
        <h3>{t(title)}</h3>
        <p className="report-description">{t(description)}</p>
      </header>
      <div className="report-actions">
        <ActionButton
          small
          icon="sparkles"
          busy={generate.busy || isMaking}
          busyLabel={t("생성 중…")}
          disabled={isFirstLoad}
          onClick={() => void generate.run()}
        >
          {answer?.recap ? t("다시 생성") : t("지금 생성")}
        </ActionButton>
        {purpose === "recap" && (
          <Button
            small
            kind="quiet"
            aria-expanded={isScopeOpen}
            onClick={() => {
              // `isScopeOpen` keeps the value of this render, so the test after the call still
              // sees the state before the press: false means that the scope is just opening.
              setScopeOpen(!isScopeOpen);
              // It may have been changed on another device.
              if (!isScopeOpen) scope.reload();
            }}
          >
            {t("요약 범위")}
          </Button>
        )}
        {onOpenSchedules && (
          <Button small kind="quiet" icon="clock" onClick={onOpenSchedules}>
            {t("자동 실행 설정")}
          </Button>
        )}
      </div>
      {isScopeOpen && scope.settings && <ReportScope settings={scope.settings} onChange={scope.change} />}
      {isScopeOpen && scope.failure && (
        <Callout kind="danger" onRetry={scope.reload}>
          {describeRefusal(scope.failure.error, t("요약 범위를 불러오지 못했습니다."))}
        </Callout>
      )}
      {isFirstLoad && <Loading text={t("저장된 결과를 불러오는 중…")} />}
      {isMaking && (
        <Callout>
          {t("백그라운드에서 자료를 수집하고 요약하고 있습니다. 완료된 결과는 여기에 저장됩니다.")}
        </Callout>
      )}
      {answer && <Mishap result={answer} />}
      {error && <Callout kind="danger">{error}</Callout>}
      {isHeld && (
        <Callout
          kind="success"
          action={
            <Button small kind="quiet" onClick={show}>
              {t("보기", "Show")}
            </Button>
          }
        >
          {t("새 결과가 준비되었습니다.")}
        </Callout>
      )}
      {recap && <Report recap={recap} scope={purpose === "briefing" ? "all" : "team"} />}
      {answer && !answer.recap && !isMaking && (
        <p className="report-empty">
          {t(empty)} {t("자동 실행은 예약 작업에서 설정하세요.")}
        </p>
      )}
    </section>
  );
}

/** Why there is no newer report. */
function Mishap({ result: { status, errorCode } }: { result: DailyRecapResult }) {
  // Takes the whole result because the failure belongs to the last run, while the recap beside it
  // may be an older one that is still shown.
  const t = useTranslate();
  // A run that is under way or went well has nothing to tell. For "failed" with a code "X", the
  // text ends in " (X)".
  if (!status || !["failed", "blocked_quota", "cancelled"].includes(status)) return null;
  return (
    <Callout kind="danger">
      {status === "blocked_quota"
        ? t("AI 사용 한도에 도달했습니다.")
        : t("최근 생성에 실패했습니다. 다시 생성해 주세요.")}
      {errorCode && ` (${errorCode})`}
    </Callout>
  );
}

interface ReportScopeProps {
  settings: DailyRecapSettings;
  /**
   * Gets only the fields that changed; useReportScope lays them over the choices not yet saved.
   */
  onChange: (change: Partial<DailyRecapSettings>) => void;
}

/** What the next recap is made from. */
function ReportScope({ settings, onChange }: ReportScopeProps) {
  // Holds no state of its own: the box and the channels show the settings handed in, which already
  // include unsaved choices. An empty list of channels stands for every channel the person is in,
  // not for none.
  const t = useTranslate();
  const { channelIds, includeDirectMessages } = settings;
  return (
    <div className="report-scope">
      <p>
        {t(
          "채널을 선택하지 않으면 참여 중인 모든 채널을 사용합니다. 개인 메일과 연결된 일정도 함께 확인합니다.",
        )}
      </p>
      <CheckRow
        title={t("참여 중인 DM 포함")}
        checked={includeDirectMessages}
        onToggle={() => onChange({ includeDirectMessages: !includeDirectMessages })}
      />
      <ChannelChoice
        label={t("요약할 채널")}
        channelIds={channelIds}
        onChange={(next) => onChange({ channelIds: next })}
      />
    </div>
  );
}
