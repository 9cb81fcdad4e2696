/*
 * Draws each flying shell at its current place and heading, over a short trail.
 */
import { ProjectileSprite } from "../sprites/ProjectileSprite";
import { shellColour } from "../sprites/shell-colours";
import type { Scene } from "./scene";

/** The shells in the air, each with the way that it has just come. */
export function Shells({ scene: { game, shells, isMotionReduced } }: { scene: Scene }) {
  const { shot } = game;
  if (!shot) return null;
  const { ammo = "basic", teleport, playersBefore, shooterId } = shot;
  // Taken from the players as they were before the shot; it stays undefined if the shooter is not
  // among them.
  const tank = playersBefore.find(({ accountId }) => accountId === shooterId)?.tank;
  return shells.map(({ index, path, passed, x, y, heading, age }) => {
    // Up to seven passed points and then the shell's own place, so the line reaches it. With 10
    // passed these are points 4 to 10; with 3 passed, points 0 to 3.
    const trail = [...path.points.slice(Math.max(0, passed - 6), passed + 1), { x, y }];
    return (
      <g key={index}>
        <polyline
          points={trail.map((point) => `${point.x},${point.y}`).join(" ")}
          fill="none"
          stroke={shellColour(tank, ammo, path.effect, teleport)}
          strokeWidth="3"
          strokeLinecap="round"
          strokeLinejoin="round"
          opacity="0.5"
        />
        <g transform={`translate(${x} ${y}) rotate(${heading})`}>
          <ProjectileSprite
            tank={tank}
            ammo={ammo}
            effect={path.effect}
            teleport={teleport}
            boosted={typeof path.boostIndex === "number" && passed >= path.boostIndex}
            age={age}
            index={index}
            reduced={isMotionReduced}
          />
        </g>
      </g>
    );
  });
}
