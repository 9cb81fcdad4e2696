/*
 * Runs the quiz's state functions on a test core with a mocked API and a fake clock, and checks
 * which game, leaderboard and error they leave behind. News comes in through `hear`, answers
 * through mocked promises, and the order in which the two land decides what is shown. All times
 * are counted in seconds from one fixed start, where the fake clock begins too.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import * as api from "../../api/drawing-quiz";
import type { DrawingQuiz, DrawingQuizState } from "../../contracts/drawing-quiz";
import type { Core } from "../../core/core";
import { createTestCore } from "../../core/test-core";
import {
  askForDrawingQuiz,
  beginDrawingQuiz,
  drawingQuiz,
  endDrawingQuiz,
  hearOfDrawingQuiz,
  loadDrawingQuiz,
  saveCanvas,
  startQuizClock,
} from "./drawing-quiz";

// Vitest hoists this call above the imports, so the quiz module under test gets the mocked
// functions as well.
vi.mock("../../api/drawing-quiz");

const start = Date.parse("2026-03-02T01:00:00Z");
/**
 * `at(300)` is 01:05:00 UTC, five minutes after the start; negative seconds lie before it.
 */
const at = (seconds: number) => new Date(start + seconds * 1000).toISOString();

function aQuiz(change: Partial<DrawingQuiz> = {}): DrawingQuiz {
  return {
    id: "quiz",
    channelId: "general",
    presenter: { id: "user", displayName: "김서연" },
    hint: "",
    status: "active",
    answer: null,
    startsAt: at(0),
    endsAt: at(300),
    participantJoinedAt: null,
    cancelReason: null,
    winner: null,
    solvedAt: null,
    finishedAt: null,
    strokes: [],
    createdAt: at(-10),
    ...change,
  };
}

/**
 * The result stays for ten seconds after `finishedAt`, so this quiz would vanish at 70 seconds.
 * Tests that expect to see it must stay below that.
 */
const solved = aQuiz({ status: "solved", finishedAt: at(60) });
const winner = { user: { id: "a", displayName: "이준호" }, wins: 1, averageSolveMs: 60_000 };

/**
 * The news counts only if the game's channel is the open conversation of the test core; otherwise
 * it is ignored.
 */
function hear(core: Core, game: DrawingQuiz): void {
  const event = { requestId: "r", occurredAt: at(0), organizationId: "team", channelId: game.channelId };
  hearOfDrawingQuiz(core, { ...event, type: "drawing.quiz.changed", game });
}

/** An answer that takes its time. */
async function answerIn(milliseconds: number, game: DrawingQuiz): Promise<DrawingQuizState> {
  // With fake timers this resolves only when a test advances the clock, which lets a test choose
  // the order of answers.
  await new Promise((resolve) => setTimeout(resolve, milliseconds));
  return { game, leaderboard: [winner] };
}

const shownStatus = (core: Core) => drawingQuiz.get(core).game?.status;

beforeEach(() => void vi.useFakeTimers({ now: start }));
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

test("an answer that news have overtaken does not bring a solved quiz back", async () => {
  const core = createTestCore();
  hear(core, aQuiz());
  vi.mocked(api.updateDrawingQuizCanvas).mockReturnValueOnce(answerIn(100, aQuiz()));
  vi.mocked(api.getDrawingQuiz).mockReturnValueOnce(answerIn(200, solved));
  // The save notes the news count before the end is heard. Its answer at 100 ms still says
  // "active" and finds a higher count, so only its leaderboard is taken.
  void saveCanvas(core, aQuiz(), []);
  // Hearing of the end also loads the quiz again. That request starts after the count went up, so
  // its answer at 200 ms may set the game.
  hear(core, solved);
  await vi.advanceTimersByTimeAsync(100);
  expect(shownStatus(core)).toBe("solved");
  await vi.advanceTimersByTimeAsync(100);
  expect(drawingQuiz.get(core)).toMatchObject({ game: { status: "solved" }, leaderboard: [winner] });
});

test("that a quiz could not be ended stays to be read when its last strokes have been saved", async () => {
  const core = createTestCore();
  hear(core, aQuiz());
  vi.mocked(api.updateDrawingQuizCanvas).mockReturnValueOnce(answerIn(100, aQuiz()));
  vi.mocked(api.cancelDrawingQuiz).mockRejectedValueOnce(new Error("no connection"));
  void saveCanvas(core, aQuiz(), []);
  // Ending fails at once and sets the error, while the save is under way until 100 ms. A
  // successful save normally clears the error, but `attempt` spares this one message.
  void endDrawingQuiz(core, aQuiz());
  await vi.advanceTimersByTimeAsync(100);
  expect(drawingQuiz.get(core).error).toBe("퀴즈를 종료하지 못했습니다.");
});

test("fetches the result once when the time is up, and takes it away ten seconds after the end", async () => {
  const core = createTestCore();
  const stop = startQuizClock(core);
  // The end is at 300 seconds, so the result is to be read until 310.
  const expired = aQuiz({ status: "expired", finishedAt: at(300) });
  vi.mocked(api.getDrawingQuiz).mockResolvedValue({ game: expired, leaderboard: [] });
  hear(core, aQuiz());
  await vi.advanceTimersByTimeAsync(299_000);
  expect(shownStatus(core)).toBe("active");
  // At 301 seconds the clock's timer has fired and the mocked result has replaced the running
  // game.
  await vi.advanceTimersByTimeAsync(2000);
  expect(shownStatus(core)).toBe("expired");
  await vi.advanceTimersByTimeAsync(8000);
  expect(shownStatus(core)).toBe("expired");
  // The steps before add up to 309 seconds, with the result still there; these two lead to 311,
  // past its time.
  await vi.advanceTimersByTimeAsync(2000);
  expect(shownStatus(core)).toBeUndefined();

  // Whoever comes later does not even see it flash up.
  await loadDrawingQuiz(core);
  // The mock still answers with the expired quiz, but `showGame` turns a result past its time into
  // null before it reaches the state.
  expect(shownStatus(core)).toBeUndefined();
  stop();
});

test("a quiz whose start was not answered has begun", async () => {
  const core = createTestCore();
  const begun = aQuiz({ status: "countdown", hint: "멀리 보세요", startsAt: at(10), createdAt: at(0) });
  // The request fails without telling whether the server began the quiz, so only looking for a
  // matching one can settle it.
  vi.mocked(api.startDrawingQuiz).mockRejectedValue(new TypeError("Failed to fetch"));
  vi.mocked(api.getDrawingQuiz).mockResolvedValue({ game: begun, leaderboard: [] });
  await beginDrawingQuiz(core, "general", { answer: "지평선", hint: "멀리 보세요" });
  // `begun` carries no answer, and a missing one counts as the wanted word; presenter, hint and a
  // recent start have to match.
  expect(drawingQuiz.get(core).game).toEqual(begun);
  // Another one that runs there is no reason to say so.
  const other = beginDrawingQuiz(core, "general", { answer: "지평선", hint: "가까이 보세요" });
  // The running quiz has another hint, so it is not taken for the wanted one and the first failure
  // reaches the caller.
  await expect(other).rejects.toThrow("Failed to fetch");
  // Nor is one for the word that stood there at the last try.
  vi.mocked(api.getDrawingQuiz).mockResolvedValue({ game: { ...begun, answer: "바다" }, leaderboard: [] });
  const changed = beginDrawingQuiz(core, "general", { answer: "지평선", hint: "멀리 보세요" });
  await expect(changed).rejects.toThrow("Failed to fetch");
});

test("begins no second quiz beside a running one", () => {
  const core = createTestCore();
  hear(core, aQuiz());
  askForDrawingQuiz(core);
  expect(core.state.view.dialogs).toEqual([]);
  // A running quiz leads to this message instead of the dialog.
  expect(drawingQuiz.get(core).error).toBe("이미 진행 중인 그림 퀴즈가 있습니다.");

  // Hearing of the end below asks for the quiz again, so the mock needs an answer by then.
  vi.mocked(api.getDrawingQuiz).mockResolvedValue({ game: null, leaderboard: [] });
  hear(core, solved);
  // An error survives only while the same quiz is still live, so the end clears it.
  expect(drawingQuiz.get(core).error).toBeUndefined();
  askForDrawingQuiz(core);
  expect(core.state.view.dialogs).toHaveLength(1);
});
