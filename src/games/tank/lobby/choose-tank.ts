import type { TankId } from "../../../contracts/tank-battle";
import type { Core } from "../../../core/core";
import { sendTankAction } from "../session/actions";
import { canCreate, findMe } from "../session/situation";
import { battleState, type TankBattle } from "../session/tank-battle";
import { isStarting } from "./room-options";

export function isRandomChosen(battle: TankBattle): boolean {
  const me = battle.game?.status === "lobby" ? findMe(battle) : undefined;
  return me ? (me.randomTank ?? false) : battle.isRandomTank;
}

/** Whoever is ready keeps their tank until the host starts; then everybody may change once more. */
export function mayChooseTank(battle: TankBattle): boolean {
  const isReady = !canCreate(battle) && findMe(battle)?.ready;
  return !battle.isBusy && (!isReady || isStarting(battle));
}

/** Chooses a tank, or leaves the choice to chance when none is given. */
export function chooseTank(core: Core, choice?: TankId): void {
  const isRandomTank = choice === undefined;
  const tank = choice ?? battleState.get(core).tank;
  battleState.patch(core, { tank, isRandomTank });
  const battle = battleState.get(core);
  if (battle.game?.status !== "lobby" || !findMe(battle)) return;
  void sendTankAction(core, { type: "select", tank, randomTank: isRandomTank });
}
