import {
  cancelDrawingQuiz,
  getDrawingQuiz,
  startDrawingQuiz,
  submitDrawingQuizGuess,
  updateDrawingQuizCanvas,
} from "../../api/drawing-quiz";
import { serverNow } from "../../api/server-clock";
import { isJustMade, makeOnce } from "../../api/unanswered";
import type {
  DrawingQuiz,
  DrawingQuizStart,
  DrawingQuizState,
  DrawingStroke,
} from "../../contracts/drawing-quiz";
import type { RealtimeEventOf } from "../../contracts/realtime";
import type { Core } from "../../core/core";
import { FeatureState } from "../../core/feature-state";
import { followLatest } from "../../core/messages/open";
import { closeDialog, openDialog } from "../../core/navigation/dialogs";
import { getOpenConversation, isOpenConversation } from "../../core/navigation/view";
import type { KnownText } from "../../language/texts";
import { lazyScreen } from "../../lib/lazy";

interface QuizState extends DrawingQuizState {
  /** What has gone wrong on the card. */
  error: KnownText | undefined;
  /** Counts what was heard of the quiz, to tell answers that this has overtaken. */
  news: number;
}

export const drawingQuiz = new FeatureState<QuizState>(() => ({
  game: null,
  leaderboard: [],
  error: undefined,
  news: 0,
}));

const DrawingQuizStartDialog = lazyScreen(
  () => import("./DrawingQuizStartDialog"),
  (module) => module.DrawingQuizStartDialog,
);

/** How long the result stays to be read. */
const resultMs = 10_000;

export function isLive({ status }: Pick<DrawingQuiz, "status">): boolean {
  return status === "countdown" || status === "active";
}

function getVanishingTime({ finishedAt }: DrawingQuiz): number {
  return finishedAt === null ? Number.POSITIVE_INFINITY : Date.parse(finishedAt) + resultMs;
}

function showGame(core: Core, game: DrawingQuiz | null): void {
  const shown = game && serverNow() < getVanishingTime(game) ? game : null;
  drawingQuiz.patch(core, (now) => ({
    game: shown,
    // What went wrong in a quiz means nothing after it.
    error: shown && isLive(shown) && shown.id === now.game?.id ? now.error : undefined,
  }));
}

/** Shows what has gone wrong in a quiz, or that it goes well again, as long as the quiz runs. */
function setError(core: Core, { id }: DrawingQuiz, error: KnownText | undefined): void {
  drawingQuiz.patch(core, ({ game }) => (game?.id === id && isLive(game) ? { error } : {}));
}

/** Tells the presenter that the canvas is full. */
export function refuseStroke(core: Core, quiz: DrawingQuiz): void {
  setError(core, quiz, "선이 너무 많습니다. 그림판을 지우고 계속 그려 주세요.");
}

/** Asks about the quiz of a conversation and shows the answer. Whatever changes a quiz is told to everybody, too. */
async function ask<Answer extends DrawingQuizState>(
  core: Core,
  conversationId: string,
  request: Promise<Answer>,
): Promise<Answer> {
  const { news } = drawingQuiz.get(core);
  const answer = await request;
  if (isOpenConversation(core.state.view, conversationId)) {
    drawingQuiz.patch(core, { leaderboard: answer.leaderboard });
    if (drawingQuiz.get(core).news === news) showGame(core, answer.game);
  }
  return answer;
}

/** Loads the quiz of the open conversation; after a failure the known one stays. */
export async function loadDrawingQuiz(core: Core): Promise<void> {
  const conversation = getOpenConversation(core.state.view);
  if (conversation === undefined) return;
  const { signal } = core.guards.latest("drawing quiz", "opening");
  await ask(core, conversation.id, getDrawingQuiz(conversation.id, signal)).catch(() => {});
}

export function leaveDrawingQuiz(core: Core): void {
  closeDialog(core, DrawingQuizStartDialog);
  drawingQuiz.patch(core, ({ news }) => ({ game: null, leaderboard: [], error: undefined, news: news + 1 }));
}

/** Shows the quiz as it goes on; its end also changes the leaderboard. */
export function hearOfDrawingQuiz(
  core: Core,
  { channelId, game }: RealtimeEventOf<"drawing.quiz.changed">,
): void {
  if (!isOpenConversation(core.state.view, channelId)) return;
  drawingQuiz.patch(core, ({ news }) => ({ news: news + 1 }));
  showGame(core, game);
  if (game !== null && !isLive(game)) void loadDrawingQuiz(core);
}

/** Lets the person begin a quiz, unless there is one already. */
export function askForDrawingQuiz(core: Core): void {
  const conversation = getOpenConversation(core.state.view);
  const { game } = drawingQuiz.get(core);
  if (game !== null && isLive(game)) {
    setError(core, game, "이미 진행 중인 그림 퀴즈가 있습니다.");
    followLatest(core, game.channelId);
  } else if (conversation) openDialog(core, DrawingQuizStartDialog, { conversationId: conversation.id });
}

/** Begins a quiz; a failure is for the dialog to show. */
export async function beginDrawingQuiz(
  core: Core,
  conversationId: string,
  quiz: DrawingQuizStart,
): Promise<void> {
  const isWanted = (game: DrawingQuiz | null) =>
    game !== null &&
    isLive(game) &&
    isJustMade(game) &&
    core.isMe(game.presenter) &&
    game.hint === quiz.hint &&
    // Nobody could guess what is drawn for another word.
    (game.answer ?? quiz.answer) === quiz.answer;
  const find = async () => {
    const state = await getDrawingQuiz(conversationId);
    return isWanted(state.game) ? state : undefined;
  };
  await ask(
    core,
    conversationId,
    makeOnce(() => startDrawingQuiz(conversationId, quiz), find),
  );
  followLatest(core, conversationId);
}

/** Says whether the guess was right; a failure is for the form to show. */
export async function guess(core: Core, { id, channelId }: DrawingQuiz, answer: string): Promise<boolean> {
  return (await ask(core, channelId, submitDrawingQuizGuess(channelId, id, answer))).correct;
}

const notEnded: KnownText = "퀴즈를 종료하지 못했습니다.";

/** Asks about a running quiz; a failure shows on its card. */
async function attempt(
  core: Core,
  quiz: DrawingQuiz,
  request: Promise<DrawingQuizState>,
  failure: KnownText,
): Promise<void> {
  const tell = (error: KnownText | undefined) => {
    // The last strokes may still be on their way when their painter ends the quiz in vain.
    if (failure === notEnded || drawingQuiz.get(core).error !== notEnded) setError(core, quiz, error);
  };
  try {
    await ask(core, quiz.channelId, request);
    tell(undefined);
  } catch {
    tell(failure);
  }
}

/** Said while the others cannot see all that has been drawn. */
export const lateDrawing: KnownText = "그림 동기화가 잠시 지연되고 있습니다.";

export function saveCanvas(core: Core, quiz: DrawingQuiz, strokes: readonly DrawingStroke[]): Promise<void> {
  const saving = updateDrawingQuizCanvas(quiz.channelId, quiz.id, strokes);
  return attempt(core, quiz, saving, lateDrawing);
}

export function endDrawingQuiz(core: Core, quiz: DrawingQuiz): Promise<void> {
  const ending = cancelDrawingQuiz(quiz.channelId, quiz.id);
  return attempt(core, quiz, ending, notEnded);
}

/** Fetches the result of a quiz whose time is up, and takes a result away once it was to be read. */
export function startQuizClock(core: Core): () => void {
  let timer: ReturnType<typeof setTimeout> | undefined;
  let askedForId: string | undefined;

  function schedule(game: DrawingQuiz | null): void {
    clearTimeout(timer);
    if (game === null) return;
    if (!isLive(game)) {
      if (game.finishedAt === null) return;
      const vanish = () => drawingQuiz.patch(core, { game: null });
      timer = setTimeout(vanish, getVanishingTime(game) - serverNow());
    } else if (game.id !== askedForId) {
      timer = setTimeout(() => void fetchResult(game), Date.parse(game.endsAt) - serverNow());
    }
  }

  function fetchResult(game: DrawingQuiz): Promise<void> {
    askedForId = game.id;
    return attempt(core, game, getDrawingQuiz(game.channelId), "종료 결과를 불러오지 못했습니다.");
  }

  const stopWatching = drawingQuiz.watch(core, ({ game }) => game, schedule);
  return () => {
    stopWatching();
    clearTimeout(timer);
  };
}
