/*
 * Renders the one summary held in selectionSummary as a question bubble above an answer card. The
 * card shows progress until there is a result or an error, and then the findings or a callout. A
 * retry calls summarizeSelection with the same selection, which puts a fresh state in place and so
 * brings the progress back. Both ways to take the summary away first move the focus to the
 * question field.
 */
import "./SelectionSummary.css";
import { useLayoutEffect, useRef } from "react";
import { useCore } from "../../core/context";
import { useFeatureState } from "../../core/feature-state";
import { countOf } from "../../language/count-of";
import { useLanguage, useTranslate } from "../../language/useTranslate";
import { numberFormat } from "../../lib/format";
import { Button } from "../../ui/Button";
import { Callout } from "../../ui/Callout";
import { Icon } from "../../ui/Icon";
import { IconButton } from "../../ui/IconButton";
import { Spinner } from "../../ui/Spinner";
import { focusQuestionField } from "../questions/focus-question-field";
import { QuestionBubble } from "../questions/QuestionBubble";
import { showTurn } from "../questions/useFollowAnswers";
import { describeSummaryProgress, measureProgress } from "./describe-progress";
import { SummaryFindings } from "./SummaryFindings";
import type { MessageSelectionRange } from "./selection";
import {
  closeSelectionSummary,
  dropSelectionSummary,
  selectionSummary,
  summarizeSelection,
} from "./selection-summary";

/** The summary of the messages that were selected, from its first step to its sources. */
export function SelectionSummary() {
  const t = useTranslate();
  const language = useLanguage();
  const core = useCore();
  const shown = useFeatureState(selectionSummary, (state) => state.shown);
  const turn = useRef<HTMLElement>(null);
  const selection = shown?.selection;
  // The selection that was last scrolled to, compared by identity. Progress and results keep the
  // same selection object, and so does a retry, so none of them moves the reader again.
  const brought = useRef<MessageSelectionRange>(undefined);
  // A layout effect runs before the browser paints, so the turn is not seen at another place
  // first.
  useLayoutEffect(() => {
    const box = turn.current?.closest(".side-panel-body");
    // This also runs when the summary is taken away and the selection is undefined. The ref is
    // then emptied, so the same selection counts as new if it is shown again.
    const isNew = brought.current !== selection;
    brought.current = selection;
    if (isNew && turn.current && box) showTurn(box, turn.current, "instant");
  }, [selection]);
  // Stands below the hooks, which React needs in the same order on every render.
  if (shown === undefined || selection === undefined) return null;
  // A selection that the server no longer finds is not retryable, and the callout then gets no
  // retry handler.
  const { result, error, retryable } = shown;
  // The close button is there during progress, too. The request then runs on, and its later
  // changes find nothing shown and are dropped.
  const close = () => {
    focusQuestionField();
    closeSelectionSummary(core);
  };
  // Counted from the selection, so it is known before any answer. The findings show the result's
  // own count in their footer, and the two can differ.
  const count = selection.messageCount;
  return (
    <article ref={turn} className="ai-turn">
      <QuestionBubble
        text={t(
          `${numberFormat(language).format(count)}개 메시지 요약`,
          `Summary of ${countOf(count, "message")}`,
        )}
      />
      <section className="ai-answer-card">
        <h3 className="ai-answer-label">
          <Icon name="sparkles" size={14} />
          {t("선택 영역 요약")}
          <IconButton icon="close" label={t("요약 닫기")} onClick={close} />
        </h3>
        {!result && !error && <Progress />}
        {error && (
          <Callout
            kind="danger"
            onRetry={retryable ? () => void summarizeSelection(core, selection) : undefined}
          >
            <strong>{t("요약을 만들지 못했습니다.")}</strong>
            <p>{error}</p>
          </Callout>
        )}
        {result && <SummaryFindings result={result} />}
      </section>
    </article>
  );
}

function Progress() {
  const t = useTranslate();
  const core = useCore();
  const progress = useFeatureState(selectionSummary, ({ shown }) => shown?.progress);
  // Two of four chunks give 45 + 5 = 50. Without a total it is 5, so the bar is never empty.
  const percent = measureProgress(progress);
  // Unlike close, this also bumps the guard that the request was started under, so the work ends
  // along with its display.
  const cancel = () => {
    focusQuestionField();
    dropSelectionSummary(core);
  };
  return (
    <>
      <div className="ai-progress" role="status">
        <Spinner />
        <div className="ai-progress-text">
          <strong>{describeSummaryProgress(progress, t)}</strong>
          <p className="ai-progress-note">{t("권한 확인 후 관리자가 설정한 AI 제공자로 전송됩니다.")}</p>
        </div>
        <Button small onClick={cancel}>
          {t("요약 취소")}
        </Button>
      </div>
      <div className="ai-selection-progress">
        <progress max={100} value={percent} aria-label={t("선택 영역 요약")} />
        <span>{percent}%</span>
      </div>
    </>
  );
}
