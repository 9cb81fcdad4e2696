/*
 * Shows one impact as a beam if the shot had one, then blast, glow, rays and damage figures, all
 * placed around the point that was hit. A single share from 0 to 1 drives growth and fading, so
 * nothing here keeps time itself.
 */
import type { TankPoint } from "../../../contracts/tank-battle";
import type { RulesGame } from "../engine/game";
import { displayTenths } from "../figures";
import { Blast } from "./Blast";
import { skyHeight } from "./camera";
import type { SeenImpact } from "./scene";

/**
 * Unit vectors 30 degrees apart, worked out once and scaled at each drawing.
 */
const rays = Array.from({ length: 12 }, (_, ray) => {
  const turn = (ray * Math.PI) / 6;
  return { x: Math.cos(turn), y: Math.sin(turn) };
});

interface ImpactProps extends SeenImpact {
  game: RulesGame;
  place: TankPoint;
  /** How much of the time for which it can be seen has passed. */
  share: number;
}

export function Impact({ game, index, path, feedback, place, share }: ImpactProps) {
  // At strength 0 the blast draws nothing, but glow and rays still appear.
  const { radius, hits, strength, kind } = feedback;
  // Inner and outer ends of the rays: 20 to 32 at first, 50 to 86 at the end, so they lengthen as
  // they fly outward.
  const [from, to] = [20 + 30 * share, 32 + 54 * share];
  return (
    <g className="tank-impact" transform={`translate(${place.x} ${place.y})`} opacity={1 - share}>
      {game.shot?.stamps?.[index]?.beam && (
        <path
          d={`M${-path.radius} ${-skyHeight - place.y}H${path.radius}V0H${-path.radius}Z`}
          fill="#c9f4ff"
          opacity="0.6"
        />
      )}
      <Blast map={game.gdd.options.map} radius={radius} strength={strength} share={share} />
      <circle
        r={Math.max(1, radius * (0.3 + share))}
        fill={kind === "teleport" ? "#5fe3ee" : "#ffab2e"}
        opacity="0.65"
      />
      <circle r={Math.max(1, radius * (0.2 + 0.5 * share))} fill="#fff3c4" />
      <path
        d={rays.map((ray) => `M${ray.x * from} ${ray.y * from}L${ray.x * to} ${ray.y * to}`).join("")}
        stroke="#fff3c4"
        strokeWidth="3"
        strokeLinecap="round"
      />
      {hits.map(({ accountId, damage }, hit) => (
        <text
          key={accountId}
          className="tank-board-text"
          y={-45 - 55 * share - 24 * hit}
          fontSize="24"
          fill="#fff1a8"
        >
          −{displayTenths(damage)}
        </text>
      ))}
    </g>
  );
}
