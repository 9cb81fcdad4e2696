import type { TankPoint } from "../../../contracts/tank-battle";
import { tankBattleConstants } from "../engine/constants";

const { width: fieldWidth, height: fieldHeight } = tankBattleConstants.world;

/** How far above the field the camera may look. */
export const skyHeight = 600;

export interface ViewSize {
  width: number;
  height: number;
}

/** What a board of this size shows of the field: as much as fits, but neither too little nor too much. */
export function fitViewport(width: number, height: number): ViewSize {
  const shown = Math.min(1280, Math.max(640, width));
  return { width: shown, height: (shown * height) / Math.max(1, width) };
}

/** The field's point in the view's top left corner when the camera looks at another one. */
export function placeCamera(view: ViewSize, x: number, y: number, width: number = fieldWidth): TankPoint {
  return {
    x: Math.max(0, Math.min(width - view.width, x - view.width / 2)),
    y: Math.max(-skyHeight, Math.min(fieldHeight - view.height, y - view.height * 0.72)),
  };
}

const shakeMs = 340;

/** How an impact shakes the view; `age` in milliseconds, the rotation in degrees. */
export function shakeOffset(age: number, strength: number): TankPoint & { rotation: number } {
  if (age < 0 || age >= shakeMs || strength <= 0) return { x: 0, y: 0, rotation: 0 };
  const force = (1 - age / shakeMs) ** 2 * strength;
  return {
    x: Math.cos(age * 0.075) * 9 * force,
    y: -Math.cos(age * 0.11) * 6 * force,
    rotation: Math.sin(age * 0.065) * 0.35 * force,
  };
}
