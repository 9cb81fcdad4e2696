/*
 * Loads, refreshes and deletes the assistant's turns for a conversation, and keeps the shared
 * `questions` state in step with the server. Requests take time, in which turns can be added,
 * changed or deleted here or another conversation can open. So results are merged into the state
 * as it is on arrival, and applied only through a guard or after comparing the conversation's id.
 * `joinTurns` does the merging and keeps the order and the limit that the views rely on.
 */
import {
  deleteAiAssistantHistory,
  deleteAiAssistantTurn,
  getAiAssistantHistory,
} from "../../api/ai/assistant";
import { removeOnce } from "../../api/unanswered";
import { type AssistantTurn, maxHistoryTurns } from "../../contracts/ai/assistant";
import type { Core } from "../../core/core";
import { isDirectMessage } from "../../core/navigation/view";
import type { KnownText } from "../../language/texts";
import { isAssistantShown } from "../assistant";
import { findAnswerIn } from "./lost-answer";
import { type FailedQuestion, questions } from "./question-state";

export async function loadHistory(core: Core, conversationId: string, failures = 0): Promise<void> {
  const guard = core.guards.latest("assistant history");
  // Must be read before the request: `joinHistory` compares it with the turns at arrival to tell
  // what has changed here meanwhile. Read afterwards, both would be the same, and deleted turns
  // would come back.
  const known = questions.get(core).turns;
  try {
    const { turns } = await getAiAssistantHistory(conversationId, maxHistoryTurns);
    guard.apply(() =>
      questions.patch(core, (state) => ({
        turns: joinHistory(turns, known, state.turns),
        failed: dropAnswered(state.failed, turns),
        error: undefined,
      })),
    );
  } catch {
    guard.apply(() => questions.patch(core, { error: core.t("AI 대화 기록을 불러오지 못했습니다.") }));
    // The count of failures is handed on, so that each further try knows how many went before it.
    guard.retry(() => void loadHistory(core, conversationId, failures + 1), failures);
  }
  // Reached after success and failure alike, so a failed load ends the loading state too.
  guard.apply(() => questions.patch(core, { loading: false }));
}

/** The history, with what has been answered, approved and deleted here since it was asked for. */
function joinHistory(
  history: readonly AssistantTurn[],
  before: readonly AssistantTurn[],
  now: readonly AssistantTurn[],
): AssistantTurn[] {
  const isIn = (turns: readonly AssistantTurn[], { id }: AssistantTurn) => turns.some((one) => one.id === id);
  // Known when the request began and gone now means deleted here. The server's reply may still
  // hold such a turn.
  const isDeleted = (turn: AssistantTurn) => isIn(before, turn) && !isIn(now, turn);
  // `includes` compares objects, not ids, so a turn that was replaced here counts as new. With A
  // and B before, A, a changed B and C now, and A and B in the reply, the result takes A from the
  // reply and the changed B and C from here.
  return joinTurns(
    history.filter((turn) => !isDeleted(turn)),
    now.filter((turn) => !before.includes(turn)),
  );
}

/** Takes in what the person has asked, approved and deleted on another device since. */
export async function catchUpOnAnswers(core: Core): Promise<void> {
  const { conversationId, loading, pending, turns: known } = questions.get(core);
  // A running load or a pending question changes the turns itself, so nothing is fetched beside
  // it.
  if (conversationId === undefined || loading || pending) return;
  const { turns } = await getAiAssistantHistory(conversationId, maxHistoryTurns);
  // Another conversation may have opened during the request; its turns must not be mixed with
  // these.
  if (questions.get(core).conversationId !== conversationId) return;
  // Not those that have been deleted here meanwhile.
  const added = turns.filter(({ id }) => !known.some((turn) => turn.id === id));
  // Of the turns that both sides know, only those whose calendar action has succeeded are taken
  // from the reply. The others keep their local object, so their memoized drawings stay as they
  // are.
  const approved = turns.filter(({ calendarAction }) => calendarAction?.status === "succeeded");
  // Worked out from the turns known before the request. One answered here since then is missing
  // from the reply too, but must not pass for deleted.
  const deleted = known.filter(({ id }) => !turns.some((turn) => turn.id === id)).map(({ id }) => id);
  questions.patch(core, (state) => ({
    turns: joinTurns(
      state.turns
        .filter(({ id }) => !deleted.includes(id))
        .map((turn) => approved.find(({ id }) => id === turn.id) ?? turn),
      added,
    ),
    failed: dropAnswered(state.failed, added),
  }));
}

/** Those that have no answer even now: one may have been given after the line had broken. */
function dropAnswered(
  failed: readonly FailedQuestion[],
  turns: readonly AssistantTurn[],
): readonly FailedQuestion[] {
  // A question without `askedAt` stays, as there is no time by which to look for its answer.
  return failed.filter(
    ({ question: { text, askedAt } }) => askedAt === undefined || !findAnswerIn(turns, text, askedAt),
  );
}

/**
 * Merges two lists into one without duplicate ids, oldest first, and cuts it to the newest
 * `maxHistoryTurns`. Where both hold the same id, the turn from `later` wins, so callers pass the
 * fresher list second.
 */
export function joinTurns(
  earlier: readonly AssistantTurn[],
  later: readonly AssistantTurn[],
): AssistantTurn[] {
  const isNew = ({ id }: AssistantTurn) => !later.some((turn) => turn.id === id);
  // Two devices may have asked at once.
  return [...earlier.filter(isNew), ...later]
    .toSorted((one, other) => Date.parse(one.createdAt) - Date.parse(other.createdAt))
    .slice(-maxHistoryTurns);
}

/** Deletes something of a conversation's history and then shows what is left, if it still shows that conversation. */
async function deleteTurns(
  core: Core,
  request: (conversationId: string) => Promise<void>,
  isLeft: (turn: AssistantTurn) => boolean,
  failure: KnownText,
): Promise<void> {
  // Held from the start, so that the request and its check concern this conversation even if
  // another one opens meanwhile.
  const { conversationId } = questions.get(core);
  if (conversationId === undefined) return;
  const apply = (change: () => void) => {
    if (questions.get(core).conversationId === conversationId) change();
  };
  try {
    // The second function reads the history anew and is true when no turn that was to go is still
    // in it, which is also so for an empty history.
    await removeOnce(
      () => request(conversationId),
      async () => (await getAiAssistantHistory(conversationId, maxHistoryTurns)).turns.every(isLeft),
    );
    // Filters the turns as they are now, so answers that came in during the request stay.
    apply(() => questions.patch(core, ({ turns }) => ({ turns: turns.filter(isLeft), error: undefined })));
  } catch {
    const error = core.t(failure);
    // The error goes into the panel only while it shows this conversation. Otherwise a
    // notification carries it, as it would be missed there or stand under the wrong conversation.
    if (questions.get(core).conversationId === conversationId && isAssistantShown(core.state))
      questions.patch(core, { error });
    else core.notify({ text: error });
  }
}

export async function clearHistory(core: Core): Promise<void> {
  const question = isDirectMessage(core.state.view)
    ? "이 DM의 내 AI 대화 기록을 모두 지우시겠습니까?"
    : "이 채널의 내 AI 대화 기록을 모두 지우시겠습니까?";
  if (!confirm(core.t(question))) return;
  // The ids are noted before the request. A turn answered while it runs is not among them, so it
  // stays in view and does not make the check fail.
  const deleted = new Set(questions.get(core).turns.map(({ id }) => id));
  const isLeft = ({ id }: AssistantTurn) => !deleted.has(id);
  await deleteTurns(core, deleteAiAssistantHistory, isLeft, "AI 대화 기록을 지우지 못했습니다.");
}

export async function deleteTurn(core: Core, turnId: string): Promise<void> {
  if (!confirm(core.t("이 AI 대화 기록을 삭제하시겠습니까?"))) return;
  await deleteTurns(
    core,
    (conversationId) => deleteAiAssistantTurn(conversationId, turnId),
    ({ id }) => id !== turnId,
    "AI 대화 기록을 삭제하지 못했습니다.",
  );
}
