/*
 * Takes assistant questions through their life against a mocked server: asked, queued, stopped,
 * failed, found again in the history, and left for a later visit or page. A new `core` is made
 * before each test, with "general" open and one turn, "old", loaded. Tests then hold requests open
 * through `promise` and `holdStream` and decide in what order they report, fail or end, which is
 * how late and crossing replies are produced. What comes of it is read from the shared feature
 * states, the calls the server received, and browser storage. A stream has to be held before the
 * question that will use it is asked.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import * as api from "../../api/ai/assistant";
import { HttpError } from "../../api/request";
import type { AssistantStreamEvent, AssistantTurn } from "../../contracts/ai/assistant";
import type { Core } from "../../core/core";
import { aDirectMessage, createTestCore } from "../../core/test-core";
import { later } from "../later";
import { chosenScope } from "../scope";
import { selectionSummary } from "../selection-summary/selection-summary";
import { catchUpOnAnswers, clearHistory } from "./history";
import { followSentQuestion, questionDraft, writeQuestion } from "./question-draft";
import { type Question, questions } from "./question-state";
import {
  askAssistant,
  cancelQuestion,
  catchUpOnPending,
  leaveQuestions,
  openQuestions,
  retryQuestion,
} from "./questions";

// Automocking leaves the api functions without a result, so whatever a test lets the code call
// needs a reply set up first. Vitest hoists this call above the imports, so the question code gets
// the mocks as well.
vi.mock("../../api/ai/assistant");

const server = vi.mocked(api);
const evidence = {
  documentMode: "automatic",
  attachmentIds: [],
  externalSources: [],
  personalSources: [],
  timeZone: "Asia/Seoul",
} satisfies Question["evidence"];
/**
 * Tests compare this very object with `toBe`, and `cancelQuestion` finds its target by identity,
 * not by id. Spread copies with another text are therefore separate questions even though they
 * keep the same id.
 */
const question: Question = {
  id: "question",
  text: "결정사항은?",
  period: { from: "2026-03-01T00:00:00.000Z", to: "2026-03-02T00:00:00.000Z", label: ["어제", "Yesterday"] },
  evidence,
  isAboutDocuments: false,
};

/**
 * The question "?" differs from the texts asked here, so such a turn is not mistaken for an answer
 * when the history is searched. A test that wants a match overrides `question` and `askedAt`. The
 * creation time is the same for all unless overridden, too.
 */
function aTurn(id: string): AssistantTurn {
  const at = "2026-03-02T00:00:00.000Z";
  return {
    id,
    channelId: "general",
    question: "?",
    answer: "!",
    sources: [],
    scope: "channel",
    from: at,
    to: at,
    truncated: false,
    inputMessageCount: 1,
    askedAt: at,
    createdAt: at,
  };
}

/** What a request will come to, as the test decides. */
function promise<Value = void>() {
  // These fillers only satisfy the compiler's check for assignment before use: a Promise runs its
  // executor at once, so both are replaced before the function returns.
  let end: (value: Value) => void = () => {};
  let fail: (failure: unknown) => void = () => {};
  const ending = new Promise<Value>((resolve, reject) => {
    end = resolve;
    fail = reject;
  });
  return { ending, end, fail };
}

/** A stream that the test goes on with: an event, an error, or its end. */
function holdStream() {
  let onEvent: (event: AssistantStreamEvent) => void = () => {};
  const { ending, end, fail } = promise();
  // Serves a single call; several held streams are used up in the order they were made. The abort
  // signal is ignored, so a stopped stream stays open until the test fails or ends it.
  server.streamAiAssistantAnswer.mockImplementationOnce((_id, _question, listener) => {
    onEvent = listener;
    return ending;
  });
  // `send` looks up `onEvent` at the time of sending. Returning `onEvent` itself would hand out
  // the filler, as the listener arrives only once a question is asked.
  return { send: (event: AssistantStreamEvent) => onEvent(event), end, fail };
}

/**
 * Waits for the assistant to be idle, not for one particular question: where another waits in
 * line, it becomes pending in the same step and this goes on waiting. After a result or a cancel
 * it passes at once.
 */
const settle = () => vi.waitFor(() => expect(questions.get(core).pending).toBeUndefined());
const turnIds = () => questions.get(core).turns.map(({ id }) => id);

let core: Core;
beforeEach(async () => {
  core = createTestCore({ directMessages: [aDirectMessage("dm-1")] });
  // A standing reply, also used when a lost answer is looked up. Tests put a `Once` reply in front
  // of it or replace it.
  server.getAiAssistantHistory.mockResolvedValue({ turns: [aTurn("old")] });
  openQuestions(core, "general");
  // `openQuestions` does not return the promise of its history request, so the state has to tell
  // when "old" has arrived. Otherwise that reply could land in the middle of a test.
  await vi.waitFor(() => expect(questions.get(core).loading).toBe(false));
});
afterEach(() => {
  core.guards.stop();
  vi.useRealTimers();
  // Also drops held streams that no question has used, which would otherwise answer the first
  // question of the next test.
  vi.resetAllMocks();
  vi.unstubAllGlobals();
});

test("an answer comes step by step and joins the latest fifty", async () => {
  // A chosen scope that does not fit the open channel: the request below must still carry
  // "channel".
  chosenScope.patch(core, { scope: "direct_all" });
  // Fills the list to its limit with ids "0" to "49". The new answer would make 51, so "0" is
  // dropped and "1" becomes the first.
  questions.patch(core, { turns: Array.from({ length: 50 }, (_, index) => aTurn(`${index}`)) });
  const stream = holdStream();
  askAssistant(core, question);
  expect(server.getAiAssistantHistory).toHaveBeenCalledWith("general", 50);
  // Can be read without waiting: a question with neither an earlier `askedAt` nor `sources`
  // reaches the server within `askAssistant` itself.
  const [id, request] = server.streamAiAssistantAnswer.mock.calls[0] ?? [];
  const { from, to } = question.period;
  expect([id, request]).toEqual([
    "general",
    { question: question.text, from, to, scope: "channel", ...evidence },
  ]);

  stream.send({ type: "progress", phase: "analyzing", completed: 1, total: 2 });
  expect(questions.get(core).progress?.completed).toBe(1);
  stream.send({ type: "result", turn: aTurn("new") });
  expect([turnIds().length, turnIds()[0], turnIds().at(-1)]).toEqual([50, "1", "new"]);
  // The result has already cleared `pending`, so the end of the stream finds nothing unanswered
  // and notes no failure.
  stream.end();
  await settle();
  expect(questions.get(core)).toMatchObject({ pending: undefined, progress: undefined, failed: [] });
});

test.each([
  ["a refusal", new HttpError(429, "AI_QUOTA", "오늘 한도를 다 썼습니다."), "오늘 한도를 다 썼습니다."],
  ["a lost connection", new TypeError("Failed to fetch"), "AI 답변을 만들지 못했습니다."],
  ["a stream without an answer", undefined, "AI 답변을 만들지 못했습니다."],
])("after %s the question can be asked again about the same time", async (_, failure, message) => {
  const stream = holdStream();
  askAssistant(core, question);
  // Without a failure the stream ends normally but has brought no result. No error is caught then,
  // and the message is the default one that `answer` starts with.
  if (failure) stream.fail(failure);
  else stream.end();
  await settle();
  expect(questions.get(core).failed).toMatchObject([{ question, error: message }]);

  const again = holdStream();
  // The failed copy carries the `askedAt` of its first attempt, so `answer` searches the history
  // before it asks again. That is why the question is pending at once, but the second request has
  // to be waited for.
  for (const one of questions.get(core).failed) retryQuestion(core, one, one.question);
  expect(questions.get(core)).toMatchObject({ failed: [], pending: question });
  await vi.waitFor(() => expect(server.streamAiAssistantAnswer).toHaveBeenCalledTimes(2));
  // The period travels with the question as fixed moments, so "yesterday" still means the same day
  // however late the retry.
  expect(server.streamAiAssistantAnswer.mock.calls[1]?.[1]).toMatchObject({ from: question.period.from });
  again.send({ type: "result", turn: aTurn("new") });
  again.end();
  await settle();
  expect(turnIds()).toEqual(["old", "new"]);
});

test("an answer that was lost on its way is fetched, and not asked for again", async () => {
  const stream = holdStream();
  askAssistant(core, question);
  // Matches by text and by a moment no earlier than the asking, less the clock tolerance; its id
  // plays no part.
  const lost = { ...aTurn("lost"), question: question.text, askedAt: new Date().toISOString() };
  server.getAiAssistantHistory.mockResolvedValue({ turns: [aTurn("old"), lost] });
  stream.fail(new TypeError("Failed to fetch"));
  await settle();
  expect([turnIds(), questions.get(core).failed]).toEqual([["old", "lost"], []]);
});

test("an answer whose line has gone without a word is fetched, and the next question has its turn", async () => {
  holdStream();
  holdStream();
  askAssistant(core, question);
  askAssistant(core, { ...question, text: "다음은?" });
  // The history still holds only "old", so this first look must leave the running question alone.
  await catchUpOnPending(core);
  expect(questions.get(core).pending).toBe(question);
  const now = new Date().toISOString();
  const lost = { ...aTurn("lost"), question: question.text, askedAt: now, createdAt: now };
  server.getAiAssistantHistory.mockResolvedValue({ turns: [aTurn("old"), lost] });
  await catchUpOnPending(core);
  expect([turnIds(), questions.get(core).pending?.text]).toEqual([["old", "lost"], "다음은?"]);
});

test("a question whose answer shows once the line is back has not failed", async () => {
  const stream = holdStream();
  askAssistant(core, question);
  // Used up by the search that follows the broken stream. As that fails too, the question counts
  // as failed for now, until the history can be read again.
  server.getAiAssistantHistory.mockRejectedValueOnce(new TypeError("Failed to fetch"));
  stream.fail(new TypeError("Failed to fetch"));
  await settle();
  expect(questions.get(core).failed).toHaveLength(1);
  const now = new Date().toISOString();
  const lost = { ...aTurn("lost"), question: question.text, askedAt: now, createdAt: now };
  server.getAiAssistantHistory.mockResolvedValue({ turns: [aTurn("old"), lost] });
  await catchUpOnAnswers(core);
  expect([turnIds(), questions.get(core).failed]).toEqual([["old", "lost"], []]);
});

test("an answer that another device got in between joins in its order, and none that was deleted here or there", async () => {
  // The index becomes the last digit of the day, so the four are created on 10, 11, 12 and 13
  // March, in that order.
  const [first, between, last, gone] = ["first", "between", "last", "gone"].map((id, day) => ({
    ...aTurn(id),
    createdAt: `2026-03-1${day}T00:00:00.000Z`,
  }));
  if (!first || !between || !last || !gone) throw new Error("Four answers were made");
  questions.patch(core, { turns: [first, last, gone] });
  const history = promise<{ turns: AssistantTurn[] }>();
  server.getAiAssistantHistory.mockReturnValueOnce(history.ending);
  const caughtUp = catchUpOnAnswers(core);
  // "first" is deleted here while the request is under way, though the reply still lists it;
  // "gone" is missing from the reply. Neither may remain, and "between" has to come before "last".
  questions.patch(core, { turns: [last, gone] });
  const calendarAction = { status: "succeeded", operationId: "event", expiresAt: null } as const;
  history.end({ turns: [first, between, { ...last, calendarAction }] });
  await caughtUp;
  expect(turnIds()).toEqual(["between", "last"]);
  // An event that was approved there does not run out here.
  expect(questions.get(core).turns.at(-1)).toMatchObject({ calendarAction });
});

test("what is asked meanwhile waits for its turn, whatever becomes of the questions before it", async () => {
  // Three streams do for four questions, because the third is taken out of the line before its
  // turn.
  const streams = [holdStream(), holdStream(), holdStream()];
  const asked = ["첫째", "둘째", "셋째", "넷째"].map((text) => ({ ...question, text }));
  for (const one of asked) askAssistant(core, one);
  const texts = () => server.streamAiAssistantAnswer.mock.calls.map(([, request]) => request.question);
  expect(texts()).toEqual(["첫째"]);
  streams[0]?.fail(new TypeError("Failed to fetch"));
  await vi.waitFor(() => expect(texts()).toEqual(["첫째", "둘째"]));
  // Goes backwards so that the third is still waiting when it is removed. Stopping the second
  // first would start the third and use up the stream meant for the fourth.
  for (const one of asked.slice(1, 3).toReversed()) cancelQuestion(core, one);
  expect(texts()).toEqual(["첫째", "둘째", "넷째"]);
  expect(questions.get(core)).toMatchObject({ failed: [{ question: asked[0] }], waiting: [] });

  // Only a question that is begun once a failure has been seen takes its place.
  for (const [seenMs, left] of [
    [50, 1],
    [5000, 0],
  ] as const) {
    // `writeQuestion` marks a failure as left only when it is over 1000 ms old. After 50 ms it
    // stays in the list; after 5000 ms more the next question replaces it.
    vi.setSystemTime(Date.now() + seenMs);
    writeQuestion(core, "다섯째");
    // Empties the draft again, since failures are marked only when writing starts from an empty
    // one. Without this the second round would mark nothing.
    writeQuestion(core, "");
    askAssistant(core, question);
    expect(questions.get(core).failed).toHaveLength(left);
  }
});

test("a stopped question leaves nothing behind, whatever still comes", async () => {
  const stream = holdStream();
  askAssistant(core, question);
  cancelQuestion(core, question);
  expect(server.streamAiAssistantAnswer.mock.calls[0]?.[3]?.aborted).toBe(true);
  stream.send({ type: "result", turn: aTurn("late") });
  stream.fail(new DOMException("Aborted", "AbortError"));
  await settle();
  expect(questions.get(core)).toMatchObject({ pending: undefined, error: undefined, failed: [] });
  expect(turnIds()).toEqual(["old"]);
  expect(questionDraft.get(core).text).toBe("");
});

test("nothing of one conversation reaches another", async () => {
  vi.stubGlobal("confirm", () => true);
  const stream = holdStream();
  const clearing = promise();
  server.deleteAiAssistantHistory.mockReturnValue(clearing.ending);
  const history = promise<{ turns: AssistantTurn[] }>();
  // Meant for the reopening of "general" just below, so that this history is still on its way when
  // "random" is opened.
  server.getAiAssistantHistory.mockReturnValueOnce(history.ending);

  openQuestions(core, "general");
  askAssistant(core, question);
  askAssistant(core, { ...question, text: "담당자는?" });
  writeQuestion(core, "그리고");
  const cleared = clearHistory(core);

  server.getAiAssistantHistory.mockResolvedValue({ turns: [aTurn("of the other")] });
  openQuestions(core, "random");
  await vi.waitFor(() => expect(turnIds()).toEqual(["of the other"]));
  // From here on everything held for "general" arrives late: an answer, a failure, its history and
  // the end of the deletion. None of it may show in "random".
  stream.send({ type: "result", turn: aTurn("late") });
  stream.fail(new TypeError("Failed to fetch"));
  history.end({ turns: [aTurn("late history")] });
  clearing.end();
  await cleared;
  expect(turnIds()).toEqual(["of the other"]);
  expect(questions.get(core)).toMatchObject({ error: undefined, failed: [] });
  // The draft belongs to the user, not to a conversation, so it outlives the change.
  expect(questionDraft.get(core).text).toBe("그리고");
});

test("history that could not be deleted is told to whoever has gone on", async () => {
  vi.stubGlobal("confirm", () => true);
  const clearing = promise();
  server.deleteAiAssistantHistory.mockReturnValue(clearing.ending);
  core.patch("view", { standingPanel: "assistant" });
  const cleared = clearHistory(core);
  // The panel closes before the deletion fails, so the error has to appear as a general notice.
  core.patch("view", { standingPanel: undefined });
  clearing.fail(new HttpError(503, "BUSY", "…"));
  await cleared;
  expect(core.state.feedback.notices).toEqual([{ text: "AI 대화 기록을 지우지 못했습니다." }]);
});

test("questions go on unseen, and end with their conversation", () => {
  holdStream();
  const open = (id: string) => {
    core.patch("view", { conversation: { id, kind: "channel" } });
    // The start of the page is told late, to code that comes later.
    later.on.conversationLeft(core);
  };
  const stop = later.start(core);
  const selection = { startMessageId: "1", endMessageId: "2", messageCount: 2 };
  const shown = { selection, askedAt: 0, retryable: true };
  const summary = { ...shown, progress: undefined, result: undefined, error: undefined };
  selectionSummary.patch(core, { shown: summary });
  // A summary with neither result nor error counts as still running, so the question waits in line
  // although no other is pending.
  askAssistant(core, question);
  expect(questions.get(core).pending).toBeUndefined();
  // No panel shows by then.
  selectionSummary.patch(core, { shown: { ...summary, error: "…" } });
  expect(questions.get(core).pending).toBe(question);
  open("general");
  openQuestions(core, "general");
  expect(questions.get(core)).toMatchObject({ conversationId: "general", pending: question });

  open("random");
  expect(questions.get(core)).toMatchObject({ conversationId: undefined, pending: undefined });
  stop();
});

test("whoever comes back goes on reading while the latest history is on its way", async () => {
  questions.patch(core, { turns: ["old", "deleted there", "deleted here"].map(aTurn) });
  const history = promise<{ turns: AssistantTurn[] }>();
  server.getAiAssistantHistory.mockReturnValueOnce(history.ending);
  openQuestions(core, "general");
  expect(turnIds()).toEqual(["old", "deleted there", "deleted here"]);
  const stream = holdStream();
  askAssistant(core, question);
  stream.send({ type: "result", turn: aTurn("answered here") });
  questions.patch(core, ({ turns }) => ({ turns: turns.filter(({ id }) => id !== "deleted here") }));
  // The reply lacks "deleted there", which goes, and still has "deleted here", which must not
  // return. "answered here" is missing as well but stays, because it came after the request was
  // sent.
  history.end({ turns: ["old", "deleted here", "answered there"].map(aTurn) });
  await vi.waitFor(() => expect(questions.get(core).loading).toBe(false));
  expect(turnIds()).toEqual(["old", "answered there", "answered here"]);
});

test("a question that was left waits in its conversation until it turns out to have been answered", async () => {
  const visit = async (id: string) => {
    openQuestions(core, id);
    await vi.waitFor(() => expect(questions.get(core).loading).toBe(false));
    return questions.get(core).failed.map((one) => one.question);
  };
  const stream = holdStream();
  askAssistant(core, question);
  const next = { ...question, text: "담당자는?" };
  askAssistant(core, next);
  expect(await visit("random")).toEqual([]);
  // Another team may take the place of this one, too.
  leaveQuestions(core);
  // Both come back as failed questions, the one that was running before the one that waited.
  expect(await visit("general")).toMatchObject([question, next]);
  expect(await visit("random")).toEqual([]);

  const askedAt = new Date().toISOString();
  const answered = { ...aTurn("answered"), question: question.text, askedAt };
  // Replaces the history without "old". The turn fits the first question by text and time, so only
  // the second is still offered.
  server.getAiAssistantHistory.mockResolvedValue({ turns: [answered] });
  expect(await visit("general")).toMatchObject([next]);
  expect(turnIds()).toEqual(["answered"]);
  stream.end();
});

test.each([
  ["their page", false],
  ["the app around their page", true],
])("questions come back once after a phone has ended %s without a word", (_, isApp) => {
  if (isApp) vi.stubGlobal("androidBridge", {});
  holdStream();
  const stop = later.start(core);
  const next = { ...question, id: "next", text: "담당자는?" };
  askAssistant(core, question);
  askAssistant(core, next);
  // Kept by reference and put back after the new core is made, as a phone would keep them. In the
  // app case the session storage is not handed on, so the questions must survive without it. No
  // `pagehide` is fired in either case.
  const { localStorage: kept, sessionStorage: ofTab } = globalThis;
  const comeBack = () => {
    const page = createTestCore({});
    vi.stubGlobal("localStorage", kept);
    if (!isApp) vi.stubGlobal("sessionStorage", ofTab);
    openQuestions(page, "general");
    return questions.get(page).failed.map((one) => one.question);
  };
  expect(comeBack()).toMatchObject([question, next]);
  // The first return took the questions out of storage, so another page must not offer them twice.
  expect(comeBack()).toEqual([]);
  stop();
});

test("another window that has sent its question leaves a half-written one to the next tab", () => {
  const key = "pellora-ai-question:user";
  const listen = vi.fn<typeof addEventListener>();
  vi.stubGlobal("addEventListener", listen);
  followSentQuestion(core);
  writeQuestion(core, "배너는");
  // "일정은?" does not begin with the text written here, so the draft is stored again. "배너는 언제?"
  // does, so it counts as finished and the storage stays empty.
  for (const [oldValue, kept] of [
    ["일정은?", "배너는"],
    ["배너는 언제?", null],
  ] as const) {
    // Browsers do not send a storage event to the window that made the change, so the test removes
    // the entry and calls the captured listener itself.
    localStorage.removeItem(key);
    const [, follow] = listen.mock.lastCall ?? [];
    if (typeof follow === "function")
      follow(Object.assign(new Event("storage"), { key, oldValue, newValue: null }));
    expect(localStorage.getItem(key)).toBe(kept);
  }
});

test("a page that comes back still has its own half-written question after another window has sent one", () => {
  writeQuestion(core, "배너는");
  localStorage.removeItem("pellora-ai-question:user");
  questionDraft.reset(core);
  expect(questionDraft.get(core).text).toBe("배너는");
});
