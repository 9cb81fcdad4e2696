import { DrawingQuizState } from "../../src/contracts/drawing-quiz";
import { route } from "../core/route";
import type { Subsystem } from "../core/subsystem";

/** The mini-games. Nobody can start one here yet, so none ever runs. */
export const games: Subsystem = {
  routes: [
    route("GET", "/conversations/:conversationId/drawing-quiz", (call) =>
      call.answer(DrawingQuizState, { game: null, leaderboard: [] }),
    ),
  ],
};
