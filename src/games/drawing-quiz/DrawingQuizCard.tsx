/*
 * Puts the quiz together from its parts and decides who sees which. The clock and the game give a
 * status, and that status with the question of who presents selects the canvas, the guess form and
 * the button for ending. Guessing and ending are offered only while the status is active, so the
 * presenter cannot end the quiz from here during the countdown. Once the game is no longer live,
 * the outcome is shown and the presenter gets the plain canvas too.
 */
import "./DrawingQuizCard.css";
import type { DrawingQuiz } from "../../contracts/drawing-quiz";
import { useCore } from "../../core/context";
import { useFeatureState } from "../../core/feature-state";
import { useTranslate } from "../../language/useTranslate";
import { Button } from "../../ui/Button";
import { Callout } from "../../ui/Callout";
import { Icon } from "../../ui/Icon";
import { drawingQuiz, endDrawingQuiz, isLive } from "./drawing-quiz";
import { GuessForm } from "./GuessForm";
import { PresenterCanvas } from "./PresenterCanvas";
import { QuizCanvas } from "./QuizCanvas";
import { QuizHeader } from "./QuizHeader";
import { QuizLeaderboard } from "./QuizLeaderboard";
import { QuizOutcome } from "./QuizOutcome";
import { getDrawingQuizStatus } from "./quiz-time";
import { useNow } from "./useNow";

/** A drawing quiz that runs or has just ended: one draws, the others guess. */
export function DrawingQuizCard({ game }: { game: DrawingQuiz }) {
  const core = useCore();
  const t = useTranslate();
  const error = useFeatureState(drawingQuiz, (state) => state.error);
  const now = useNow(isLive(game));
  // Derived anew from the clock on each render, while isLive looks at the game alone.
  const status = getDrawingQuizStatus(game, now);
  const isPresenter = core.isMe(game.presenter);
  // Rounded up, so 9200 ms show as 10 and the last millisecond still as 1. In any status but the
  // countdown it is 0, which uncovers the canvas.
  const secondsToStart = status === "countdown" ? Math.ceil((Date.parse(game.startsAt) - now) / 1000) : 0;

  return (
    <section className={`drawing-quiz-card ${status}`} aria-label={t("그림 퀴즈")}>
      <QuizHeader game={game} status={status} now={now} />
      {game.hint && (
        <p className="drawing-quiz-hint">
          <Icon name="info" size={16} />
          <span>
            {t("힌트")}: {game.hint}
          </span>
        </p>
      )}
      {isPresenter && isLive(game) ? (
        <PresenterCanvas game={game} secondsToStart={secondsToStart} />
      ) : (
        <QuizCanvas strokes={game.strokes} secondsToStart={secondsToStart} />
      )}
      {!isPresenter && status === "active" && <GuessForm game={game} />}
      {!isLive(game) && <QuizOutcome game={game} />}
      <QuizLeaderboard />
      {isPresenter && status === "active" && (
        <Button
          small
          kind="danger"
          className="drawing-quiz-end"
          onClick={() => void endDrawingQuiz(core, game)}
        >
          {t("퀴즈 종료")}
        </Button>
      )}
      {error && <Callout kind="danger">{t(error)}</Callout>}
    </section>
  );
}
