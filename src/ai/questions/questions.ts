import { streamAiAssistantAnswer } from "../../api/ai/assistant";
import { serverNow } from "../../api/server-clock";
import type { AssistantStreamEvent } from "../../contracts/ai/assistant";
import type { Core } from "../../core/core";
import { isOpenConversation } from "../../core/navigation/view";
import { translateMessage } from "../../language/translate";
import { describeRefusal } from "../../lib/describe-refusal";
import { getAssistantScope } from "../scope";
import { isSummarizing, selectionSummary } from "../selection-summary/selection-summary";
import { joinTurns, loadHistory } from "./history";
import { keepUnanswered, takeUnanswered } from "./left-questions";
import { findAnswer, mayBeAnswered } from "./lost-answer";
import { type FailedQuestion, nothingPending, type Question, questions } from "./question-state";

const running = "assistant question";

/**
 * Shows what was asked about a conversation. The questions under way go on unseen, and end with the conversation. Whoever
 * comes back from a source goes on reading, however long the latest history takes.
 */
export function openQuestions(core: Core, conversationId: string): void {
  if (questions.get(core).conversationId !== conversationId) {
    leaveQuestions(core);
    questions.patch(core, { conversationId, failed: takeUnanswered(core, conversationId) });
  }
  questions.patch(core, { loading: true, error: undefined });
  void loadHistory(core, conversationId);
  answerNext(core);
}

/** Ends what is under way about a conversation that is no longer open. */
export function leaveOtherQuestions(core: Core): void {
  const { conversationId } = questions.get(core);
  if (conversationId !== undefined && !isOpenConversation(core.state.view, conversationId))
    leaveQuestions(core);
}

/** Ends all that is under way. Nobody will hear the answers, but whoever comes back can ask again. */
export function leaveQuestions(core: Core): void {
  if (questions.get(core).conversationId === undefined) return;
  keepUnanswered(core);
  core.guards.bump(running);
  core.guards.bump("assistant history");
  questions.reset(core);
}

/** Asks about the open conversation; the question waits until the earlier ones have been answered. */
export function askAssistant(core: Core, question: Question): void {
  questions.patch(core, ({ waiting, failed }) => ({
    waiting: [...waiting, question],
    failed: failed.filter(({ isLeft }) => !isLeft),
    error: undefined,
  }));
  answerNext(core);
}

/** Goes on with the next question that waits, unless the assistant is at work. */
export function answerNext(core: Core): void {
  const { conversationId, pending, waiting } = questions.get(core);
  const [question, ...others] = waiting;
  const isFree = pending === undefined && !isSummarizing(selectionSummary.get(core));
  if (question === undefined || conversationId === undefined || !isFree) return;
  questions.patch(core, { pending: question, progress: undefined, waiting: others });
  void answer(core, conversationId, question);
}

/** A question that fails is kept to be asked again. */
async function answer(core: Core, conversationId: string, question: Question): Promise<void> {
  const guard = core.guards.latest(running);

  const { text } = question;
  let { evidence } = question;
  const { from, to } = question.period;
  const scope = getAssistantScope(core);
  const askedAt = question.askedAt ?? serverNow();
  questions.patch(core, { askedAt });
  const receive = (event: AssistantStreamEvent) => {
    if (event.type === "progress") questions.patch(core, { progress: event });
    if (event.type !== "result") return;
    questions.patch(core, ({ turns }) => ({ turns: joinTurns(turns, [event.turn]), ...nothingPending }));
  };
  const lookBack = async () => {
    const turn = await findAnswer(conversationId, text, askedAt);
    if (turn) guard.apply(() => receive({ type: "result", turn }));
    return turn !== undefined;
  };
  let error = core.t("AI 답변을 만들지 못했습니다.");
  try {
    const isKnown = question.askedAt !== undefined && (await lookBack());
    if (question.sources) evidence = { ...evidence, ...(await question.sources) };
    if (!isKnown)
      await streamAiAssistantAnswer(
        conversationId,
        { question: text, from, to, scope, ...evidence },
        (event) => guard.apply(() => receive(event)),
        guard.signal,
      );
  } catch (failure) {
    error = translateMessage(core.language, describeRefusal(failure, error));
    if (mayBeAnswered(failure)) await lookBack().catch(() => false);
  }
  guard.apply(() => {
    // Whatever its stream has come to, a question that still waits will get no answer.
    const isUnanswered = questions.get(core).pending === question;
    if (isUnanswered)
      questions.patch(core, ({ failed }) => ({
        failed: [
          ...failed,
          {
            question: { ...question, evidence, sources: undefined, askedAt },
            error,
            failedAt: Date.now(),
            isLeft: false,
          },
        ],
        ...nothingPending,
      }));
    answerNext(core);
  });
}

/** Takes the answer from the history where the line that was to bring it has gone without a word. */
export async function catchUpOnPending(core: Core): Promise<void> {
  const { conversationId, pending, askedAt } = questions.get(core);
  if (conversationId === undefined || pending === undefined || askedAt === undefined) return;
  const turn = await findAnswer(conversationId, pending.text, askedAt);
  if (turn === undefined || questions.get(core).pending !== pending) return;
  core.guards.bump(running);
  questions.patch(core, ({ turns }) => ({ turns: joinTurns(turns, [turn]), ...nothingPending }));
  answerNext(core);
}

/** Lets a question take the place of one that has failed. */
export function retryQuestion(core: Core, asked: FailedQuestion, question: Question): void {
  questions.patch(core, ({ failed, waiting }) => ({
    failed: failed.filter((one) => one !== asked),
    waiting: [...waiting, question],
  }));
  answerNext(core);
}

/** Says why a question that has failed cannot be asked again as things stand. */
export function refuseRetry(core: Core, asked: FailedQuestion, error: string): void {
  questions.patch(core, ({ failed }) => ({
    failed: failed.map((one) => (one === asked ? { ...one, error } : one)),
  }));
}

/** Stops the question that is being answered, or takes one out of the line. */
export function cancelQuestion(core: Core, question: Question): void {
  if (questions.get(core).pending === question) {
    core.guards.bump(running);
    questions.patch(core, nothingPending);
  } else questions.patch(core, ({ waiting }) => ({ waiting: waiting.filter((one) => one !== question) }));
  answerNext(core);
}
