import type { TankMapId } from "../../../contracts/tank-battle";
import { mapPalettes } from "./palettes";

interface BlastProps {
  map: TankMapId;
  /** Of the explosion. */
  radius: number;
  strength: number;
  /** How much of the time for which it can be seen has passed. */
  share: number;
}

/** Directions into which clods fly, each a little farther or less far than the next. */
const clods = Array.from({ length: 12 }, (_, clod) => {
  const turn = Math.PI * (1.08 + (clod / 11) * 0.84);
  const speed = 70 + ((37 * clod) % 60);
  return { x: Math.cos(turn) * speed, y: Math.sin(turn) * speed * 1.4, size: 4 + ((5 * clod) % 4) };
});

/** A star of fire, 50 across to its longer points. */
const flames = Array.from({ length: 18 }, (_, point) => {
  const turn = (point * Math.PI) / 9;
  const reach = point % 2 === 0 ? 50 - 4 * ((point / 2) % 3) : 33;
  return `${point === 0 ? "M" : "L"}${Math.round(Math.cos(turn) * reach)} ${Math.round(Math.sin(turn) * reach)}`;
}).join("");

const puffs = [
  { x: -0.75, y: -0.15, size: 0.5 },
  { x: 0.8, y: -0.1, size: 0.46 },
  { x: -0.35, y: -0.55, size: 0.56 },
  { x: 0.4, y: -0.6, size: 0.52 },
  { x: 0, y: -0.95, size: 0.44 },
];

/** Fire, smoke and the earth that an explosion throws up. */
export function Blast({ map, radius, strength, share }: BlastProps) {
  if (strength === 0) return null;
  const [, , , , groundTop, groundBottom] = mapPalettes[map];
  const burst = 1 - (1 - Math.min(1, share * 3)) ** 3;
  const spread = 0.3 + 0.9 * burst;
  return (
    <>
      <g fill={groundTop} opacity="0.6">
        {puffs.map(({ x, y, size }) => (
          <circle
            key={x}
            cx={x * radius * spread}
            cy={y * radius * spread - 40 * share}
            r={radius * size * (0.3 + 0.6 * burst)}
          />
        ))}
      </g>
      <path d={flames} transform={`scale(${(radius / 50) * (0.45 + 0.75 * burst)})`} fill="#ff6b35" />
      {clods.map(({ x, y, size }, clod) => (
        <path
          key={x}
          d={`M${-size} 0L0 ${-size}L${size} -1L${size * 0.4} ${size}Z`}
          transform={`translate(${x * strength * share} ${y * strength * share + 190 * share ** 2}) rotate(${clod * 31 + 400 * share})`}
          fill={clod % 3 === 0 ? groundBottom : groundTop}
        />
      ))}
    </>
  );
}
