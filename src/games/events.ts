import type { RealtimeEventOf } from "../contracts/realtime";
import type { Core } from "../core/core";
import { loadDrawingQuiz } from "./load-drawing-quiz";

const finished: readonly string[] = ["solved", "expired", "cancelled"];

/** Shows the drawing quiz as it goes on; its end also changes the leaderboard. */
export function receiveDrawingQuiz(core: Core, { game }: RealtimeEventOf<"drawing.quiz.changed">): void {
  core.patch("conversation", ({ drawingQuiz }) => ({ drawingQuiz: { ...drawingQuiz, game } }));
  if (game !== null && finished.includes(game.status)) void loadDrawingQuiz(core);
}

/** The battle's own dialog fetches what has changed. */
export function countTankBattleChange(core: Core): void {
  core.patch("conversation", ({ tankBattleRevision }) => ({ tankBattleRevision: tankBattleRevision + 1 }));
}
