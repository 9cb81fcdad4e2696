/*
 * Table tests for the rules that span several fields in poll creation, drawing canvases and mini
 * games. Small builders produce valid bodies of a chosen size, and each row changes what its rule
 * looks at. Rows tend to come in pairs on both sides of a limit, so that moving the limit by one
 * makes one of them fail.
 */
import { expect, test } from "vitest";
import type * as z from "zod/mini";
import { DrawingQuizCanvas } from "./drawing-quiz";
import { MiniGameRequest } from "./mini-games";
import { PollCreateRequest } from "./polls";
import { verdict } from "./verdict";

/**
 * Three options, which sets the boundary for the multiple choice rows: three selections pass and
 * four fail. It leaves out kind and selection count to exercise their defaults.
 */
const poll = { question: "Lunch?", options: ["Soup", "Rice", "Bread"] };

/**
 * The total is strokes times points: 25 × 400 = 10,000 is accepted and 300 × 34 = 10,200 is
 * refused, which shows that the limit applies to the whole canvas.
 */
function canvas(strokeCount: number, pointCount: number) {
  const points = Array(pointCount).fill({ x: 0.5, y: 1 });
  // `fill` puts the same stroke object in each place, so all strokes share the id "s" and the
  // accepted row also relies on repeated ids being allowed.
  return { strokes: Array(strokeCount).fill({ id: "s", color: "#A1b2C3", width: 2, points }) };
}

/**
 * Makes distinct ids, `user-0`, `user-1` and so on. `counts` is left empty where the default
 * number of winners or teams is to be tested.
 */
function game(kind: string, participantCount: number, counts = {}) {
  const participantUserIds = Array.from({ length: participantCount }, (_, index) => `user-${index}`);
  return { kind, participantUserIds, ...counts };
}

test.each<[string, z.ZodMiniType, unknown, string]>([
  ["a poll with defaults", PollCreateRequest, poll, "accepted"],
  [
    "options that differ in letter case",
    PollCreateRequest,
    { ...poll, options: ["Soup", " soup "] },
    "options: Options must be unique",
  ],
  [
    "two selections of a single choice",
    PollCreateRequest,
    { ...poll, maxSelections: 2 },
    "maxSelections: Single choice polls allow one selection",
  ],
  [
    "as many selections as options",
    PollCreateRequest,
    { ...poll, kind: "multiple", maxSelections: 3 },
    "accepted",
  ],
  [
    "more selections than options",
    PollCreateRequest,
    { ...poll, kind: "multiple", maxSelections: 4 },
    "maxSelections: Maximum selections cannot exceed option count",
  ],
  ["a canvas of 10,000 points", DrawingQuizCanvas, canvas(25, 400), "accepted"],
  ["a canvas of 10,200 points", DrawingQuizCanvas, canvas(300, 34), "Drawing canvas is too large"],
  ["a fortune cookie for nobody", MiniGameRequest, { kind: "fortune_cookie" }, "accepted"],
  [
    "a draw without people",
    MiniGameRequest,
    game("order_picker", 1),
    "participantUserIds: At least two participants are required",
  ],
  ["a wheel with one winner of two", MiniGameRequest, game("wheel", 2), "accepted"],
  [
    "a wheel that everybody wins",
    MiniGameRequest,
    game("wheel", 2, { winnerCount: 2 }),
    "winnerCount: Winner count must be smaller than participant count",
  ],
  ["teams of one", MiniGameRequest, game("team_split", 3, { teamCount: 3 }), "accepted"],
  [
    "an empty team",
    MiniGameRequest,
    game("team_split", 3, { teamCount: 4 }),
    "teamCount: Team count cannot exceed participant count",
  ],
])("%s", (_name, record, body, expected) => {
  // `toContain` matches a fragment, so a row still passes when the verdict lists further issues
  // besides the expected one.
  expect(verdict(record, body)).toContain(expected);
});
