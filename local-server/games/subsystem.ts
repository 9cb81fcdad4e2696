import { DrawingQuizState } from "../../src/contracts/drawing-quiz";
import { route } from "../core/route";
import type { Subsystem } from "../core/subsystem";
import { commandsIn } from "../slash-commands/commands";

/** The mini-games. Nobody can start one here yet, so none ever runs. */
export const games: Subsystem = {
  routes: [
    route("GET", "/conversations/:conversationId/drawing-quiz", (call) =>
      call.answer(DrawingQuizState, { game: null, leaderboard: [] }),
    ),
  ],
  start(company) {
    const commands = commandsIn(company);
    for (const trigger of ["game", "미니게임"]) {
      commands.set(trigger, { title: "미니게임 열기", run: () => ({ openMiniGames: true }) });
    }
    commands.set("quiz", { title: "그림 퀴즈 열기", run: () => ({ openDrawingQuiz: true }) });
  },
};
