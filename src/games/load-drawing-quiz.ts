import { getDrawingQuiz } from "../api/drawing-quiz";
import type { Core } from "../core/core";
import { getOpenConversation } from "../core/navigation/view";

/** Loads the drawing quiz of the open conversation with its leaderboard; after a failure the known one stays. */
export async function loadDrawingQuiz(core: Core): Promise<void> {
  const conversation = getOpenConversation(core.state.view);
  if (conversation === undefined) return;
  const guard = core.guards.latest("drawing quiz", "opening");
  const before = core.state.conversation.drawingQuiz.game;
  try {
    const { game, leaderboard } = await getDrawingQuiz(conversation.id, guard.signal);
    guard.apply(() =>
      core.patch("conversation", ({ drawingQuiz: { game: now } }) => ({
        // What an event has told since is newer.
        drawingQuiz: { game: now === before ? game : now, leaderboard },
      })),
    );
  } catch {
    // Every stroke and guess brings the game itself.
  }
}

/** Opens the way into a new quiz, which its own card shows. */
export function startDrawingQuiz(core: Core): void {
  core.patch("conversation", ({ drawingQuizStarts }) => ({ drawingQuizStarts: drawingQuizStarts + 1 }));
}
