/*
 * Draws the flash at the first point of a path, turned towards the second, and fades it out while
 * its streaks run forwards and spread.
 */
import type { TankPoint } from "../../../contracts/tank-battle";

const flashMs = 280;
const streaks = [0, 1, 2, 3, 4];

/** Fire from a barrel that has just shot; `age` in milliseconds. */
export function MuzzleFlash({ points, age }: { points: readonly TankPoint[]; age: number }) {
  // A path of a single point uses that point twice, which gives an angle of 0 and a flash to the
  // right. An empty path draws nothing.
  const [muzzle, next = muzzle] = points;
  if (!muzzle || !next || age >= flashMs) return null;
  const turn = (Math.atan2(next.y - muzzle.y, next.x - muzzle.x) * 180) / Math.PI;
  // After 100 ms the streaks start at 24, and the outermost lie 15 to either side of the middle.
  return (
    <g
      className="tank-muzzle-flash"
      transform={`translate(${muzzle.x} ${muzzle.y}) rotate(${turn})`}
      opacity={1 - age / flashMs}
    >
      <ellipse cx="17" rx="43" ry="25" fill="url(#tank-blast)" />
      <path
        d="M0 -7L14 -18L20 -8L38 -14L36 -4L61 0L36 4L38 14L20 8L14 18L0 7Z"
        fill="#fff3c4"
        stroke="#ffab2e"
        strokeWidth="2"
        strokeLinejoin="round"
      />
      <ellipse cx="12" rx="13" ry="6" fill="#ffffff" />
      {streaks.map((streak) => (
        <path
          key={streak}
          d={`M${8 + 0.16 * age} ${(streak - 2) * (4 + 0.035 * age)}h${15 + 3 * streak}`}
          stroke={streak % 2 === 0 ? "#fffdf2" : "#ffab2e"}
          strokeWidth="2.5"
          strokeLinecap="round"
        />
      ))}
    </g>
  );
}
