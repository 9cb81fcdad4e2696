/*
 * Joins the mini-games and the drawing quiz into one subsystem with their routes, seed and deeds.
 * Starting it registers the slash commands and lets colleagues guess in quizzes.
 */
import type { Subsystem } from "../core/subsystem";
import { commandsIn } from "../slash-commands/commands";
import { letColleaguesGuess } from "./drawing-quiz/colleagues";
import { quizDeeds } from "./drawing-quiz/deeds";
import { drawingQuizRoutes } from "./drawing-quiz/routes";
import { seedQuizWinners } from "./drawing-quiz/seed";
import { miniGameRoutes } from "./mini-games/routes";

/** Games for a break: lots that are drawn at once, and the drawing quiz. */
export const games: Subsystem = {
  routes: [...miniGameRoutes, ...drawingQuizRoutes],
  seed: seedQuizWinners,
  start(company) {
    const commands = commandsIn(company);
    for (const trigger of ["game", "미니게임"]) {
      // Running the command starts no game; it only returns a flag for opening one. The game
      // itself begins with a request to the routes.
      commands.set(trigger, { title: "미니게임 열기", run: () => ({ openMiniGames: true }) });
    }
    for (const trigger of ["quiz", "그림퀴즈"]) {
      commands.set(trigger, { title: "그림 퀴즈 열기", run: () => ({ openDrawingQuiz: true }) });
    }
    letColleaguesGuess(company);
  },
  deeds: quizDeeds,
};
