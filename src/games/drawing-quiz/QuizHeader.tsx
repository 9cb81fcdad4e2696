import "./QuizHeader.css";
import type { DrawingQuiz, DrawingQuizStatus } from "../../contracts/drawing-quiz";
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
  const t = useTranslate();
  const left = (time: string) => Math.max(0, Date.parse(time) - now);

  function describePresenter(): string {
    const { displayName } = game.presenter;
    if (status === "countdown") return t(`${displayName} · 곧 시작`, `${displayName} · Starting soon`);
    if (status === "active") return t(`${displayName} · 진행 중`, `${displayName} · Live`);
    return t(`${displayName} · 종료`, `${displayName} · Finished`);
  }

  function describeTime(): string {
    if (status === "countdown") {
      const seconds = Math.ceil(left(game.startsAt) / 1000);
      return t(`${seconds}초 후 시작`, `${seconds}s`);
    }
    const time = formatMinutesSeconds(left(game.endsAt));
    return game.participantJoinedAt === null ? `${t("참가 대기")} ${time}` : time;
  }

  return (
    <header className="drawing-quiz-header">
      <span className="drawing-quiz-mark">
        <Icon name="pencil" />
      </span>
      <div>
        <h3>{t("실시간 그림 퀴즈")}</h3>
        <p>{describePresenter()}</p>
      </div>
      {(status === "countdown" || status === "active") && (
        <span className="drawing-quiz-time" role="timer">
          {describeTime()}
        </span>
      )}
    </header>
  );
}
