/*
 * Shows the presenter, the phase and a clock for the status it is given, and speaks the phase
 * aloud when it changes. All times are differences to the now of the parent, so the clock moves
 * only when the parent renders again.
 */
import "./QuizHeader.css";
import { useEffect } from "react";
import type { DrawingQuiz, DrawingQuizStatus } from "../../contracts/drawing-quiz";
import { useCore } from "../../core/context";
import { useTranslate } from "../../language/useTranslate";
import { Icon } from "../../ui/Icon";
import { formatMinutesSeconds } from "./quiz-time";

interface QuizHeaderProps {
  game: DrawingQuiz;
  /** The status to show. */
  status: DrawingQuizStatus;
  now: number;
}

/** Who draws, and how much time is left. */
export function QuizHeader({ game, status, now }: QuizHeaderProps) {
  const core = useCore();
  const t = useTranslate();
  // Never below 0, so a deadline that has just passed does not show as negative time.
  const left = (time: string) => Math.max(0, Date.parse(time) - now);

  function describePresenter(): string {
    const { displayName } = game.presenter;
    if (status === "countdown") return t(`${displayName} · 곧 시작`, `${displayName} · Starting soon`);
    if (status === "active") return t(`${displayName} · 진행 중`, `${displayName} · Live`);
    return t(`${displayName} · 종료`, `${displayName} · Finished`);
  }

  function describeTime(): string {
    if (status === "countdown") {
      // Rounded up as in DrawingQuizCard, so header and cover show the same number: 4100 ms give
      // 5.
      const seconds = Math.ceil(left(game.startsAt) / 1000);
      return t(`${seconds}초 후 시작`, `${seconds}s`);
    }
    const time = formatMinutesSeconds(left(game.endsAt));
    // Until someone has joined, the time to the end is marked as waiting for participants.
    return game.participantJoinedAt === null ? `${t("참가 대기")} ${time}` : time;
  }

  const title = t("실시간 그림 퀴즈");
  const presenter = describePresenter();
  const isLive = status === "countdown" || status === "active";
  // The clock is no news, and the result speaks for itself.
  useEffect(() => {
    // The time is left out of the text and the dependencies, or each tick would be spoken.
    if (isLive) core.speak(`${title}: ${presenter}`);
  }, [core, isLive, title, presenter]);

  return (
    <header className="drawing-quiz-header">
      <span className="drawing-quiz-mark">
        <Icon name="pencil" />
      </span>
      <div>
        <h3>{title}</h3>
        <p>{presenter}</p>
      </div>
      {isLive && (
        <span className="drawing-quiz-time" role="timer">
          {describeTime()}
        </span>
      )}
    </header>
  );
}
