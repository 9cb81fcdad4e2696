import type { DrawingQuiz, DrawingQuizStatus } from "../../contracts/drawing-quiz";

/** The status to show: a countdown that has run out is a running game, though the server has not said so yet. */
export function getDrawingQuizStatus(
  { status, startsAt }: Pick<DrawingQuiz, "status" | "startsAt">,
  now: number,
): DrawingQuizStatus {
  return status === "countdown" && now >= Date.parse(startsAt) ? "active" : status;
}

/** A duration as on a stop watch, such as 1:05. */
export function formatMinutesSeconds(milliseconds: number): string {
  const seconds = Math.max(0, Math.round(milliseconds / 1000));
  return `${Math.floor(seconds / 60)}:${String(seconds % 60).padStart(2, "0")}`;
}
