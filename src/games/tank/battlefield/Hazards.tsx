/*
 * Each hazard of the scene's current moment gets a group at its own point, and its kind decides
 * what is drawn inside.
 */
import type { TankHazard } from "../../../contracts/tank-battle";
import { Fire } from "./Fire";
import { PoisonCloud } from "./PoisonCloud";
import type { Scene } from "./scene";

/** The mines, fires and poison clouds that lie about. */
export function Hazards({ scene }: { scene: Scene }) {
  // Reduced motion passes time 0, at which fire and gas stand still.
  const clock = scene.isMotionReduced ? 0 : scene.clock;
  return scene.moment.hazards.map((hazard) => (
    <g key={hazard.id} transform={`translate(${hazard.x} ${hazard.y})`}>
      {drawHazard(hazard, clock)}
    </g>
  ));
}

/**
 * Kinds other than flame and gas end up as the mine, which ignores radius and clock.
 */
function drawHazard({ kind, radius }: TankHazard, clock: number) {
  if (kind === "flame") return <Fire radius={radius} clock={clock} />;
  if (kind === "gas") return <PoisonCloud radius={radius} clock={clock} />;
  return (
    <g stroke="#4b3a1d" strokeWidth="1.5">
      <path d="M0 -4V-11" strokeLinecap="round" />
      <ellipse rx="9" ry="5" fill="#c79a45" />
      <circle cy="-11" r="1.8" fill="#ff5a4a" stroke="none" />
    </g>
  );
}
