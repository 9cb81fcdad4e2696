/*
 * Ties the drawing quiz, the game hub and the result card to the core. Starting puts the result
 * card into shared state and sets the quiz clock going; from then on events, conversation changes
 * and answered commands drive the quiz.
 */
import type { FeaturePart } from "../core/feature";
import { closeDialog, openDialog } from "../core/navigation/dialogs";
import { lazyScreen } from "../lib/lazy";
import { DrawingQuiz } from "./drawing-quiz/DrawingQuiz";
import {
  askForDrawingQuiz,
  hearOfDrawingQuiz,
  leaveDrawingQuiz,
  loadDrawingQuiz,
  startQuizClock,
} from "./drawing-quiz/drawing-quiz";
import { GameResult } from "./results/GameResult";
import { resultState } from "./results/MiniGameResultMessage";

const MiniGameHub = lazyScreen(
  () => import("./mini-games/MiniGameHub"),
  (module) => module.MiniGameHub,
);

export const later: FeaturePart = {
  start(core) {
    resultState.patch(core, { GameResult });
    // The clock's stop function is handed back, as it ends both the watching and the pending
    // timer.
    return startQuizClock(core);
  },
  events: { "drawing.quiz.changed": hearOfDrawingQuiz },
  on: {
    conversationLeft(core) {
      closeDialog(core, MiniGameHub);
      leaveDrawingQuiz(core);
    },
    conversationOpened: loadDrawingQuiz,
    commandAnswered(core, { openMiniGames, openDrawingQuiz }, { conversationId }) {
      if (openMiniGames) openDialog(core, MiniGameHub, { conversationId });
      // Unlike the hub, the quiz takes no id from the command and uses whichever conversation is
      // open.
      if (openDrawingQuiz) askForDrawingQuiz(core);
    },
  },
  places: { conversationEnd: DrawingQuiz },
};
