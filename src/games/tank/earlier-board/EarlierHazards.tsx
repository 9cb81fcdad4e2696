/*
 * Draws each hazard around its own point: the outer group moves the origin there, and drawHazard
 * picks a shape by kind.
 */
import type { TankHazard } from "../../../contracts/tank-battle";

export function EarlierHazards({ hazards }: { hazards: readonly TankHazard[] }) {
  return hazards.map((hazard) => (
    <g key={hazard.id} transform={`translate(${hazard.x} ${hazard.y})`}>
      {drawHazard(hazard)}
    </g>
  ));
}

function drawHazard({ kind, radius }: TankHazard) {
  if (kind === "mine") {
    return (
      <g fill="#4b5130" stroke="#e9e6c8" strokeWidth="1.5">
        <ellipse cy="-3" rx="10" ry="4" />
        <path d="M-3 -7V-10H3V-7Z" />
      </g>
    );
  }
  // Only gas uses the radius. With 40, the cloud reaches 40 to each side and its puffs sit at −14
  // and 12.
  if (kind === "gas") {
    return (
      <g fill="#86c440" opacity="0.5">
        <ellipse cy="-14" rx={radius} ry="19" />
        <circle cx={-radius * 0.35} cy="-28" r="14" />
        <circle cx={radius * 0.3} cy="-32" r="11" />
      </g>
    );
  }
  // Whatever is neither mine nor gas is drawn as fire, and so is a new kind without a branch of
  // its own.
  return (
    <path
      d="M-26 0C-28 -18 -18 -22 -17 -34C-8 -28 -8 -22 -6 -18C-6 -32 2 -38 3 -48C14 -36 12 -26 11 -20C15 -24 18 -26 19 -32C28 -18 28 -8 26 0Z"
      fill="#ff7a2f"
      stroke="#ffd75e"
      strokeWidth="2"
      strokeLinejoin="round"
    />
  );
}
