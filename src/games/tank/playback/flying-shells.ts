import type { TankPoint, TankShot, TankShotPath } from "../../../contracts/tank-battle";
import { pathTimes } from "./timeline";

export interface FlyingShell extends TankPoint {
  index: number;
  path: TankShotPath;
  /** How many of the path's points lie behind it. */
  passed: number;
  /** Where it flies, in degrees from the right, clockwise. */
  heading: number;
  /** Milliseconds since its launch. */
  age: number;
}

/** The shells in the air so many milliseconds after the shot. Later stages of a shell burst where it lay. */
export function findFlyingShells(shot: TankShot, elapsed: number): FlyingShell[] {
  return shot.paths.flatMap((path, index) => {
    const { launch, impact } = pathTimes(shot, index);
    if (path.stage || elapsed < launch || elapsed >= impact) return [];
    const age = elapsed - launch;
    const lastPoint = path.points.length - 1;
    const way = Math.min(lastPoint, (age / Math.max(1, impact - launch)) * lastPoint);
    const passed = Math.floor(way);
    const from = path.points[passed];
    if (!from) return [];
    const to = path.points[passed + 1] ?? from;
    const share = way - passed;
    return [
      {
        index,
        path,
        passed,
        age,
        x: from.x + (to.x - from.x) * share,
        y: from.y + (to.y - from.y) * share,
        heading: (Math.atan2(to.y - from.y, to.x - from.x) * 180) / Math.PI,
      },
    ];
  });
}
