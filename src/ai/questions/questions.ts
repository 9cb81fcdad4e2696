import { getAiAssistantHistory, streamAiAssistantAnswer } from "../../api/ai/assistant";
import { serverNow } from "../../api/server-clock";
import {
  type AssistantQuestionRequest,
  type AssistantStreamEvent,
  type AssistantTurn,
  maxHistoryTurns,
} from "../../contracts/ai/assistant";
import type { Core } from "../../core/core";
import { FeatureState } from "../../core/feature-state";
import { isOpenConversation } from "../../core/navigation/view";
import { translateMessage } from "../../language/translate";
import { describeRefusal } from "../../lib/describe-refusal";
import { readStorageItem, removeStorageItem, writeStorageItem } from "../../lib/storage";
import type { AssistantPeriod } from "../dates/period";
import { getAssistantScope } from "../scope";
import { isSummarizing, selectionSummary } from "../selection-summary/selection-summary";
import { findAnswer, findAnswerIn, mayBeAnswered } from "./lost-answer";

/** What an answer may rest on besides the conversations. */
export type AssistantEvidence = Pick<
  AssistantQuestionRequest,
  "documentMode" | "attachmentIds" | "externalSources" | "personalSources" | "timeZone"
>;

export interface Question {
  readonly id: string;
  readonly text: string;
  readonly period: AssistantPeriod;
  readonly evidence: AssistantEvidence;
  /** Comes on top of that, where it was not known yet what is connected. */
  readonly sources?: Promise<Partial<AssistantEvidence>> | undefined;
  /** Whether it reads attached files that other questions leave out. */
  readonly isAboutDocuments: boolean;
  /** When it was asked before. */
  readonly askedAt?: number;
}

export interface FailedQuestion {
  readonly question: Question;
  readonly error: string;
  readonly failedAt: number;
  /** Whether the next question has been begun since: that one takes its place. */
  readonly isLeft: boolean;
}

type Progress = Extract<AssistantStreamEvent, { type: "progress" }>;

/** The questions about one conversation. */
export interface QuestionState {
  /** None until the panel has shown one. */
  conversationId: string | undefined;
  /** The latest is last. */
  turns: readonly AssistantTurn[];
  loading: boolean;
  /** The one that is being answered, and since when. */
  pending: Question | undefined;
  askedAt: number | undefined;
  progress: Progress | undefined;
  /** Asked meanwhile: each has its turn as soon as the assistant is free. */
  waiting: readonly Question[];
  /** Kept to be asked again. */
  failed: readonly FailedQuestion[];
  /** What has gone wrong with the history. */
  error: string | undefined;
}

const nothingPending = { pending: undefined, askedAt: undefined, progress: undefined };

const nothingAsked = {
  turns: [],
  loading: false,
  ...nothingPending,
  waiting: [],
  failed: [],
  error: undefined,
} satisfies Partial<QuestionState>;

export const questions = new FeatureState<QuestionState>(() => ({
  conversationId: undefined,
  ...nothingAsked,
}));

/** Whether there is nothing to read until the history has come. */
export const isHistoryAwaited = ({ loading, turns }: QuestionState): boolean => loading && turns.length === 0;

const draftKey = ({ userId }: Core) => `pellora-ai-question:${userId}`;
const askedKey = (core: Core) => `${draftKey(core)}:asked`;

/** Another window writes and sends its own question: what this one holds is still there when its page comes back. */
const kinds = ["tab", "persistent"] as const;

interface QuestionDraft {
  text: string;
  /** When it was asked, where the person has left before the answer came and has changed nothing since. */
  askedAt: number | undefined;
}

/** What is being written in the panel. It stays when the panel closes, and when the page goes. */
export const questionDraft = new FeatureState<QuestionDraft>((core) => ({
  text: kinds.map((kind) => readStorageItem(kind, draftKey(core))).find(Boolean) ?? "",
  askedAt: Number(readStorageItem("tab", askedKey(core))) || undefined,
}));

export function writeQuestion(core: Core, text: string): void {
  if (questionDraft.get(core).text === "") leaveFailed(core);
  questionDraft.patch(core, { text, askedAt: undefined });
  storeDraft(core, text);
}

function storeDraft(core: Core, text: string, askedAt?: number): void {
  if (askedAt === undefined) removeStorageItem("tab", askedKey(core));
  else writeStorageItem("tab", askedKey(core), String(askedAt));
  for (const kind of kinds) {
    if (text === "") removeStorageItem(kind, draftKey(core));
    else writeStorageItem(kind, draftKey(core), text);
  }
}

/** Whoever types on at once has not seen yet that the question before has failed. */
const noticeMs = 1000;

function leaveFailed(core: Core): void {
  const seenUntil = Date.now() - noticeMs;
  questions.patch(core, ({ failed }) => ({
    failed: failed.map((one) => ({ ...one, isLeft: one.isLeft || one.failedAt < seenUntil })),
  }));
}

const running = "assistant question";

/**
 * Shows what was asked about a conversation. The questions under way go on unseen, and end with the conversation. Whoever
 * comes back from a source goes on reading, however long the latest history takes.
 */
export function openQuestions(core: Core, conversationId: string): void {
  if (questions.get(core).conversationId !== conversationId) leaveQuestions(core);
  questions.patch(core, { conversationId, loading: true, error: undefined });
  void loadHistory(core, conversationId);
  answerNext(core);
}

/** Ends what is under way about a conversation that is no longer open. */
export function leaveOtherQuestions(core: Core): void {
  const { conversationId } = questions.get(core);
  if (conversationId !== undefined && !isOpenConversation(core.state.view, conversationId))
    leaveQuestions(core);
}

/** Ends all that is under way. Nobody will hear the answers, but the words are the person's own. */
export function leaveQuestions(core: Core): void {
  if (questions.get(core).conversationId === undefined) return;
  storeQuestions(core);
  questionDraft.patch(core, joinUnanswered(core));
  core.guards.bump(running);
  core.guards.bump("assistant history");
  questions.reset(core);
}

/** Called as the page goes, which may also come back as it was: whoever reloads it still has what they asked. */
export function storeQuestions(core: Core): void {
  const { text, askedAt } = joinUnanswered(core);
  if (text !== questionDraft.get(core).text) storeDraft(core, text, askedAt);
}

/** Empties the field of a question that was left, and has been answered all the same. */
function dropAnsweredDraft(core: Core, turns: readonly AssistantTurn[]): void {
  const { text, askedAt } = questionDraft.get(core);
  if (askedAt !== undefined && findAnswerIn(turns, text, askedAt)) writeQuestion(core, "");
}

/** The words that have no answer yet, with those of the next question. */
function joinUnanswered(core: Core): QuestionDraft {
  const { failed, pending, waiting, askedAt } = questions.get(core);
  const draft = questionDraft.get(core);
  const asked = [...failed.map(({ question }) => question), ...(pending ? [pending] : []), ...waiting];
  const texts = [...asked.map(({ text }) => text), draft.text];
  const text = texts.filter((one) => one.trim() !== "").join("\n");
  if (text === draft.text) return draft;
  const [first] = asked;
  return { text, askedAt: text === first?.text ? (first.askedAt ?? askedAt) : undefined };
}

async function loadHistory(core: Core, conversationId: string, failures = 0): Promise<void> {
  const guard = core.guards.latest("assistant history");
  const known = questions.get(core).turns;
  try {
    const { turns } = await getAiAssistantHistory(conversationId, maxHistoryTurns);
    guard.apply(() => {
      questions.patch(core, (state) => ({
        turns: joinHistory(turns, known, state.turns),
        failed: dropAnswered(state.failed, turns),
        error: undefined,
      }));
      dropAnsweredDraft(core, turns);
    });
  } catch {
    guard.apply(() => questions.patch(core, { error: core.t("AI 대화 기록을 불러오지 못했습니다.") }));
    guard.retry(() => void loadHistory(core, conversationId, failures + 1), failures);
  }
  guard.apply(() => questions.patch(core, { loading: false }));
}

/** The history, with what has been answered, approved and deleted here since it was asked for. */
function joinHistory(
  history: readonly AssistantTurn[],
  before: readonly AssistantTurn[],
  now: readonly AssistantTurn[],
): AssistantTurn[] {
  const isIn = (turns: readonly AssistantTurn[], { id }: AssistantTurn) => turns.some((one) => one.id === id);
  const isDeleted = (turn: AssistantTurn) => isIn(before, turn) && !isIn(now, turn);
  return joinTurns(
    history.filter((turn) => !isDeleted(turn)),
    now.filter((turn) => !before.includes(turn)),
  );
}

/** Takes in what the person has asked on another device since, and which events they have approved there. */
export async function catchUpOnAnswers(core: Core): Promise<void> {
  const { conversationId, loading, pending, turns: known } = questions.get(core);
  if (conversationId === undefined || loading || pending) return;
  const { turns } = await getAiAssistantHistory(conversationId, maxHistoryTurns);
  if (questions.get(core).conversationId !== conversationId) return;
  // Not those that have been deleted here meanwhile.
  const added = turns.filter(({ id }) => !known.some((turn) => turn.id === id));
  const approved = turns.filter(({ calendarAction }) => calendarAction?.status === "succeeded");
  questions.patch(core, (state) => ({
    turns: joinTurns(
      state.turns.map((turn) => approved.find(({ id }) => id === turn.id) ?? turn),
      added,
    ),
    failed: dropAnswered(state.failed, added),
  }));
  dropAnsweredDraft(core, added);
}

/** Those that have no answer even now: one may have been given after the line had broken. */
function dropAnswered(
  failed: readonly FailedQuestion[],
  turns: readonly AssistantTurn[],
): readonly FailedQuestion[] {
  return failed.filter(
    ({ question: { text, askedAt } }) => askedAt === undefined || !findAnswerIn(turns, text, askedAt),
  );
}

function joinTurns(earlier: readonly AssistantTurn[], later: readonly AssistantTurn[]): AssistantTurn[] {
  const isNew = ({ id }: AssistantTurn) => !later.some((turn) => turn.id === id);
  // Two devices may have asked at once.
  return [...earlier.filter(isNew), ...later]
    .toSorted((one, other) => Date.parse(one.createdAt) - Date.parse(other.createdAt))
    .slice(-maxHistoryTurns);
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
