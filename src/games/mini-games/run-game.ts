import { listChannelMessages, listDirectConversationMessages } from "../../api/messages";
import { runMiniGame } from "../../api/mini-games";
import type { Making } from "../../api/unanswered";
import type { MiniGameRequest, MiniGameResult } from "../../contracts/mini-games";
import type { Core } from "../../core/core";
import { followLatest } from "../../core/messages/open";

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
  const { channels, directMessages } = core.state.team.bootstrap;
  const isHere = ({ id }: { id: string }) => id === conversationId;
  const direct = directMessages.find(isHere);
  const afterSequence = (direct ?? channels.find(isHere))?.lastSequence ?? 0;
  const listMessages = direct ? listDirectConversationMessages : listChannelMessages;
  const find = async (): Promise<GameOutcome | undefined> => {
    const messages = await listMessages(conversationId, { afterSequence });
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
