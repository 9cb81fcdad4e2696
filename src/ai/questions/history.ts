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
import { questions } from "./questions";

/** Deletes something of a conversation's history and then shows what is left, if it still shows that conversation. */
async function deleteTurns(
  core: Core,
  request: (conversationId: string) => Promise<void>,
  isLeft: (turn: AssistantTurn) => boolean,
  failure: KnownText,
): Promise<void> {
  const { conversationId } = questions.get(core);
  if (conversationId === undefined) return;
  const apply = (change: () => void) => {
    if (questions.get(core).conversationId === conversationId) change();
  };
  try {
    await removeOnce(
      () => request(conversationId),
      async () => (await getAiAssistantHistory(conversationId, maxHistoryTurns)).turns.every(isLeft),
    );
    apply(() => questions.patch(core, ({ turns }) => ({ turns: turns.filter(isLeft), error: undefined })));
  } catch {
    const error = core.t(failure);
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
