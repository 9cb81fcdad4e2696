import type { RulesGame } from "../engine/game";

/** The crates on the field; what is in them shows only when they are opened. */
export function Supplies({ game }: { game: RulesGame }) {
  return game.gdd.supplies.map(({ x }) => {
    const ground = game.terrain[Math.floor(x / 5)] ?? 0;
    return (
      <g key={x} transform={`translate(${x} ${ground - 20})`} strokeLinejoin="round">
        <rect x="-13" y="-13" width="26" height="26" rx="4" fill="#f0a83c" stroke="#5b3d1f" strokeWidth="2" />
        <path d="M-12 -6.5H12M-12 7H12" stroke="#b9762a" strokeWidth="2" />
        <path d="M0 -6V6M-6 0H6" stroke="#fff8dc" strokeWidth="4.5" strokeLinecap="round" />
      </g>
    );
  });
}
