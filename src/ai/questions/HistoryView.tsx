/*
 * Draws the stored turns of the open conversation as a list of closed entries, the latest on top,
 * with buttons that delete one turn or all of them. The turns, the waiting and the error come from
 * the shared `questions` state. Deleting goes through `clearHistory` and `deleteTurn`, which ask
 * for confirmation and change that state, and the list redraws from it.
 */
import "./HistoryView.css";
import { useState } from "react";
import type { AssistantTurn } from "../../contracts/ai/assistant";
import { useCore, usePreferences } from "../../core/context";
import { useFeatureState } from "../../core/feature-state";
import { useTranslate } from "../../language/useTranslate";
import { dateTimeFormat } from "../../lib/format";
import { Button } from "../../ui/Button";
import { Callout } from "../../ui/Callout";
import { Disclosure } from "../../ui/Disclosure";
import { EmptyState } from "../../ui/EmptyState";
import { IconButton } from "../../ui/IconButton";
import { Loading } from "../../ui/Loading";
import { AnsweredQuestion } from "./AnsweredQuestion";
import { clearHistory, deleteTurn } from "./history";
import { isHistoryAwaited, questions } from "./question-state";

/** All that the person has asked about the open conversation, the latest first. */
export function HistoryView() {
  const t = useTranslate();
  const core = useCore();
  // `joinTurns` leaves these oldest first. The list is turned round with `toReversed`, which
  // copies: reversing in place would also change the order for the view of today's questions,
  // which reads the same array.
  const turns = useFeatureState(questions, (state) => state.turns);
  const loading = useFeatureState(questions, isHistoryAwaited);
  // An error can stand above turns that are already known. It also keeps the empty state away, so
  // that a failed load with no turns does not read as if nothing had been saved.
  const error = useFeatureState(questions, (state) => state.error);
  return (
    <div className="ai-assistant-history">
      <header className="ai-history-header">
        <div>
          <h3>{t("대화 기록")}</h3>
          <p>{t("이전 날짜의 대화와 답변은 여기에서 확인합니다.")}</p>
        </div>
        {turns.length > 0 && (
          <Button small kind="quiet" icon="trash" onClick={() => void clearHistory(core)}>
            {t("전체 삭제")}
          </Button>
        )}
      </header>
      {error && <Callout kind="danger">{error}</Callout>}
      {loading && <Loading text={t("AI 대화 기록을 불러오는 중…")} shape="cards" />}
      {!loading && turns.length === 0 && !error && (
        <EmptyState icon="clock" title={t("저장된 질문이 아직 없습니다.")} />
      )}
      <ul className="ai-history-list">
        {turns.toReversed().map((turn) => (
          <li key={turn.id} className="ai-history-entry">
            <PastQuestion turn={turn} />
          </li>
        ))}
      </ul>
    </div>
  );
}

/**
 * One entry of the history. Each holds its own open state, so several can stand open at once, and
 * the turn's id as key keeps that state with its turn when others are deleted. The delete button
 * stands beside the disclosure, not in it, so an entry need not be opened first.
 */
function PastQuestion({ turn }: { turn: AssistantTurn }) {
  const t = useTranslate();
  const core = useCore();
  const preferences = usePreferences();
  const [isOpen, setOpen] = useState(false);
  const { id, question, askedAt } = turn;
  // Serves twice: alone as the button's title, and before the question in its label, so that the
  // delete buttons of different questions can be told apart by ear.
  const title = t("기록 삭제");
  return (
    <>
      <Disclosure
        isOpen={isOpen}
        onToggle={setOpen}
        summary={
          <span className="ai-history-summary">
            <span className="ai-history-question">{question}</span>
            <time dateTime={askedAt}>
              {dateTimeFormat("written-date-time", preferences).format(Date.parse(askedAt))}
            </time>
          </span>
        }
      >
        <AnsweredQuestion turn={turn} />
      </Disclosure>
      <IconButton
        icon="trash"
        label={`${title}: ${question}`}
        title={title}
        onClick={() => void deleteTurn(core, id)}
      />
    </>
  );
}
