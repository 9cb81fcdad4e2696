/*
 * Runs a drawing quiz inside a conversation. Reading and starting need only the conversation's id;
 * guessing, drawing and cancelling also need the id of the game, so they concern that one round.
 * Apart from a guess, the calls answer with the whole quiz state.
 */
import {
  DrawingQuizGuessResult,
  type DrawingQuizStart,
  DrawingQuizState,
  type DrawingStroke,
} from "../contracts/drawing-quiz";
import { get, post, put, url } from "./request";

export const getDrawingQuiz = (conversationId: string, signal?: AbortSignal) =>
  get(DrawingQuizState, url`/api/v1/conversations/${conversationId}/drawing-quiz`, { signal });

/** Starts a quiz in which the others guess `answer`. */
export const startDrawingQuiz = (conversationId: string, quiz: DrawingQuizStart) =>
  post(DrawingQuizState, url`/api/v1/conversations/${conversationId}/drawing-quiz`, quiz);

/**
 * Answers with a `DrawingQuizGuessResult` instead of the quiz state, so a caller must not put it
 * in the state's place.
 */
export const submitDrawingQuizGuess = (conversationId: string, gameId: string, answer: string) =>
  post(DrawingQuizGuessResult, url`/api/v1/conversations/${conversationId}/drawing-quiz/${gameId}/guess`, {
    answer,
  });

/** Replaces the whole canvas. */
export const updateDrawingQuizCanvas = (
  conversationId: string,
  gameId: string,
  strokes: readonly DrawingStroke[],
) =>
  put(DrawingQuizState, url`/api/v1/conversations/${conversationId}/drawing-quiz/${gameId}/canvas`, {
    strokes,
  });

export const cancelDrawingQuiz = (conversationId: string, gameId: string) =>
  post(DrawingQuizState, url`/api/v1/conversations/${conversationId}/drawing-quiz/${gameId}/cancel`);
