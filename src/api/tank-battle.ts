import { type TankAction, TankBattleResponse, TankReplayEnvelope } from "../contracts/tank-battle";
import { get, post, url } from "./request";

/** The conversation's battle, after the action if there is one. */
export function requestTankBattle(
  conversationId: string,
  action?: TankAction,
  signal?: AbortSignal,
): Promise<TankBattleResponse> {
  const path = url`/api/v1/conversations/${conversationId}/tank-battle`;
  return action
    ? post(TankBattleResponse, path, action, { signal })
    : get(TankBattleResponse, path, { signal });
}

export const getTankReplay = (conversationId: string, signal?: AbortSignal) =>
  get(TankReplayEnvelope, url`/api/v1/conversations/${conversationId}/tank-battle/replay`, { signal });
