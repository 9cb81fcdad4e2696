/*
 * Shows a summary in the making: its stage, a message, a progress bar, a button to cancel and,
 * where the server gave an estimate, a countdown. The estimate itself stays fixed; a timer moves
 * the present time on, and the remainder is worked out anew on each render.
 */
import { useEffect, useState } from "react";
import type { AttachmentAiSummary } from "../../contracts/attachments";
import type { KnownText } from "../../language/texts";
import { translateMessage } from "../../language/translate";
import { useLanguage, useTranslate } from "../../language/useTranslate";
import { Button } from "../../ui/Button";
import { Spinner } from "../../ui/Spinner";
import { describeRemainingTime } from "./remaining-time";

/**
 * Narrowed to the one status that carries stage, progress and estimate.
 */
type Preparing = Extract<AttachmentAiSummary, { status: "preparing" }>;

/**
 * The Record type makes a new stage a compile error until it has a label here.
 */
const stageLabels: Readonly<Record<NonNullable<Preparing["stage"]>, KnownText>> = {
  queued: "작업 준비 중",
  extracting: "내용 추출 및 색인 중",
  summarizing: "AI 요약 생성 중",
};

/**
 * The owner of the request supplies these; this component sends nothing itself.
 */
interface PreparingSummaryProps {
  summary: Preparing;
  /** When this state has come. */
  since: number;
  /**
   * True while a request runs; it disables the button so that a second cancel is not sent
   * meanwhile.
   */
  busy: boolean;
  onCancel: () => void;
}

export function PreparingSummary({ summary, since, busy, onCancel }: PreparingSummaryProps) {
  const t = useTranslate();
  const language = useLanguage();
  // A bare preparing summary reads as queued at 15 percent. The estimate has no default: without
  // one there is no countdown, whereas 0 does show one, which reads "곧 완료 예정".
  const { stage = "queued", message, progressPercent = 15, estimatedSecondsRemaining: estimate } = summary;
  return (
    <>
      <div className="ai-file-summary-preparing">
        <Spinner />
        <div role="status">
          <strong>{t(stageLabels[stage])}</strong>
          <p>
            {message ? translateMessage(language, message) : t("파일 내용을 안전하게 분석하고 있습니다.")}
          </p>
        </div>
        {estimate !== undefined && <Countdown seconds={estimate} since={since} />}
        <Button small disabled={busy} onClick={onCancel}>
          {t("취소")}
        </Button>
      </div>
      <div className="ai-file-summary-progress" style={{ width: `${progressPercent}%` }} />
    </>
  );
}

/**
 * Seconds is the estimate as it was at since, not what is left.
 */
function Countdown({ seconds, since }: { seconds: number; since: number }) {
  const t = useTranslate();
  // Date.now is passed, not called, so React calls it once on mounting.
  const [now, setNow] = useState(Date.now);
  // The timer does no more than renew the time. It reads neither prop, so the empty dependency
  // list stays right when a new estimate comes.
  useEffect(() => {
    const timer = setInterval(() => setNow(Date.now()), 1000);
    // Without this the timer would go on after the summary is ready and the countdown has gone.
    return () => clearInterval(timer);
  }, []);
  // With 90 s estimated and 40,000 ms gone this gives 50 s. Past the estimate it stays at "곧 완료
  // 예정" and does not turn negative.
  return <span className="ai-file-summary-time">{describeRemainingTime(seconds, now - since, t)}</span>;
}
