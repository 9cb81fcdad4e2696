import * as z from "zod";
import { DateTime, IdString } from "./fields";
import { UserIdentity } from "./people";

/** A place on the canvas, relative to its width and height. */
export const DrawingPoint = z.object({ x: z.number().min(0).max(1), y: z.number().min(0).max(1) });
export type DrawingPoint = z.infer<typeof DrawingPoint>;

export const DrawingStroke = z.object({
  id: IdString,
  color: z.string().regex(/^#[0-9a-f]{6}$/i),
  width: z.number().min(1).max(24),
  points: z.array(DrawingPoint).min(1).max(400),
});
export type DrawingStroke = z.infer<typeof DrawingStroke>;

export const DrawingQuizStatus = z.enum(["countdown", "active", "solved", "expired", "cancelled"]);
export type DrawingQuizStatus = z.infer<typeof DrawingQuizStatus>;

export const QuizPlayer = UserIdentity;
export type QuizPlayer = UserIdentity;

export const QuizLeaderboardEntry = z.object({
  user: QuizPlayer,
  wins: z.int().min(0),
  averageSolveMs: z.int().min(0),
});
export type QuizLeaderboardEntry = z.infer<typeof QuizLeaderboardEntry>;

/** `answer` is null while the server keeps the word from this person. */
export const DrawingQuiz = z.object({
  id: IdString,
  channelId: IdString,
  presenter: QuizPlayer,
  hint: z.string().max(120),
  status: DrawingQuizStatus,
  answer: z.string().min(1).max(80).nullable(),
  startsAt: DateTime,
  endsAt: DateTime,
  participantJoinedAt: DateTime.nullable(),
  cancelReason: z.enum(["presenter", "no_participant"]).nullable(),
  winner: QuizPlayer.nullable(),
  solvedAt: DateTime.nullable(),
  finishedAt: DateTime.nullable(),
  strokes: z.array(DrawingStroke).max(300),
  createdAt: DateTime,
});
export type DrawingQuiz = z.infer<typeof DrawingQuiz>;

export const DrawingQuizState = z.object({
  game: DrawingQuiz.nullable(),
  leaderboard: z.array(QuizLeaderboardEntry).max(10),
});
export type DrawingQuizState = z.infer<typeof DrawingQuizState>;

/** The quiz after a guess, and whether the guess was right; an answer that does not say so means no. */
export const DrawingQuizGuessResult = DrawingQuizState.extend({
  correct: z.unknown().optional().transform(Boolean),
});
export type DrawingQuizGuessResult = z.infer<typeof DrawingQuizGuessResult>;

const SecretWord = z.string().trim().min(1).max(80);

export const DrawingQuizStart = z.object({
  answer: SecretWord,
  hint: z.string().trim().max(120).default(""),
});
export type DrawingQuizStart = z.infer<typeof DrawingQuizStart>;

export const DrawingQuizGuess = z.object({ answer: SecretWord });
export type DrawingQuizGuess = z.infer<typeof DrawingQuizGuess>;

/** Replaces the whole canvas. */
export const DrawingQuizCanvas = z
  .object({ strokes: z.array(DrawingStroke).max(300) })
  .refine(
    ({ strokes }) => strokes.reduce((total, stroke) => total + stroke.points.length, 0) <= 10_000,
    "Drawing canvas is too large",
  );
export type DrawingQuizCanvas = z.infer<typeof DrawingQuizCanvas>;
