import { useFeatureState } from "../../core/feature-state";
import { lazyScreen } from "../../lib/lazy";
import { drawingQuiz } from "./drawing-quiz";

const DrawingQuizCard = lazyScreen(
  () => import("./DrawingQuizCard"),
  (module) => module.DrawingQuizCard,
);

/** The quiz of the open conversation, while there is one. */
export function DrawingQuiz() {
  const game = useFeatureState(drawingQuiz, (state) => state.game);
  return game && <DrawingQuizCard key={game.id} game={game} />;
}
