import type { TankAmmo, TankId, TankItemId } from "../../contracts/tank-battle";
import { tankBattleConstants } from "./engine/constants";
import { tankKinds } from "./engine/tank-kinds";

const { chargeCycleMs, doubleDelay, doubleSpecialDelay } = tankBattleConstants;

export function clamp01(value: number): number {
  return Math.min(1, Math.max(0, value));
}

/** Health and damage as people read them. */
export function displayTenths(value: number): number {
  return Math.round(value * 10);
}

/** The power of a shot whose charge has been held for so long. */
export function chargePower(heldMs: number): number {
  return Math.min(100, Math.round((Math.max(0, heldMs) * 200) / chargeCycleMs));
}

/** What the next shot will add to a tank's delay, without the way that it has moved. */
export function previewDelay(tank: TankId, ammo: TankAmmo = "basic", item: TankItemId | null = null): number {
  const { delay, secondary } = tankKinds[tank];
  if (item === "teleport") return delay + 200;
  const isSpecial = ammo === "special";
  const forDouble = isSpecial ? doubleSpecialDelay : doubleDelay;
  return delay + (isSpecial ? secondary.delay : 0) + (item === "double" ? forDouble : 0);
}
