/*
 * Sends the requests of a conversation's polls, mini-games and drawing quiz. A function pairs a
 * contract for the answer with a path built by the `url` tag, and passes both to the shared
 * request helpers. Nothing is kept here between calls, so the caller carries the poll or game id
 * over from an earlier answer.
 */
import {
  DrawingQuizGuessResult,
  type DrawingQuizStart,
  DrawingQuizState,
  type DrawingStroke,
  type MiniGameRequest,
  MiniGameResult,
  Poll,
  PollCreated,
  type PollCreateRequest,
  PollList,
} from "../contracts/activities";
import { get, post, put, url } from "./request";

// Polls

export const listPolls = async (conversationId: string, signal?: AbortSignal) =>
  (await get(PollList, url`/api/v1/conversations/${conversationId}/polls`, { signal })).polls;

/** Answers with the poll and the message that carries it. */
export const createPoll = (conversationId: string, poll: PollCreateRequest) =>
  post(PollCreated, url`/api/v1/conversations/${conversationId}/polls`, poll);

/** Replaces the person's earlier vote, if there is one. */
export const savePollVote = (conversationId: string, pollId: string, optionIds: readonly string[]) =>
  put(Poll, url`/api/v1/conversations/${conversationId}/polls/${pollId}/vote`, { optionIds });

/**
 * Sends no body, as the path alone names the poll. The answer has the same contract as a saved
 * vote, so one handler can take both.
 */
export const closePoll = (conversationId: string, pollId: string) =>
  post(Poll, url`/api/v1/conversations/${conversationId}/polls/${pollId}/close`);

// Mini-games

export const runMiniGame = (conversationId: string, game: MiniGameRequest) =>
  post(MiniGameResult, url`/api/v1/conversations/${conversationId}/mini-games`, game);

// The drawing quiz

export const getDrawingQuiz = (conversationId: string, signal?: AbortSignal) =>
  get(DrawingQuizState, url`/api/v1/conversations/${conversationId}/drawing-quiz`, { signal });

/** Starts a quiz in which the others guess `answer`. */
export const startDrawingQuiz = (conversationId: string, quiz: DrawingQuizStart) =>
  post(DrawingQuizState, url`/api/v1/conversations/${conversationId}/drawing-quiz`, quiz);

/**
 * Unlike starting, drawing and cancelling, a guess is answered with `DrawingQuizGuessResult` and
 * not with the quiz state, so the two can't be handled alike.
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

/**
 * Cancelling is a POST below the game's own path, and it answers with the quiz state, as starting
 * does.
 */
export const cancelDrawingQuiz = (conversationId: string, gameId: string) =>
  post(DrawingQuizState, url`/api/v1/conversations/${conversationId}/drawing-quiz/${gameId}/cancel`);
