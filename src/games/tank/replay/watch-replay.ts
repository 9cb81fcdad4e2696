import { getTankReplay } from "../../../api/tank-battle";
import type { RulesGame } from "../engine/game";
import { verifyTankReplay } from "../engine/replay";

export interface WatchedReplay {
  /** The first state, then one for every shot and every other change of turn. */
  frames: readonly RulesGame[];
  inputs: number;
  /** The server's record as it goes into a file. */
  record: string;
}

function isWorthSeeing(game: RulesGame, last: RulesGame | undefined): boolean {
  if (!last) return true;
  if (game.status === "lobby") return false;
  return game.shot?.id !== last.shot?.id || game.round !== last.round || game.status === "finished";
}

/** Fetches the replay of a conversation's last battle and plays it again here, which proves it. */
export async function watchReplay(conversationId: string, signal: AbortSignal): Promise<WatchedReplay> {
  const { data, signature } = await getTankReplay(conversationId, signal);
  const frames: RulesGame[] = [];
  const { records } = await verifyTankReplay({ data, signature }, (game) => {
    signal.throwIfAborted();
    if (isWorthSeeing(game, frames.at(-1))) frames.push(game);
  });
  return {
    frames,
    inputs: records.length,
    record: JSON.stringify({ data, signature }, null, 2),
  };
}
