import { listMessages } from "../../api/messages";
import { runMiniGame } from "../../api/mini-games";
import type { Making } from "../../api/unanswered";
import type { MiniGameRequest, MiniGameResult } from "../../contracts/mini-games";
import type { Core } from "../../core/core";
import { followLatest } from "../../core/messages/open";
import { findConversation, getConversationType } from "../../core/team/team";

/** Of a game whose answer was lost, only the conversation tells what it came to. */
export type GameOutcome = MiniGameResult | "told in the conversation";

/** Has the server draw lots, and once, however often somebody has to try. `title` is the game's in its result. */
export async function runGame(
  core: Core,
  conversationId: string,
  request: MiniGameRequest,
  title: string,
  running: Making<GameOutcome>,
): Promise<GameOutcome> {
  const conversation = findConversation(core.state.team.bootstrap, conversationId);
  const type = conversation ? getConversationType(conversation) : "channel";
  const afterSequence = conversation?.lastSequence ?? 0;
  const find = async (): Promise<GameOutcome | undefined> => {
    const messages = await listMessages(conversationId, type, { afterSequence });
    const isTold = messages.some(({ text }) => text.startsWith(`**[미니게임 결과 · ${title}]**`));
    return isTold ? "told in the conversation" : undefined;
  };
  const wish = JSON.stringify(request);
  const earlier = await running.findEarlier(wish);
  const outcome = earlier ?? (await running.make(() => runMiniGame(conversationId, request), find, wish));
  // Its message tells everybody there.
  followLatest(core, conversationId);
  return outcome;
}
