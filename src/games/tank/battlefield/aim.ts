import type { TankDirection, TankPlayer, TankPoint } from "../../../contracts/tank-battle";
import { tankKinds } from "../engine/tank-kinds";

/** The angle at which a tank aims at a point of the field, as far as its barrel turns. */
export function aimFromPointer(
  pointer: TankPoint,
  tank: Pick<TankPlayer, "tank" | "x" | "y">,
  direction: TankDirection,
  tilt: number,
): number {
  const lean = (tilt * Math.PI) / 180;
  const pivot = { x: tank.x + 12 * Math.sin(lean), y: tank.y - 12 + 12 * Math.cos(lean) };
  const elevation = Math.atan2(pivot.y - pointer.y, (pointer.x - pivot.x) * direction);
  const angle = Math.round((elevation * 180) / Math.PI) - direction * tilt;
  const { minAngle, maxAngle } = tankKinds[tank.tank];
  return Math.min(maxAngle, Math.max(minAngle, angle));
}
