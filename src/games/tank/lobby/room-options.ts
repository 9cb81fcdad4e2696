import type { TankRoomOptions } from "../../../contracts/tank-battle";
import type { Core } from "../../../core/core";
import { sendTankAction } from "../session/actions";
import { canCreate } from "../session/situation";
import { battleState, type TankBattle } from "../session/tank-battle";

/** The options of the battle to come: those of its lobby, or else the person's own. Battles by earlier rules had none. */
export function shownOptions(battle: TankBattle): TankRoomOptions | undefined {
  return canCreate(battle) ? battle.options : battle.game?.gdd?.options;
}

/** Whether the battle waits for nothing more than the last choice of tanks. */
export function isStarting({ game }: TankBattle): boolean {
  return game?.status === "lobby" && game.gdd?.selectionUntil !== undefined;
}

export function changeOptions(core: Core, change: Partial<TankRoomOptions>): void {
  const battle = battleState.get(core);
  const shown = shownOptions(battle);
  if (!shown) return;
  const options = { ...shown, ...change };
  if (canCreate(battle)) battleState.patch(core, { options });
  else void sendTankAction(core, { type: "configure", options });
}
