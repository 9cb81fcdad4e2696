/*
 * Runs one drawing quiz at a time in a conversation, from the countdown through drawing and
 * guessing to its end. The quiz is a single object in the conversation's table, changed in place
 * and then told to the members, without the answer for those who may not know it yet. Background
 * timers open the canvas and end the quiz; after waiting they look at the quiz again, because a
 * guess, a cancellation or hurryQuiz may have come first. Solve times outlast the quiz and make up
 * the leaderboard.
 */
import { randomUUID } from "node:crypto";
import type {
  DrawingQuiz,
  DrawingQuizStart,
  DrawingQuizState,
  DrawingStroke,
  QuizPlayer,
} from "../../../src/contracts/drawing-quiz";
import { accountsOf, type Conversation, tellMembers } from "../../conversation/conversation";
import { recordEvent } from "../../conversation/messages";
import type { Company, TeamUser } from "../../core/company";
import { forbidden, found, Refusal } from "../../core/errors";
import { ownState } from "../../core/own-state";
import { nameOf } from "../../people/people";

const countdownMs = 10_000;
/**
 * Runs from the opening of the canvas until somebody has to have guessed.
 */
const waitingMs = 5 * 60_000;
/**
 * Runs from the first guess, whether that was right or wrong.
 */
const guessingMs = 3 * 60_000;

/**
 * The contract allows a null answer for those who may not see it; the stored quiz has to know its
 * own.
 */
interface StoredQuiz extends Omit<DrawingQuiz, "answer"> {
  answer: string;
}

interface QuizTable {
  /**
   * A finished quiz stays here until the next one replaces it, so it can still be looked at.
   */
  quiz: StoredQuiz | null;
  /** How long each winner took, by user id. */
  solveTimes: Map<string, number[]>;
}

export const quizTableIn = ownState((_: Conversation): QuizTable => ({ quiz: null, solveTimes: new Map() }));

/**
 * The countdown counts as live too, since only endQuiz sets finishedAt.
 */
function isLive({ finishedAt }: StoredQuiz): boolean {
  return finishedAt === null;
}

/** The quiz as somebody may see it: only its presenter knows the answer before the end. */
function toQuiz(quiz: StoredQuiz, accountId: string | undefined): DrawingQuiz {
  const mayKnow = !isLive(quiz) || quiz.presenter.accountId === accountId;
  // A copy, so hiding the answer leaves the stored quiz intact.
  return { ...quiz, answer: mayKnow ? quiz.answer : null };
}

function toPlayer(company: Company, userId: string): QuizPlayer {
  return { id: userId, accountId: company.user(userId).accountId, displayName: nameOf(company, userId) };
}

function rankWinners(company: Company, { solveTimes }: QuizTable): DrawingQuizState["leaderboard"] {
  // A winner is entered together with a first time, so no average divides by zero. More wins come
  // first, and among equals the shorter average.
  return [...solveTimes]
    .map(([userId, times]) => ({
      user: toPlayer(company, userId),
      wins: times.length,
      averageSolveMs: Math.round(times.reduce((sum, time) => sum + time, 0) / times.length),
    }))
    .sort((one, other) => other.wins - one.wins || one.averageSolveMs - other.averageSolveMs)
    .slice(0, 10);
}

export function lookAtQuiz(company: Company, conversation: Conversation, viewer: TeamUser): DrawingQuizState {
  const table = quizTableIn(conversation);
  return {
    game: table.quiz && toQuiz(table.quiz, viewer.accountId),
    leaderboard: rankWinners(company, table),
  };
}

function tellOfQuiz(company: Company, conversation: Conversation, quiz: StoredQuiz): void {
  const { accountId: presenter } = quiz.presenter;
  // Two messages go out, because only the presenter's may carry the answer during the quiz.
  const [own, others] = [
    [presenter ?? ""],
    accountsOf(company, conversation).filter((id) => id !== presenter),
  ];
  const type = "drawing.quiz.changed";
  tellMembers(company, conversation, { type, game: toQuiz(quiz, presenter) }, own);
  tellMembers(company, conversation, { type, game: toQuiz(quiz, undefined) }, others);
}

function endQuiz(
  company: Company,
  conversation: Conversation,
  quiz: StoredQuiz,
  result: Pick<StoredQuiz, "status"> & Partial<StoredQuiz>,
): void {
  // finishedAt is set before the members are told, which is what lets toQuiz reveal the answer to
  // all of them.
  Object.assign(quiz, result, { finishedAt: company.now() });
  tellOfQuiz(company, conversation, quiz);
}

/** Ends a quiz at its time, unless a first guess has moved that. */
function watchEnd(company: Company, conversation: Conversation, quiz: StoredQuiz): void {
  // Remembered before waiting. If the canvas opens at 12:00, the end is 12:05; a first guess at
  // 12:04 moves it to 12:07 and starts a second watch, and the one that wakes at 12:05 finds
  // another time and does nothing.
  const { endsAt } = quiz;
  company.inBackground(async () => {
    await company.pauseUntil(endsAt);
    if (!isLive(quiz) || quiz.endsAt !== endsAt) return;
    const isMissed = quiz.participantJoinedAt === null;
    endQuiz(
      company,
      conversation,
      quiz,
      isMissed ? { status: "cancelled", cancelReason: "no_participant" } : { status: "expired" },
    );
  });
}

/** The countdown is over: now the presenter may draw and everybody else guess. */
function openCanvas(company: Company, conversation: Conversation, quiz: StoredQuiz): void {
  // The timer, hurryQuiz and needCanvas can all get here, and only the first opens the canvas. It
  // also keeps a quiz cancelled during its countdown from coming back to life.
  if (quiz.status !== "countdown") return;
  quiz.status = "active";
  tellOfQuiz(company, conversation, quiz);
  watchEnd(company, conversation, quiz);
}

function planQuiz(startsAt: number): Pick<StoredQuiz, "startsAt" | "endsAt"> {
  return {
    startsAt: new Date(startsAt).toISOString(),
    endsAt: new Date(startsAt + waitingMs).toISOString(),
  };
}

/** Cuts the countdown short. */
export function hurryQuiz(company: Company, conversation: Conversation): void {
  const { quiz } = quizTableIn(conversation);
  if (quiz?.status !== "countdown") return;
  // The start moves to now, so solve times count from here. The timer of the old countdown still
  // fires later and finds nothing left to do.
  Object.assign(quiz, planQuiz(Date.now()));
  openCanvas(company, conversation, quiz);
}

export function startQuiz(
  company: Company,
  conversation: Conversation,
  presenter: TeamUser,
  { answer, hint }: DrawingQuizStart,
): StoredQuiz {
  const table = quizTableIn(conversation);
  if (table.quiz && isLive(table.quiz)) {
    throw new Refusal(
      409,
      "DRAWING_QUIZ_ACTIVE",
      "이미 진행 중인 그림 퀴즈가 있습니다.",
      "A drawing quiz is already going on.",
    );
  }
  const quiz: StoredQuiz = {
    ...planQuiz(Date.now() + countdownMs),
    id: randomUUID(),
    channelId: conversation.id,
    presenter: toPlayer(company, presenter.id),
    hint,
    status: "countdown",
    answer,
    participantJoinedAt: null,
    cancelReason: null,
    winner: null,
    solvedAt: null,
    finishedAt: null,
    strokes: [],
    createdAt: company.now(),
  };
  table.quiz = quiz;
  tellOfQuiz(company, conversation, quiz);
  company.inBackground(async () => {
    // Reads the start once, when the waiting begins.
    await company.pauseUntil(quiz.startsAt);
    openCanvas(company, conversation, quiz);
  });
  return quiz;
}

/** The quiz of that id, in which something can still be done. */
function runningQuiz(conversation: Conversation, quizId: string): StoredQuiz {
  const { quiz } = quizTableIn(conversation);
  // An id other than the present quiz's counts as not found, so a late request for an earlier quiz
  // cannot touch this one.
  const running = found(quiz?.id === quizId ? quiz : undefined, "Drawing quiz");
  if (isLive(running)) return running;
  throw new Refusal(409, "DRAWING_QUIZ_FINISHED", "이미 끝난 그림 퀴즈입니다.", "This drawing quiz is over.");
}

function ownQuiz(conversation: Conversation, quizId: string, user: TeamUser): StoredQuiz {
  const quiz = runningQuiz(conversation, quizId);
  if (quiz.presenter.id !== user.id)
    throw forbidden("출제자만 할 수 있습니다.", "Only the presenter may do this.");
  return quiz;
}

/** Refuses whoever is too early; timers may be a little late. */
function needCanvas(company: Company, conversation: Conversation, quiz: StoredQuiz): void {
  // Opens the canvas itself when the start has come but the timer has not fired. The times are
  // compared as text, which works as long as company.now() has the form of toISOString.
  if (company.now() >= quiz.startsAt) openCanvas(company, conversation, quiz);
  if (quiz.status !== "active") {
    throw new Refusal(
      409,
      "DRAWING_QUIZ_NOT_ACTIVE",
      "그림 퀴즈가 아직 시작되지 않았습니다.",
      "The drawing quiz has not started yet.",
    );
  }
}

export function drawInQuiz(
  company: Company,
  conversation: Conversation,
  quizId: string,
  user: TeamUser,
  strokes: DrawingStroke[],
): void {
  const quiz = ownQuiz(conversation, quizId, user);
  needCanvas(company, conversation, quiz);
  // Replaces the whole drawing, so callers send all strokes and not just the new ones.
  quiz.strokes = strokes;
  tellOfQuiz(company, conversation, quiz);
}

export function cancelQuiz(
  company: Company,
  conversation: Conversation,
  quizId: string,
  user: TeamUser,
): void {
  // Does not ask for an open canvas, so the presenter can cancel during the countdown as well.
  const quiz = ownQuiz(conversation, quizId, user);
  endQuiz(company, conversation, quiz, { status: "cancelled", cancelReason: "presenter" });
}

function normalize(word: string): string {
  // NFC joins Korean letters that arrive as separate parts into syllables, so both spellings
  // match. Spaces and case do not count: "물 고기" equals "물고기".
  return word.normalize("NFC").replaceAll(/\s/g, "").toLowerCase();
}

/** Takes a guess and says whether it was right. The first guess of all leaves everybody three minutes. */
export function guessInQuiz(
  company: Company,
  conversation: Conversation,
  quizId: string,
  user: TeamUser,
  word: string,
): boolean {
  const quiz = runningQuiz(conversation, quizId);
  needCanvas(company, conversation, quiz);
  if (quiz.presenter.id === user.id)
    throw forbidden("출제자는 정답을 맞힐 수 없습니다.", "The presenter cannot guess.");
  // Read before participantJoinedAt is set below. The refusals above come earlier still, so a
  // refused guess does not start the three minutes.
  const isFirst = quiz.participantJoinedAt === null;
  if (isFirst) {
    const now = Date.now();
    quiz.participantJoinedAt = new Date(now).toISOString();
    // This can bring the end closer as well as put it off: a first guess one minute after the
    // opening moves it from minute 5 to minute 4.
    quiz.endsAt = new Date(now + guessingMs).toISOString();
  }
  if (normalize(word) !== normalize(quiz.answer)) {
    // Later wrong guesses change nothing in the quiz, so nobody is told of them. The first has
    // moved the end and needs a new watch, as the earlier one will no longer act.
    if (isFirst) {
      tellOfQuiz(company, conversation, quiz);
      watchEnd(company, conversation, quiz);
    }
    return false;
  }
  const solvedAt = company.now();
  const { solveTimes } = quizTableIn(conversation);
  // Counted from the start of the quiz and not from the first guess.
  const time = Date.parse(solvedAt) - Date.parse(quiz.startsAt);
  solveTimes.set(user.id, [...(solveTimes.get(user.id) ?? []), time]);
  endQuiz(company, conversation, quiz, { status: "solved", winner: toPlayer(company, user.id), solvedAt });
  recordEvent(company, conversation, user.id, "drawing_quiz_winner");
  return true;
}
