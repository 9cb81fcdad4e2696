/*
 * Lets scripted colleagues present a quiz or guess in one, through the same functions of quiz.ts
 * that check everybody else. Their turns run in the background with pauses in between. A change
 * event starts one guesser for a quiz whose presenter is not scripted, and after solving it the
 * guesser presents the next.
 */
import { randomInt } from "node:crypto";
import { type Conversation, conversationsIn } from "../../conversation/conversation";
import type { Company, TeamUser } from "../../core/company";
import { isScripted } from "../../core/presence";
import { doodles } from "./doodles";
import { drawInQuiz, guessInQuiz, quizTableIn, startQuiz } from "./quiz";

const wrongWords = ["사과", "강아지", "지하철", "노트북", "김밥"];

/** Starts a quiz and draws its word, point by point. */
export function presentQuiz(company: Company, conversation: Conversation, presenter: TeamUser): void {
  const doodle = doodles[randomInt(doodles.length)];
  if (!doodle) return;
  const quiz = startQuiz(company, conversation, presenter, doodle);
  company.inBackground(async () => {
    // The quiz is the stored object that quiz.ts changes in place, so this also notices a
    // countdown that is cut short.
    while (quiz.status === "countdown") await company.pause(500);
    const strokes = doodle.strokes();
    for (const [index, stroke] of strokes.entries()) {
      // Counting goes past the length so that the last slice holds the whole stroke: 23 points are
      // sent as 10, 20 and then 23.
      for (let count = 10; count < stroke.points.length + 10; count += 10) {
        await company.pause(250);
        const begun = { ...stroke, points: stroke.points.slice(0, count) };
        // Each call replaces the whole drawing, so the finished strokes go along with the one
        // begun.
        drawInQuiz(company, conversation, quiz.id, presenter, [...strokes.slice(0, index), begun]);
      }
      await company.pause(600);
    }
  });
}

/** Guesses wrongly at first, and then like somebody who has understood; the winner has the next word. */
async function guessAlong(company: Company, conversation: Conversation, guesser: TeamUser): Promise<void> {
  const { quiz } = quizTableIn(conversation);
  if (!quiz) return;
  // Also ends when the quiz is over before a stroke was drawn.
  while (quiz.status === "countdown" || (quiz.status === "active" && quiz.strokes.length === 0)) {
    await company.pause(1000);
  }
  await company.pause(8000);
  const word = wrongWords[randomInt(wrongWords.length)] ?? "";
  // A word from the list may happen to be right; then the quiz is solved and the guesser stops
  // here.
  if (guessInQuiz(company, conversation, quiz.id, guesser, word)) return;
  await company.pause(25_000);
  guessInQuiz(company, conversation, quiz.id, guesser, quiz.answer);
  await company.pause(15_000);
  presentQuiz(company, conversation, guesser);
}

/** Lets somebody at work guess what a person without other company draws. */
export function letColleaguesGuess(company: Company): void {
  // Every stroke brings another event, and this keeps it to one guesser for a quiz. It holds the
  // stored quiz, since the one in the event is a new copy each time.
  const known = new WeakSet<object>();
  company.listen((event) => {
    if (event.type !== "drawing.quiz.changed") return;
    const conversation = conversationsIn(company).get(event.channelId);
    const quiz = conversation && quizTableIn(conversation).quiz;
    if (!quiz || known.has(quiz)) return;
    known.add(quiz);
    // Without this, the quiz that a guesser presents would call up the next guesser, and
    // colleagues would go on playing among themselves.
    if (isScripted(company, company.user(quiz.presenter.id))) return;
    const members = [...conversation.seats.keys()].map((userId) => company.user(userId));
    const guesser = members.find((user) => isScripted(company, user));
    if (guesser) company.inBackground(() => guessAlong(company, conversation, guesser));
  });
}
