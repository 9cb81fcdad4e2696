import type { TankBattleState, TankDirection, TankPlayer } from "../../contracts/tank-battle";
import { isRulesGame } from "./engine/game";

const earlierMiddle = 540;

/** Where a tank looks that nobody has turned: to the only other one, or else to the middle of the field. */
export function turnInwards(
  game: TankBattleState,
  players: readonly TankPlayer[],
  { accountId, x }: Pick<TankPlayer, "accountId" | "x">,
): TankDirection {
  const opponent = players.find((player) => player.accountId !== accountId);
  const isDuel = isRulesGame(game) && game.gdd.version >= 6 && players.length === 2;
  const middle = isRulesGame(game) ? game.gdd.bands.length / 2 : earlierMiddle;
  return (isDuel && opponent ? opponent.x : middle) < x ? -1 : 1;
}
