/*
 * Describes a drawing quiz: one person draws, others guess the word, and a leaderboard counts
 * wins. Points make up strokes, and strokes make up both the running game and the canvas that
 * replaces the drawing. Start and guess share one rule for the word, and the result of a guess is
 * the whole quiz state with a verdict added. Sizes are limited at each level, and the canvas also
 * limits its points in total.
 */
import * as z from "zod/mini";
import { Count, checked, DateTime, IdString, list, oneOf, text, trimmedText } from "./fields";
import { UserIdentity } from "./people";

/** A place on the canvas, relative to its width and height. */
export const DrawingPoint = z.object({
  x: checked(z.number(), z.minimum(0), z.maximum(1)),
  y: checked(z.number(), z.minimum(0), z.maximum(1)),
});
export type DrawingPoint = z.infer<typeof DrawingPoint>;

/**
 * The limits for strokes and for points in one stroke would together allow 300 × 400 = 120,000
 * points, so `DrawingQuizCanvas` checks the lower total by itself.
 */
export const maxStrokes = 300;
export const maxStrokePoints = 400;
/** Of all strokes together. */
export const maxCanvasPoints = 10_000;

/**
 * One point is enough, so a single tap can be a stroke; an empty one is refused. The width is an
 * absolute number from 1 to 24, unlike the points, which are fractions of the canvas. The colour
 * needs all six digits: "#ff0000" passes, "#f00" does not.
 */
export const DrawingStroke = z.object({
  id: IdString,
  color: checked(z.string(), z.regex(/^#[0-9a-f]{6}$/i)),
  width: checked(z.number(), z.minimum(1), z.maximum(24)),
  points: list(DrawingPoint, 1, maxStrokePoints),
});
export type DrawingStroke = z.infer<typeof DrawingStroke>;

export const DrawingQuizStatus = oneOf(["countdown", "active", "solved", "expired", "cancelled"]);
export type DrawingQuizStatus = z.infer<typeof DrawingQuizStatus>;

/**
 * Another name for the same schema object, so a change to `UserIdentity` reaches the presenter,
 * the winner and the leaderboard at once.
 */
export const QuizPlayer = UserIdentity;
export type QuizPlayer = UserIdentity;

export const QuizLeaderboardEntry = z.object({
  user: QuizPlayer,
  wins: Count,
  averageSolveMs: Count,
});
export type QuizLeaderboardEntry = z.infer<typeof QuizLeaderboardEntry>;

export const maxQuizWordLength = 80;
export const maxQuizHintLength = 120;

/** `answer` is null while the server keeps the word from this person. */
export const DrawingQuiz = z.object({
  id: IdString,
  channelId: IdString,
  presenter: QuizPlayer,
  hint: text(0, maxQuizHintLength),
  status: DrawingQuizStatus,
  answer: z.nullable(text(1, maxQuizWordLength)),
  startsAt: DateTime,
  endsAt: DateTime,
  participantJoinedAt: z.nullable(DateTime),
  cancelReason: z.nullable(oneOf(["presenter", "no_participant"])),
  winner: z.nullable(QuizPlayer),
  solvedAt: z.nullable(DateTime),
  finishedAt: z.nullable(DateTime),
  strokes: list(DrawingStroke, 0, maxStrokes),
  createdAt: DateTime,
});
export type DrawingQuiz = z.infer<typeof DrawingQuiz>;

/**
 * `game` is null when there is no quiz to show; the leaderboard is still required then, though it
 * may be empty.
 */
export const DrawingQuizState = z.object({
  game: z.nullable(DrawingQuiz),
  leaderboard: list(QuizLeaderboardEntry, 0, 10),
});
export type DrawingQuizState = z.infer<typeof DrawingQuizState>;

/** The quiz after a guess, and whether the guess was right; an answer that does not say so means no. */
export const DrawingQuizGuessResult = z.extend(DrawingQuizState, {
  correct: z.pipe(z.optional(z.unknown()), z.transform(Boolean)),
});
export type DrawingQuizGuessResult = z.infer<typeof DrawingQuizGuessResult>;

/**
 * The white space goes before the length is checked, so a word of spaces alone is refused and "
 * cat " counts as three characters. Upper and lower case are left as typed.
 */
const SecretWord = trimmedText(1, maxQuizWordLength);

/**
 * A missing hint becomes "", and so does one of spaces alone, so whoever reads the parsed value
 * needs no check for undefined.
 */
export const DrawingQuizStart = z.object({
  answer: SecretWord,
  hint: z._default(trimmedText(0, maxQuizHintLength), ""),
});
export type DrawingQuizStart = z.infer<typeof DrawingQuizStart>;

export const DrawingQuizGuess = z.object({ answer: SecretWord });
export type DrawingQuizGuess = z.infer<typeof DrawingQuizGuess>;

/** Replaces the whole canvas. */
export const DrawingQuizCanvas = checked(
  z.object({ strokes: list(DrawingStroke, 0, maxStrokes) }),
  z.refine(
    ({ strokes }) => strokes.reduce((total, stroke) => total + stroke.points.length, 0) <= maxCanvasPoints,
    "Drawing canvas is too large",
  ),
);
export type DrawingQuizCanvas = z.infer<typeof DrawingQuizCanvas>;
