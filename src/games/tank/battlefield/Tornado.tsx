/*
 * Stacks 18 rings, 42 apart, from the top of the view downward, each swaying a little out of step
 * with the next.
 */
import type { Scene } from "./scene";

export function Tornado({ scene, top }: { scene: Scene; top: number }) {
  const { game, clock, isMotionReduced, isReplaying } = scene;
  const before = isReplaying ? game.shot?.tornadoBefore : undefined;
  // Only undefined falls back to the current tornado; null is kept and draws none.
  const tornado = before === undefined ? game.gdd.tornado : before;
  if (!tornado) return null;
  return (
    <g fill="none" stroke="#d5f6ff" strokeWidth="6" opacity="0.6">
      {Array.from({ length: 18 }, (_, ring) => (
        <ellipse
          // biome-ignore lint/suspicious/noArrayIndexKey: a ring is its number
          key={ring}
          cx={tornado.x + (isMotionReduced ? 0 : 10 * Math.sin(clock / 130 + ring))}
          cy={top + 42 * ring}
          rx={25 + 9 * (ring % 3)}
          ry="12"
        />
      ))}
    </g>
  );
}
