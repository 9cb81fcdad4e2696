import type { TankShot } from "../../../contracts/tank-battle";
import { applyTankInput } from "../engine/apply-input";
import type { TankAim } from "../engine/flight";
import type { RulesGame } from "../engine/game";

/** The game after its first tank has fired: with the basic weapon to the right, unless told otherwise. */
export function fireForTest(game: RulesGame, aim: Partial<TankAim>): RulesGame & { shot: TankShot } {
  const [shooter] = game.players;
  if (!shooter) throw new Error("Somebody must fire");
  const action = { type: "fire", gameId: game.id, revision: game.revision } as const;
  const fullAim: TankAim = { direction: 1, angle: 30, power: 50, item: null, ammo: "basic", ...aim };
  const next = applyTankInput(game, shooter, { ...action, ...fullAim }, game.readyAt);
  if (!next.shot) throw new Error("Nothing was fired");
  return { ...next, shot: next.shot };
}
