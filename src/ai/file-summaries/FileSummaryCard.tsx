/*
 * Shows the AI summary of one file in whichever of four states it is: preparing, ready, failed or
 * cancelled. The card starts from the summary it is given, then keeps its own copy, which the
 * answers to retry and cancel replace. A summary from outside with another change time takes over
 * again. Folding goes through the document element and not through this component's state, which
 * is why one button reaches the other cards too.
 */
import "./FileSummaryCard.css";
import { useState } from "react";
import { cancelAttachmentAiSummary, retryAttachmentAiSummary } from "../../api/ai/summaries";
import { doOnce } from "../../api/unanswered";
import type { AttachmentAiSummary } from "../../contracts/attachments";
import { useTranslate } from "../../language/useTranslate";
import { Button } from "../../ui/Button";
import { Icon } from "../../ui/Icon";
import { IconButton } from "../../ui/IconButton";
import { useAction } from "../../ui/useAction";
import { PreparingSummary } from "./PreparingSummary";
import { ReadySummary } from "./ReadySummary";
import { getChangeTime } from "./told-summaries";
import { unfoldFileSummaries } from "./visibility";

/**
 * What the parent passes on each render, not just on the first.
 */
interface FileSummaryCardProps {
  /**
   * Names the file in both requests, retry and cancel.
   */
  attachmentId: string;
  /**
   * Despite its name it may change while the card is mounted: the parent's key stays the same as
   * long as the status is "preparing", so later progress arrives through this prop.
   */
  initialSummary: AttachmentAiSummary;
  /** The file has passed its virus scan. */
  isScanned: boolean;
}

/**
 * The keys are the names that request.run takes; failures below needs the same ones, since both
 * are looked up by that name.
 */
const requests = { retry: retryAttachmentAiSummary, cancel: cancelAttachmentAiSummary };

/**
 * As const keeps the Korean sentences as literal types, which ties them to the keys of the English
 * table.
 */
const failures = {
  retry: "파일 요약을 다시 요청하지 못했습니다.",
  cancel: "파일 요약 취소 요청을 처리하지 못했습니다.",
} as const;

/** The server says in Korean alone why it has no summary. */
const englishReasons = {
  output_invalid: "The AI gave no usable summary.",
  context_too_large: "The file is too long to be summarized.",
  provider_unavailable: "The AI provider did not answer.",
  provider_rejected: "The AI provider refused the file.",
  usage_limit: "The AI usage limit has been reached.",
  unsupported_file: "Files of this type cannot be summarized.",
  extraction_failed: "The text of the file could not be read.",
  unknown: "The file could not be summarized.",
} as const;

/** The summary of one file. A single switch folds those of the whole page to a line each. */
export function FileSummaryCard({ attachmentId, initialSummary, isScanned }: FileSummaryCardProps) {
  // Also turns the server's Korean message into English: the render passes the text from
  // englishReasons as its second argument, with "unknown" standing in when no reason came.
  const t = useTranslate();
  // The summary and the moment it arrived by this browser's clock are kept together, because the
  // estimate inside a summary counts from its arrival.
  const [current, setCurrent] = useState(() => ({ summary: initialSummary, since: Date.now() }));
  // Replaces both at once. An estimate of 90 s taken now reads 50 s after 40 s; a new summary with
  // the old time would begin its countdown too low.
  const take = (summary: AttachmentAiSummary) => setCurrent({ summary, since: Date.now() });
  // Runs a retry or a cancel by name. The first function makes the request, the second turns a
  // failure into the message to show.
  const request = useAction(
    async (name: keyof typeof requests) => {
      // Asked once more, the server says again what has become of it.
      const ask = () => requests[name](attachmentId);
      // The same request serves as the first attempt and as the follow-up question. The result may
      // be empty, and then the card keeps what it shows.
      const summary = await doOnce(ask, ask);
      if (summary) take(summary);
    },
    (_, name) => {
      // Already in the reader's language. While request.error is set, the render therefore prints
      // the summary's message as it is and does not translate it again.
      const message = t(failures[name]);
      // A failed request is shown as a failed summary that can be retried, even when it was the
      // cancelling that failed. It lives in this card alone and gives way to the next summary from
      // outside.
      take({ status: "failed", retryable: true, message, updatedAt: new Date().toISOString() });
      return message;
    },
  );
  // The change time of the last summary taken from the parent, kept apart from current so that
  // local results do not count as news from outside.
  const [shownTime, setShownTime] = useState(getChangeTime(initialSummary));
  // State is set during render here, which React allows for a component's own state: it renders
  // again at once, before the children. The condition is what ends this, as shownTime matches on
  // the second pass. Comparing times and not objects also means that a mere re-render of the
  // parent does not overwrite the answer to a retry.
  if (shownTime !== getChangeTime(initialSummary)) {
    setShownTime(getChangeTime(initialSummary));
    take(initialSummary);
    // An error left from an earlier request would otherwise make a new failure's message appear
    // untranslated.
    request.setError(undefined);
  }
  // Since is of use to the preparing state alone, for its countdown.
  const { summary, since } = current;
  return (
    <div className="ai-file-summary">
      <div className="ai-file-summary-bar">
        {isScanned && (
          <span className="ai-file-summary-scan">
            <Icon name="shield" size={12} />
            {t("바이러스 검사 완료")}
          </span>
        )}
        <Button kind="quiet" small icon="sparkles" onClick={() => unfoldFileSummaries(true)}>
          {t("AI 요약 보기")}
        </Button>
      </div>
      <section className="ai-file-summary-card" aria-label={t("AI 파일 요약")}>
        <header>
          <Icon name="sparkles" size={14} />
          <h4>{t("AI 파일 요약")}</h4>
          <IconButton
            icon="close"
            label={t("AI 파일 요약 닫기")}
            onClick={() => unfoldFileSummaries(false)}
          />
        </header>
        {summary.status === "preparing" && (
          <PreparingSummary
            summary={summary}
            since={since}
            busy={request.busy}
            onCancel={() => void request.run("cancel")}
          />
        )}
        {summary.status === "ready" && <ReadySummary summary={summary} />}
        {summary.status === "failed" && (
          <div className="ai-file-summary-ended" role="alert">
            <p>
              {request.error === undefined
                ? t(summary.message, englishReasons[summary.reason ?? "unknown"])
                : summary.message}
            </p>
            {summary.retryable && (
              <Button small icon="refresh" disabled={request.busy} onClick={() => void request.run("retry")}>
                {t("다시 시도")}
              </Button>
            )}
          </div>
        )}
        {summary.status === "cancelled" && (
          <div className="ai-file-summary-ended">
            <p>{t("파일 요약이 취소되었습니다.")}</p>
            <Button small disabled={request.busy} onClick={() => void request.run("retry")}>
              {t("요약하기")}
            </Button>
          </div>
        )}
      </section>
    </div>
  );
}
