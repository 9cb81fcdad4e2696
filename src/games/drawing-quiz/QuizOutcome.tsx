/*
 * Puts the end of a quiz into one sentence, with the answer below it if the quiz carries one, and
 * has the same words spoken.
 */
import "./QuizOutcome.css";
import { useEffect } from "react";
import type { DrawingQuiz } from "../../contracts/drawing-quiz";
import { useCore } from "../../core/context";
import { useTranslate } from "../../language/useTranslate";
import { Icon } from "../../ui/Icon";

/** How a quiz ended, and what it was that everybody looked at. */
export function QuizOutcome({ game }: { game: DrawingQuiz }) {
  const core = useCore();
  const t = useTranslate();
  const { status, winner, cancelReason, answer } = game;

  function describeEnd(): string {
    if (status === "solved" && winner) {
      return t(`${winner.displayName}님이 맞혔습니다.`, `${winner.displayName} won.`);
    }
    if (status !== "cancelled") return t("제한 시간이 끝났습니다.");
    return cancelReason === "no_participant"
      ? t("5분 동안 참가자가 없어 자동 종료되었습니다.")
      : t("출제자가 퀴즈를 종료했습니다.");
  }

  const end = describeEnd();
  // An answer that is null or empty stays falsy here, so neither the small line nor the speech
  // gets a label with nothing behind it.
  const solution = answer && `${t("정답")}: ${answer}`;
  // React compares the two texts by value, so a new game object that ends in the same words is not
  // spoken again; a change of language is.
  useEffect(() => core.speak([end, solution].filter(Boolean).join(" ")), [core, end, solution]);

  return (
    <div className={`drawing-quiz-outcome ${status}`}>
      <Icon name={status === "solved" ? "check" : "clock"} />
      <p>
        {end}
        {solution && <small>{solution}</small>}
      </p>
    </div>
  );
}
