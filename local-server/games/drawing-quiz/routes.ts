/*
 * Turns requests about one conversation's drawing quiz into calls on the quiz rules and answers
 * with what the caller sees afterwards. Handlers that change something do so before they look at
 * the quiz again, so the answer already holds the change. Nothing is caught here: a refusal thrown
 * by the rules leaves the handler before any answer is made.
 */
import {
  DrawingQuizCanvas,
  DrawingQuizGuess,
  DrawingQuizGuessResult,
  DrawingQuizStart,
  DrawingQuizState,
} from "../../../src/contracts/drawing-quiz";
import { placeOf } from "../../conversation/conversation";
import { type Call, type Route, route } from "../../core/route";
import { cancelQuiz, drawInQuiz, guessInQuiz, lookAtQuiz, startQuiz } from "./quiz";

/**
 * The look is taken for the calling user because the state differs between people: a guesser gets
 * null in place of the word while the quiz is active.
 */
function answerQuiz(call: Call<"conversationId">): Response {
  const { conversation } = placeOf(call);
  return call.answer(DrawingQuizState, lookAtQuiz(call.company, conversation, call.user));
}

export const drawingQuizRoutes: readonly Route[] = [
  route("GET", "/conversations/:conversationId/drawing-quiz", answerQuiz),
  route("POST", "/conversations/:conversationId/drawing-quiz", async (call) => {
    const { conversation } = placeOf(call);
    startQuiz(call.company, conversation, call.user, await call.body(DrawingQuizStart));
    return answerQuiz(call);
  }),
  route("PUT", "/conversations/:conversationId/drawing-quiz/:quizId/canvas", async (call) => {
    const { strokes } = await call.body(DrawingQuizCanvas);
    drawInQuiz(call.company, placeOf(call).conversation, call.param("quizId"), call.user, strokes);
    return answerQuiz(call);
  }),
  route("POST", "/conversations/:conversationId/drawing-quiz/:quizId/guess", async (call) => {
    const { company, user } = call;
    const { conversation } = placeOf(call);
    const { answer } = await call.body(DrawingQuizGuess);
    const correct = guessInQuiz(company, conversation, call.param("quizId"), user, answer);
    // Looks only after the guess was judged, so a right guess is answered with the solved quiz.
    return call.answer(DrawingQuizGuessResult, { ...lookAtQuiz(company, conversation, user), correct });
  }),
  route("POST", "/conversations/:conversationId/drawing-quiz/:quizId/cancel", (call) => {
    cancelQuiz(call.company, placeOf(call).conversation, call.param("quizId"), call.user);
    return answerQuiz(call);
  }),
];
