/*
 * Lists the first winners of the conversation in a section that starts folded. Entries come from
 * the quiz's feature state in the order they have there; nothing is sorted here. The number in the
 * summary counts all entries, so with 8 of them it says 8 while the list shows 5.
 */
import "./QuizLeaderboard.css";
import { useState } from "react";
import { useFeatureState } from "../../core/feature-state";
import { countOf } from "../../language/count-of";
import { useTranslate } from "../../language/useTranslate";
import { Disclosure } from "../../ui/Disclosure";
import { Icon } from "../../ui/Icon";
import { drawingQuiz } from "./drawing-quiz";
import { formatMinutesSeconds } from "./quiz-time";

const shownEntries = 5;

/** Who has won the most quizzes in this conversation. */
export function QuizLeaderboard() {
  const t = useTranslate();
  const leaderboard = useFeatureState(drawingQuiz, (state) => state.leaderboard);
  const [isOpen, setOpen] = useState(false);
  // An empty board leaves no trace, not even the summary; the hooks above have run by then, as
  // they must.
  if (leaderboard.length === 0) return null;
  return (
    <Disclosure
      className="drawing-quiz-leaderboard"
      isOpen={isOpen}
      onToggle={setOpen}
      summary={
        <>
          <Icon name="star" size={16} />
          {t("이 대화의 리더보드")}
          <span>{leaderboard.length}</span>
        </>
      }
    >
      <ol>
        {leaderboard.slice(0, shownEntries).map(({ user, wins, averageSolveMs }) => {
          const time = formatMinutesSeconds(averageSolveMs);
          return (
            <li key={user.id}>
              <strong>{user.displayName}</strong>
              <span>{t(`${wins}승 · 평균 ${time}`, `${countOf(wins, "win")} · avg ${time}`)}</span>
            </li>
          );
        })}
      </ol>
    </Disclosure>
  );
}
