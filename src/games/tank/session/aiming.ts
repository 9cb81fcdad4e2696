import type { TankAmmo, TankDirection, TankItemId } from "../../../contracts/tank-battle";
import type { Core } from "../../../core/core";
import { tankKinds } from "../engine/tank-kinds";
import { sendTankAction } from "./actions";
import { canAim, findMe, isHeld, isInstant, mayAct, shownTank } from "./situation";
import { battleState } from "./tank-battle";

/** Sets the barrel's angle, as far as it turns; a lock keeps it where it is. */
export function setAngle(core: Core, angle: number): void {
  battleState.patch(core, (battle) => {
    if (!canAim(battle) || isHeld(battle, "lockAngle")) return {};
    const { minAngle, maxAngle } = tankKinds[shownTank(battle)];
    return { angle: Math.min(maxAngle, Math.max(minAngle, Math.round(angle))) };
  });
}

export function turnBarrel(core: Core, degrees: number): void {
  setAngle(core, battleState.get(core).angle + degrees);
}

/** Sets the power to fire with when no charge gives it, and marks it on the gauge. */
export function setPower(core: Core, wanted: number): void {
  const power = Math.min(100, Math.max(0, Math.round(wanted) || 0));
  battleState.patch(core, { power, powerTarget: power });
}

/** Takes up a weapon in place of the teleport, which would be fired instead. */
export function chooseWeapon(core: Core, ammo: TankAmmo): void {
  battleState.patch(core, ({ item }) => ({ ammo, item: item === "teleport" ? null : item }));
}

export function toggleItem(core: Core, item: TankItemId): void {
  battleState.patch(core, (battle) => ({ item: battle.item === item ? null : item }));
}

/** Chooses the next item that the person holds, round and round; equal ones count as one. */
export function chooseNextItem(core: Core): boolean {
  const battle = battleState.get(core);
  const held = [...new Set(findMe(battle)?.inventory)];
  const next = held[battle.item ? held.indexOf(battle.item) + 1 : 0] ?? held[0];
  if (next) battleState.patch(core, { item: next });
  return next !== undefined;
}

/** Drives a step to one side; tells whether it was possible. */
export async function driveTank(core: Core, direction: TankDirection): Promise<boolean> {
  const fuel = findMe(battleState.get(core))?.fuel ?? 0;
  return fuel > 0 && sendTankAction(core, { type: "move", direction });
}

/** Uses the chosen item, if it needs no shot. */
export async function applyChosenItem(core: Core): Promise<boolean> {
  const battle = battleState.get(core);
  const { item } = battle;
  if (!item || !isInstant(battle) || !mayAct(battle)) return false;
  const isAccepted = await sendTankAction(core, { type: "item", item });
  if (isAccepted) battleState.patch(core, { item: null });
  return isAccepted;
}

async function fire(core: Core, power: number): Promise<boolean> {
  const { direction, angle, item, ammo } = battleState.get(core);
  const isAccepted = await sendTankAction(core, { type: "fire", direction, angle, power, item, ammo });
  if (isAccepted) battleState.patch(core, { item: null });
  return isAccepted;
}

/** Fires with the power of a charge, unless a lock dictates another; an item that needs no shot is used instead. */
export function fireCharged(core: Core, charge: number): Promise<boolean> {
  const battle = battleState.get(core);
  if (isInstant(battle)) return applyChosenItem(core);
  return fire(core, isHeld(battle, "lockPower") ? battle.power : charge);
}

export function mayFireTyped(battle: Parameters<typeof mayAct>[0]): boolean {
  return mayAct(battle) && !isInstant(battle);
}

/** Fires with the power that was set, without a charge. */
export async function fireTyped(core: Core): Promise<void> {
  const battle = battleState.get(core);
  if (mayFireTyped(battle)) await fire(core, battle.power);
}
