/*
 * Draws each pillar as a glowing column with a dashed line running along it and its factor near
 * the top of the view.
 */
import type { Scene } from "./scene";

/** The pillars that amplify a passing shell; `top` is the view's upper edge. */
export function Pillars({ scene, top }: { scene: Scene; top: number }) {
  const { game, clock, isMotionReduced, isReplaying } = scene;
  // A replay shows the pillars from before the shot. An empty list counts as recorded, so it does
  // not fall back to the current ones.
  const pillars = (isReplaying && game.shot?.pillarsBefore) || game.gdd.pillars;
  // Swings between 0.2 and 0.4.
  const glow = isMotionReduced ? 0.3 : 0.3 + 0.1 * Math.sin(clock / 130);
  return pillars.map(({ x }) => (
    <g key={x} className="tank-pillar" transform={`translate(${x} 0)`}>
      <path d="M-18 -600H18V1200H-18Z" fill="#ffb02e" opacity={glow} />
      <path
        d="M0 -600V1200"
        stroke="#fff4c9"
        strokeWidth="3"
        strokeDasharray="12 17"
        strokeDashoffset={isMotionReduced ? 0 : -clock / 18}
      />
      <text className="tank-board-text" y={top + 90} fontSize="20" fill="#ffe9a8">
        ×1.50
      </text>
    </g>
  ));
}
