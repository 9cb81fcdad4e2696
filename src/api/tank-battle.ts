import { type TankAction, TankBattleResponse, TankReplayEnvelope } from "../contracts/tank-battle";
import { get, post, url } from "./request";

/** A turn is short: an answer that takes longer is as good as lost. */
const longestWaitMs = 8000;

/** The conversation's battle, after the action if there is one. */
export function requestTankBattle(
  conversationId: string,
  action?: TankAction,
  overtaken?: AbortSignal,
): Promise<TankBattleResponse> {
  const path = url`/api/v1/conversations/${conversationId}/tank-battle`;
  const timeout = AbortSignal.timeout(longestWaitMs);
  const signal = overtaken ? AbortSignal.any([overtaken, timeout]) : timeout;
  return action
    ? post(TankBattleResponse, path, action, { signal })
    : get(TankBattleResponse, path, { signal });
}

export const getTankReplay = (conversationId: string, signal?: AbortSignal) =>
  get(TankReplayEnvelope, url`/api/v1/conversations/${conversationId}/tank-battle/replay`, { signal });
