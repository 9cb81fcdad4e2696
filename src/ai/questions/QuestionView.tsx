/*
 * Draws today's part of the conversation from top to bottom: answered turns, failed questions, the
 * pending one, then those that wait. All of them come from the shared `questions` state, while the
 * day comes from the panel's clock and the chosen time zone. A selection summary, if one is shown,
 * is put among the answers by its time. Where there is nothing to draw and nothing is loading, an
 * invitation with suggestions stands instead.
 */
import "./QuestionView.css";
import { useRef } from "react";
import { useCore, useSlice } from "../../core/context";
import { useFeatureState } from "../../core/feature-state";
import { isDirectMessage } from "../../core/navigation/view";
import type { KnownText } from "../../language/texts";
import { useTranslate } from "../../language/useTranslate";
import { Button } from "../../ui/Button";
import { Callout } from "../../ui/Callout";
import { EmptyState } from "../../ui/EmptyState";
import { Loading } from "../../ui/Loading";
import { useTimeZone } from "../dates/time-zone";
import { formatZonedDate } from "../dates/zoned-dates";
import { panelState } from "../panel/panel-state";
import { askSuggestion } from "../question-settings/ask";
import { listScopes } from "../question-settings/scope-texts";
import { useAssistantScope } from "../scope";
import { SelectionSummary } from "../selection-summary/SelectionSummary";
import { selectionSummary } from "../selection-summary/selection-summary";
import { AnsweredQuestion } from "./AnsweredQuestion";
import { FailedQuestion } from "./FailedQuestion";
import { focusQuestionField } from "./focus-question-field";
import { PendingQuestion } from "./PendingQuestion";
import { isHistoryAwaited, questions } from "./question-state";
import { useFollowAnswers } from "./useFollowAnswers";
import { WaitingQuestion } from "./WaitingQuestion";

/** Today's questions about the open conversation, with their answers. */
export function QuestionView() {
  const t = useTranslate();
  const timeZone = useTimeZone();
  // Rests on the panel's `now`, not on a clock read here, so the day turns over when that state
  // changes and the view redraws.
  const today = formatZonedDate(
    useFeatureState(panelState, (state) => state.now),
    timeZone,
  );
  // The selector hands back the stored array itself, and the filter runs outside it, so that the
  // selector does not make a new array at each call. A turn asked at 23:59 and answered at 00:01
  // counts for both days.
  const turns = useFeatureState(questions, (state) => state.turns).filter(
    // What was asked right before midnight is answered after it.
    ({ askedAt, createdAt }) =>
      [askedAt, createdAt].some((time) => formatZonedDate(Date.parse(time), timeZone) === today),
  );
  const loading = useFeatureState(questions, isHistoryAwaited);
  const pending = useFeatureState(questions, (state) => state.pending);
  const waiting = useFeatureState(questions, (state) => state.waiting);
  const failed = useFeatureState(questions, (state) => state.failed);
  // Any question without an answer, even one that has only failed, keeps the invitation away.
  const isAsking = pending !== undefined || waiting.length > 0 || failed.length > 0;
  // Undefined while no summary is shown. Otherwise it is a time in milliseconds, to be compared
  // with the parsed `createdAt` of the turns.
  const summaryAskedAt = useFeatureState(selectionSummary, ({ shown }) => shown?.askedAt);
  const error = useFeatureState(questions, (state) => state.error);
  const list = useRef<HTMLDivElement>(null);
  useFollowAnswers(list);
  const answered = turns.map((turn) => <AnsweredQuestion key={turn.id} turn={turn} />);
  if (summaryAskedAt !== undefined) {
    // Whoever reads it keeps it before their eyes: what is answered since stands below.
    const earlier = turns.filter(({ createdAt }) => Date.parse(createdAt) <= summaryAskedAt);
    // The number of earlier turns is the right index only because turns are ordered by
    // `createdAt`. With answers from 9:00, 10:00 and 11:00 and a summary asked for at 10:30, two
    // are earlier, so it goes in at index 2, before the last. It also makes `answered` non-empty,
    // so a summary alone keeps the invitation away.
    answered.splice(earlier.length, 0, <SelectionSummary key="summary" />);
  }
  return (
    <div ref={list} className="ai-questions" aria-live="polite">
      {error && <Callout kind="danger">{error}</Callout>}
      {loading && <Loading text={t("AI 대화 기록을 불러오는 중…")} />}
      {!loading && !isAsking && answered.length === 0 && <Invitation />}
      {answered}
      {failed.map((one, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the same question may have failed twice
        <FailedQuestion key={index} failed={one} />
      ))}
      {pending && <PendingQuestion question={pending} />}
      {waiting.map((question, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the same question may wait twice
        <WaitingQuestion key={index} question={question} />
      ))}
    </div>
  );
}

/** Says what can be asked, and begins with a press. */
function Invitation() {
  const t = useTranslate();
  const core = useCore();
  const scope = useAssistantScope();
  const isDirect = useSlice(({ view }) => isDirectMessage(view));
  // The texts depend on both the kind of conversation and the scope. A scope that is not listed
  // for this kind finds none, and no invitation is drawn.
  const texts = listScopes(isDirect ? "direct" : "channel").find((one) => one.scope === scope);
  if (texts === undefined) return null;
  // The focus moves first, because the invitation and its buttons go as soon as the suggestion
  // counts as a question being asked.
  const begin = (suggestion: KnownText) => {
    focusQuestionField();
    askSuggestion(core, suggestion);
  };
  return (
    <EmptyState
      icon="sparkles"
      title={t(texts.invitation)}
      text={t(
        "선택한 범위 중 내가 접근할 수 있는 내용만 사용하며, 질문과 근거는 관리자가 설정한 AI 제공자로 전송됩니다.",
      )}
    >
      <div className="ai-suggestions">
        {texts.suggestions.map((suggestion) => (
          <Button key={suggestion} onClick={() => begin(suggestion)}>
            {t(suggestion)}
          </Button>
        ))}
      </div>
    </EmptyState>
  );
}
